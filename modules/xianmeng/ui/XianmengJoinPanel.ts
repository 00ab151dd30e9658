import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { XianmengJoinPanelUI } from '#layouts/xianmengui/XianmengJoinPanelUI';
import { ANSWER_MS, isClosed, isFull, levelToJoin } from '../rules';
import { XianmengEName } from '../XianmengEName';
import { xianMengModule as guild } from '../XianMengModule';
import type { XianmengInfo } from '../XianmengRecords';
import { XianmengStringTable as T } from '../XianmengStringTable';
import { XianmengJoinRender } from './XianmengJoinRender';

const A_PAGE = 8;

/** All guilds, to join one or found another; members only look. */
export class XianmengJoinPanel extends XianmengJoinPanelUI {
  private readonly guilds = this.__list.of(XianmengJoinRender);
  /** The guilds of the page as the player has them before him. */
  private seen: readonly number[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.listen(XianmengEName.refresh, this.update);
    this.hear(this.__page, Events.change, this.turn);
    this.hear(this.__onlyCanJoin, Events.change, this.turn);
    this.onClick(this.__btnCreate, () => Common.dlgMgr.openByName('xianmeng', 'XianmengCreateDialog'));
    this.onClick(this.__btnAuto, () => guild.autoJoinXianmeng());
    this.keepAsked(() => guild.queryAll());
    // There may be fewer by now.
    this.__page.currentPage = 1;
    this.turn();
    this.after(ANSWER_MS, () => { if (!guild.xianMengList.length) assign(this.__txtNone, { text: T.noGuilds, visible: true }); });
  }

  private turn(): void {
    this.seen = [];
    this.update();
  }

  private update(): void {
    const show = guild.myXianmengId > 0;
    this.__title10.visible = this.__btnAuto.visible = this.__btnCreate.visible = this.__onlyCanJoin.visible = !show;
    this.__titleAll.visible = show;
    const { xianMengList } = guild;
    const page = guildsOfPage(xianMengList, this.__page.currentPage, !show && this.__onlyCanJoin.selected);
    // Others join meanwhile, and guilds grow past each other: none slips away under the finger that is about to press it.
    const placeOf = ({ id }: XianmengInfo): number => (this.seen.includes(id) ? this.seen.indexOf(id) : this.seen.length);
    page.sort((a, b) => placeOf(a) - placeOf(b));
    this.seen = page.map(({ id }) => id);
    this.guilds.array = page.map((info, i) => ({ info, no: i + 1, show }));
    this.__page.maxPage = Math.ceil(xianMengList.length / A_PAGE);
    this.__txtNone.visible = !page.length && xianMengList.length > 0;
    this.__txtNone.text = T.noneTakesPlayer;
  }
}

/** A page of the guilds in their order, within it the strongest first; or of those alone that take the player. */
export function guildsOfPage(all: XianmengInfo[], page: number, onlyJoinable: boolean): XianmengInfo[] {
  const takes = (one: XianmengInfo): boolean => !isFull(one) && !isClosed(one) && levelToJoin(one) <= Game.player.level;
  return all.sort((a, b) => a.position - b.position).slice(A_PAGE * (page - 1), A_PAGE * page)
    .filter((one) => !onlyJoinable || takes(one)).sort((a, b) => b.level - a.level || b.fightPower - a.fightPower);
}
