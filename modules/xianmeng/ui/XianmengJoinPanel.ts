import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { SeenRows } from '#game/ui/SeenRows';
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
  private readonly seen = new SeenRows();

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
    this.seen.turn();
    this.update();
  }

  private update(): void {
    const show = guild.myXianmengId > 0;
    this.__title10.visible = this.__btnAuto.visible = this.__btnCreate.visible = this.__onlyCanJoin.visible = !show;
    this.__titleAll.visible = show;
    const { xianMengList } = guild;
    const page = guildsOfPage(xianMengList, this.__page.currentPage, !show && this.__onlyCanJoin.selected);
    // Others join meanwhile, and guilds grow past each other.
    this.guilds.array = this.seen.inOrder(page, ({ id }) => id).map((info, i) => ({ info, no: i + 1, show }));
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
