import { assign } from '#engine/assign';
import { Events } from '#engine/Events';
import type { UIScene3D } from '#engine/world/UIScene3D';
import { skinunreal } from '#game/actors/actorTables';
import { type Figure, Showcase } from '#game/looks/Showcase';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import type { RankRecord } from '#game/net/FeatureRecords';
import { plainWeapon } from '#game/net/MsgPlayerInfo';
import type { OtherBaseInfoAction } from '#game/net/OtherRecords';
import { type Ranking, RankList } from '#game/rank/RankList';
import { RankStringTable, scoreText } from '#game/rank/RankStringTable';
import { showLook } from '#game/ui/buttonLooks';
import { RenderData } from '#game/ui/RenderData';
import { StringUtils } from '#game/utils/StringUtils';
import { RankViewUI } from '#layouts/common/RankViewUI';
import { RankListRender, RankPlaceRender } from './RankListRender';

/** Where the figure stands on the page, and windows put pages in different places. */
const FIGURE = { x: 163, y: 294 };
const SIZE = 1.05;
/** A place that asks for nothing and tells when nobody stands there. */
const FREE = { words: '', isMet: true };
/** So many fill a page: high ones, where a ranking shows no more at a time. */
const [HIGH_PLACES, LOW_PLACES] = [5, 10];
const HIGH = 96;
const GAP = { least: 4, most: 24 };
/** The button of the profile makes room for another one. */
const BESIDE_WAY = { x: 22, width: 138 };

/**
 * The page of any ranking, which it finds in its `data`:
 *
 *     { name: 'Đua Cấp', page: 'common.RankView', data: { type: 122, crossKind: 2, size: 4, desc: 'Tầng %1' } satisfies Ranking }
 */
export class RankView extends RankViewUI {
  data: Ranking = { type: 0 };
  private list = new RankList(this.data);
  protected chosen: RankRecord | undefined;
  protected showcase: Showcase | undefined;
  /** It has turned to where the first one stands. */
  private hasBegun = false;
  private cells = this.__list.of(RankListRender, 'selectable');
  protected figureSize: number = SIZE;

  constructor(private readonly scene?: UIScene3D) {
    super();
  }

  protected override onEnable(): void {
    super.onEnable();
    const { __pages, __list } = this;
    const isHigh = (this.data.size ?? Infinity) <= HIGH_PLACES;
    const cells = (this.cells = __list.of(isHigh ? RankPlaceRender : RankListRender, 'selectable'));
    __list.repeatY = isHigh ? HIGH_PLACES : LOW_PLACES;
    // Few share the height of many.
    const { size: places = HIGH_PLACES } = this.data;
    __list.spaceY = isHigh ? Math.min(GAP.most, Math.floor((__list.height - HIGH * places) / places)) : GAP.least;
    this.list = new RankList(this.data);
    this.chosen = undefined;
    this.hasBegun = false;
    this.showcase = Showcase.on(this, this.scene, { ...FIGURE, size: this.figureSize });
    this.whileShown(() => {
      this.showcase?.clear();
      cells.release();
    });
    cells.pressHandler = (index: number) => this.choose(cells.array[index].data as RankRecord | undefined);
    this.listen(ModuleEvent.rank_info, (type, records, total) => void (this.list.take(type, records, total) && this.fill()));
    this.listen(ModuleEvent.rank_myself, (type, place, score) => void (this.list.takeMine(type, place, score) && this.fill()));
    this.listen(ModuleEvent.otherPlayerInfo, (info) => void (info.playerId === this.chosen?.idKey && this.showPerson()));
    this.hear(__pages, Events.change, (page: number) => this.turn(page));
    this.onClick(this.__btnInfo, () => { if (this.chosen) Logics.chatLogic.requestOtherPlayerDialog(this.chosen.idKey); });
    this.onClick(this.__btnMine, () => this.turn(this.list.myPage));
    this.every(1000, () => { this.__time.text = this.data.time?.() ?? ''; });
    const { way, about = '' } = this.data;
    this.__about.text = about;
    this.__btnWay.visible = way !== undefined;
    // Who can rise is meant to.
    showLook(this.__btnInfo, way ? 'quiet' : 'gold');
    if (way) {
      this.__btnWay.label = way.label;
      assign(this.__btnInfo, BESIDE_WAY);
      this.onClick(this.__btnWay, () => void DialogUtils.show(way.fun));
    }
    this.data.ask?.();
    this.turn(1);
  }

  /** What stands beside the list for the chosen player; a ranking of treasures shows his treasure. */
  protected figureOf(_record: RankRecord, info: OtherBaseInfoAction): Figure {
    return roleFigure(info);
  }

  /** The same where it has to be asked for first. */
  protected knownFigure(record: RankRecord, info: OtherBaseInfoAction): Figure | undefined {
    return this.figureOf(record, info);
  }

  private turn(page: number): void {
    this.list.turn(page);
    this.__pages.currentPage = page;
    this.fill();
  }

  private fill(): void {
    const { firstPage } = this.list;
    if (this.hasBegun || firstPage === 0) return this.keepDrawn(this.drawPage);
    this.hasBegun = true;
    this.turn(firstPage);
  }

  private drawPage(): void {
    const { list, __pages, cells } = this;
    const { type, desc, counts } = this.data;
    __pages.maxPage = list.pages;
    __pages.visible = list.pages > 1;
    cells.array = list.places.map(({ place, record }) =>
      assign(new RenderData(), {
        id: place,
        data: record,
        param0: desc,
        param1: this.data.prizes?.(place),
        param2: this.data.asks?.(place) ?? (this.data.hasFree ? FREE : undefined),
        isSelected: record?.idKey === this.chosen?.idKey,
      }),
    );
    // Of who has no place, the ranking itself may tell nothing.
    const mine = list.mine?.score ? list.mine : (this.data.mine?.() ?? list.mine);
    const place = mine?.place ? StringUtils.format(RankStringTable.myRank, mine.place) : RankStringTable.notRanked;
    // Who has no place yet sees what he lacks for one.
    const score = mine && (mine.place || mine.score) ? `${counts ? `${counts}: ` : ''}${scoreText(type, mine.score, desc)}` : '';
    this.__mine.text = [place, score, this.data.note?.()].filter(Boolean).join('  ·  ');
    this.__mine.visible = mine !== undefined;
    this.__btnMine.visible = list.myPage > 0 && list.myPage !== list.page;
    // The first one is seen at once.
    if (!this.chosen) this.choose(list.first);
    this.__btnInfo.visible = this.chosen !== undefined;
    if (!this.chosen) this.__name.text = RankStringTable.RANK_NO_PLAYER_STRING;
    // On the free podium lies what the first will have.
    const [best] = (!this.chosen && this.data.prizes?.(1)) || [];
    this.__best.showItem(best && Item.fromTypeId(best.item, best.num));
    this.__boxBest.visible = best !== undefined;
  }

  private choose(record: RankRecord | undefined): void {
    if (!record || record.idKey === this.chosen?.idKey) return;
    this.chosen = record;
    for (const cell of this.cells.array) cell.isSelected = (cell.data as RankRecord | undefined)?.idKey === record.idKey;
    this.cells.refresh();
    this.showcase?.clear();
    this.showPerson();
    const { profileLogic } = Logics;
    if (profileLogic.otherPlayerBaseInfo[record.idKey]) return;
    if (this.data.crossKind || this.data.hasStrangers) profileLogic.requestStranger(record.idKey);
    else profileLogic.requestOtherPlayerInfo(record.idKey);
  }

  protected showPerson(): void {
    const { chosen } = this;
    if (!chosen) return;
    const info = Logics.profileLogic.otherPlayerBaseInfo[chosen.idKey];
    this.__name.text = chosen.name;
    this.__desc.text = info ? `Cấp ${info.level}${info.gangName ? `  ·  ${info.gangName}` : ''}` : '';
    const figure = info && this.knownFigure(chosen, info);
    if (figure) this.showcase?.show(figure);
  }
}

/** A player as others see him. */
export function roleFigure({ prof, fashionType, wingType, godArmType }: OtherBaseInfoAction): Figure {
  // Looks come with their stars in the last two digits. One that has them all shines.
  const rowOf = (look: number) => skinunreal.row(Math.floor(look / 100));
  const model = (look: number): number => rowOf(look)?.rid3d ?? 0;
  const shines = (look: number): number => {
    const { id = 0, maxstar = 0 } = rowOf(look) ?? {};
    return maxstar && maxstar === look % 100 ? id : 0;
  };
  return {
    code: 8, id: 0, wears: { fashion: model(fashionType), wing: model(wingType), weapon: model(godArmType) || plainWeapon(prof), profession: prof % 10 },
    shining: { fashion: shines(fashionType), wing: shines(wingType), weapon: shines(godArmType) },
  };
}
