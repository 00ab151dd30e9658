import type { EName } from '#core/EName';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { StringUtils } from '#game/utils/StringUtils';
import { TeamUpEnterViewUI } from '#layouts/teamupui/TeamUpEnterViewUI';
import { TeamUpEName } from '../TeamUpEName';
import { Choice, type UserListInfo } from '../TeamUpRecords';
import { teamUpModule } from '../TeampUpModule';
import { TeampUpStringTable } from '../TeampUpStringTable';

/** Beside the reminders, which have more time; on phones at the top. */
const CORNER = { x: -316, y: -172 };
const TOP = 70;
const GAP = 8;
/** Cards in view. Each keeps its height: it might be just about to be pressed. */
const cards: (object | undefined)[] = [];

/** Somebody asks to join the player's troop. It speaks of this one player however many ask. */
export class TeamUpEnterView extends TeamUpEnterViewUI {
  /** Whose question it is; set before it is shown. */
  person: UserListInfo | undefined;
  protected readonly text: string = TeampUpStringTable.ASKS;
  protected readonly follows: readonly EName[] = [TeamUpEName.joinRequestLeftTimeChange, TeamUpEName.joinRequestMapDelete, TeamUpEName.requestListBack];

  protected override onEnable(): void {
    super.onEnable();
    this.count(1);
    this.stand();
    this.__txtAsk.text = StringUtils.format(this.text, this.person?.name ?? '');
    for (const name of this.follows) this.listen(name, this.follow);
    this.onClick(this.__btnAgree, () => this.reply(Choice.agree));
    this.onClick(this.__btnRefuse, () => this.reply(Choice.refuse));
    this.onClick(this.__closeBtn, () => this.destroy());
    this.follow();
  }

  protected override onDisable(): void {
    this.count(-1);
    super.onDisable();
  }

  protected get isOpen(): boolean {
    return teamUpModule.requestJoinUserInfoMap.get(this.person?.userId ?? 0) === this.person;
  }

  protected answer(userId: number, choice: number): void {
    teamUpModule.answerRequest(userId, choice);
  }

  protected count(difference: number): void {
    teamUpModule.joinRequestNum += difference;
    Common.evtMgr.dispatch(TeamUpEName.joinRequestNumChange);
  }

  protected reply(choice: number): void {
    const { person } = this;
    this.destroy();
    if (person) this.answer(person.userId, choice);
  }

  private stand(): void {
    const free = cards.findIndex((card) => !card);
    const place = free < 0 ? cards.length : free;
    cards[place] = this;
    this.whileShown(() => { cards[place] = undefined; });
    const above = place * (this.height + GAP);
    if (stage.onMobile) Common.layoutMgr.register(this, { x: 0, y: TOP + above }, 'abs', 't', 't');
    else Common.layoutMgr.register(this, { x: CORNER.x, y: CORNER.y - above }, 'abs', 'rb', 'rb');
  }

  private follow(): void {
    const { person } = this;
    if (!person) return;
    const seconds = Math.floor(person.autoRefuseLeftTime / 1000);
    this.__txtTime.text = StringUtils.format(TeampUpStringTable.LEFT, seconds);
    if (seconds <= 0) this.reply(Choice.refuse);
    // It has been answered elsewhere.
    else if (!this.isOpen) this.destroy();
  }
}
