import { Common } from '#game/Common';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { Dots } from '#game/module/Dots';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { type Answers } from '#game/net/FeatureHandler';
import { once } from '#game/net/once';
import { TimeUtils } from '#game/utils/TimeUtils';
import { BoxAct, BoxEvent, BoxText } from './BoxRecords';
import { GuildPart } from './GuildPart';
import { XianmengEName } from './XianmengEName';
import { XianmengStringTable as T } from './XianmengStringTable';

/** What came of a help, by the answer's second value. */
const results: Readonly<Record<number, string>> = { 1: T.boxHelped, 2: T.helpedAlready, 3: T.needsNoHelp };
/** Where the server tells what came of a press. */
const ANSWER = { action: ActionId.toXianmengBoxQuery };
const timeOf = (packed: string | number): number => TimeUtils.millSecondByTimeString(packed, 'YYYYMMDDhhmmss');

/** Boxes that a member lets open; others help, and it takes less time. */
export class GuildBoxes extends GuildPart {
  readonly fun = F.XIANMENG_BOX;
  readonly screen = 'xianmeng.XianMengBoxDialog';
  override readonly dots = new Dots(this.fun, { box: () => this.checkBoxIsAward() }, XianmengEName.bubblerefresh);

  // Boxes held, of each type.
  hasBox1 = 0;
  hasBox2 = 0;
  hasBox3 = 0;
  /** The type that is being opened, or was taken last. */
  currBoxType = 0;
  /** When the player last called for help; 0 never. */
  inviteTime = 0;
  /** Who calls for help, by id: the fields of his call. */
  inviteZanTemp: Record<number, readonly string[]> = {};
  /** Who has helped. */
  showName: string[] = [];
  /** Whom the player is helping, until the answer tells what came of it. */
  private helped = 0;
  private openTime = 0;
  private ready = -1;
  private hasState = false;

  protected readonly answers: Answers = {};

  override start(): void {
    super.start();
    Common.evtMgr.listen(ModuleEvent.XianMengBox, this, this._onBox);
    Common.evtMgr.listen(ModuleEvent.XianMengBoxString, this, this._onBoxString);
  }

  override query(): void {
    // Who has helped while the line was down is told anew.
    this.hasState = false;
    // So is who still calls.
    this.inviteZanTemp = {};
    Game.commander.msgAction.toXianmengBoxQuery();
  }

  override left(): void {
    this.hasBox1 = this.hasBox2 = this.hasBox3 = this.openBoxTime = this.inviteTime = 0;
    this.inviteZanTemp = {};
    this.showName = [];
    this.changed();
  }

  /** When the box can be taken; 0 none is being opened. */
  get openBoxTime(): number { return this.openTime; }
  set openBoxTime(time: number) {
    if (time === this.openTime) return;
    this.openTime = time;
    Common.timMgr.clearTask(this.ready);
    if (time > Common.timMgr.serverTime) this.ready = Common.timMgr.setMoment(this, this.changed, time);
  }

  get isReady(): boolean { return this.openTime > 0 && this.openTime <= Common.timMgr.serverTime; }
  held(type: number): number { return [this.hasBox1, this.hasBox2, this.hasBox3][type - 1]; }

  /** A box to open, one to take, or somebody who calls for help. */
  checkBoxIsAward(): boolean {
    return (!this.openTime && this.hasBox1 + this.hasBox2 + this.hasBox3 > 0) || this.isReady || Object.keys(this.inviteZanTemp).length > 0;
  }

  toOpenBox(type: number): void { once(() => this.ask(Commands.MSG_GANG, BoxAct.start, type), ANSWER); }
  toInvite(): void { once(() => this.ask(Commands.MSG_GANG, BoxAct.invite), ANSWER); }
  toDianZan(playerId: number): void {
    once(() => {
      this.helped = playerId;
      this.ask(Commands.MSG_GANG, BoxAct.help, playerId);
    }, ANSWER);
  }
  toAwardPrize(): void { once(() => this.ask(Commands.MSG_GANG, BoxAct.award), ANSWER); }
  toQueryZanJournal(): void { this.ask(Commands.MSG_GANG, BoxAct.journal); }

  toDeleteInviteZanTemp(playerId: number): void {
    const { [playerId]: _gone, ...others } = this.inviteZanTemp;
    this.inviteZanTemp = others;
  }

  private _onBox({ param1, param2, param3 }: ActionAnswer): void {
    if (param1 === BoxEvent.invited) this.inviteTime = timeOf(param2);
    else if (param1 === BoxEvent.helped) {
      Logics.messageLogic.showSystemTips(results[param2] ?? T.helpFailed);
      // There is nothing more to do for the one who was helped. What has failed can be tried again.
      if (results[param2]) this.toDeleteInviteZanTemp(this.helped);
    } else if (param1 === BoxEvent.opening) {
      this.openBoxTime = timeOf(param2);
      this.currBoxType = param3;
    } else if (param1 === BoxEvent.taken) {
      this.currBoxType = param2;
      this[param2 === 1 ? 'hasBox1' : param2 === 2 ? 'hasBox2' : 'hasBox3'] = param3;
      this.openBoxTime = this.inviteTime = 0;
      this.showName = [];
    }
    this.changed();
  }

  _onBoxString(text: string): void {
    const [kind, ...fields] = text.split('<');
    switch (Number(kind)) {
      case BoxText.state: {
        const [one, two, three, openTime, type, inviteTime] = fields;
        [this.hasBox1, this.hasBox2, this.hasBox3, this.currBoxType] = [one, two, three, type].map(Number);
        this.openBoxTime = timeOf(openTime);
        this.inviteTime = timeOf(inviteTime);
        if (!this.hasState) {
          this.showName = [];
          this.toQueryZanJournal();
        }
        this.hasState = true;
        break;
      }
      case BoxText.invitation: {
        const id = Number(fields[0]);
        if (id === Game.player.id) return;
        this.inviteZanTemp = { ...this.inviteZanTemp, [id]: [kind, ...fields] };
        break;
      }
      case BoxText.withdrawn:
        this.toDeleteInviteZanTemp(Number(fields[0]));
        break;
      default:
        // Several, or one more: all of them may take more than one answer.
        this.showName = [...new Set([...this.showName, ...fields.slice(fields[0] === '1' ? 1 : -1)])];
    }
    this.changed();
  }

  private changed(): void {
    this.dots.dataChanged();
    Common.evtMgr.dispatch(XianmengEName.boxChange);
  }
}
