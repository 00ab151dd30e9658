/*
 * Shows heirlooms that are made whole by lighting their fragments. The line object feeds the
 * shared line page, and the class draws the six cells, the price of the next fragment, the growth
 * still to come and a glow round a whole one. A press on a cell and a press on the button both end
 * in press, which marks the fragment and asks fabaoModule to light it if it is dark. Besides what
 * the module owns, the page keeps just the last press and the running glow.
 */
import { numbersFrom } from '#engine/counts';
import type { Sprite } from '#engine/Sprite';
import type { Effect } from '#game/actors/Effect';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import type { LookLine } from '#game/looks/LookLine';
import { playAt } from '#game/looks/Showcase';
import { broughtBy } from '#game/looks/collection';
import { linePage } from '#game/looks/ui/LineView';
import { FIGURE } from '#game/looks/ui/lookPage';
import { attributesOf, tellGrowth } from '#game/looks/ui/lookParts';
import { can, costs, heldFor, heldText, moneyName } from '#game/shop/costs';
import { showCost } from '#game/ui/cell/showCost';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { numbered } from '#game/ui/numbered';
import { StringUtils } from '#game/utils/StringUtils';
import { FabaoView3UI } from '#layouts/fabaoui/FabaoView3UI';
import { fabaoModule } from '../FabaoModule';
import { FabaoStringTable as TEXTS } from '#game/looks/FabaoStringTable';
import { CLIPCOUNT, fragmentOf, heirlooms, isLit, isWhole, litOf, OF_DAYS, opens, WHOLE } from '../heirlooms';

const own = (type: number) => fabaoModule.heirlooms.own(type);

const line: LookLine = {
  name: 'Truyền Thế', collected: fabaoModule.heirlooms,
  // The figure's id is one above the heirloom's, so heirloom 1 is drawn with figure 2.
  figureOf: (type) => ({ code: 11, id: 1 + type }),
  aboutOf: (type) => `<font color='${isWhole(own(type)) ? '#ffffff' : '#a4a4a4'}'>${TEXTS.whole[type] ?? ''}</font>`,
  waits: (type) => fabaoModule.checkChuanShiTypeBubble(type),
  list: {
    // Grey until its turn has come, then with how many fragments are lit.
    isLit: (type) => opens(type, own),
    // The turn is asked first, so a closed heirloom has no note even if the server has told of it.
    // An open one reads 2/6 with two lit, and a text in place of the count once it is whole.
    noteOf: (type) => !opens(type, own) ? '' : isWhole(own(type)) ? heldText(true, TEXTS.lit) : heldText(false, `${litOf(own(type))}/${CLIPCOUNT}`),
  },
};

/** Heirlooms: six fragments each, lit one by one. */
export class FabaoView3 extends linePage(FabaoView3UI) {
  /** The heirloom that is to be seen first. */
  data: unknown;
  protected readonly line = line;
  /**
   * These four run side by side: place 0 belongs to fragment 1 in each, so their order and length
   * must agree.
   */
  private readonly cells = numbered<ItemIconRender>(this, '__item1');
  private readonly labels = numbered<HTMLDivCustom>(this, '__labClip');
  private readonly dots = numbered<Sprite>(this, '__warn');
  private readonly marks = numbered<Sprite>(this, '__imgSelect');
  /** The fragment that was pressed last, and its heirloom. */
  private pressed = { type: 0, fragment: 0 };
  /** What plays round an heirloom that is whole. */
  private glow: { type: number; effect: Effect } | undefined;

  protected override onEnable(): void {
    super.onEnable();
    fabaoModule.askCounted();
    this.cells.forEach((cell, i) => this.onClick(cell, () => this.press(i + 1)));
    // Puts back both things that the page keeps. Fragment 0 matches no mark, as the marks count
    // from 1.
    this.whileShown(() => {
      this.shineRound(0);
      this.pressed = { type: 0, fragment: 0 };
    });
  }

  /** One that is lit is only marked. */
  private press(fragment: number): void {
    const { chosen: type } = this;
    // The heirloom is kept with the fragment, so the mark goes when another heirloom is chosen and
    // is there again on coming back.
    this.pressed = { type, fragment };
    this.showMarks();
    if (!isLit(own(type), fragment)) fabaoModule.lightFragment(type, fragment);
  }

  private showMarks(): void {
    const { chosen, marks, pressed: { type, fragment } } = this;
    marks.forEach((mark, i) => { mark.visible = type === chosen && i + 1 === fragment; });
  }

  /** Of 0 nothing shines. */
  private shineRound(type: number): void {
    // Drawing the same whole heirloom again leaves its effect running instead of starting it
    // afresh.
    if (this.glow?.type === type) return;
    // The old effect is destroyed before its only reference here is overwritten.
    this.glow?.effect.destroy();
    // Without a scene there is no glow yet, and as none is noted, a later drawing tries again.
    // Heirloom 2 plays u_csfb_02.
    this.glow = type && this.scene ? { type, effect: playAt(this.scene, `u_csfb_0${type}`, FIGURE) } : undefined;
  }

  protected override get first(): number {
    const ids = heirlooms.rows().map(({ id }) => id).filter((id) => opens(id, own));
    const asked = Number(this.data);
    if (ids.includes(asked)) return asked;
    // The order is: the first owned one with something to do, the last owned one, the first open
    // one, and 0 if none is open. With 1 and 2 owned and nothing to do, the page starts at 2.
    return ids.find((id) => own(id) && fabaoModule.checkChuanShiTypeBubble(id)) ?? ids.findLast((id) => own(id)) ?? ids[0] ?? 0;
  }

  /** One whose turn has not come is refused, and the one before stays in view. */
  protected override standsFor(type: number): number {
    if (opens(type, own)) return type;
    Logics.messageLogic.showSystemTips(TEXTS.notItsTurn);
    // The old choice is made again after the present call has returned, so that it is the one that
    // stands at the end.
    this.callLater(this.stay);
    return this.chosen;
  }

  private stay(): void {
    this.choose(this.chosen);
  }

  /**
   * Heirlooms grow by fragments, so the shared page gets no stars to draw.
   */
  protected override starsOf(): number[] {
    return [];
  }

  protected override show(): void {
    super.show();
    const { chosen: type } = this;
    // This must come after the shared drawing, which may set these parts itself.
    for (const part of [this.__desc, this.__ural]) part.visible = false;
    this.showNext(type);
    this.tellRest(type);
    this.cells.forEach((cell, i) => this.showFragment(type, i + 1, cell));
    this.showMarks();
    // 0 takes away the glow of the heirloom seen before when the present one is not whole.
    this.shineRound(isWhole(own(type)) ? type : 0);
    // The server's count may not have come yet, and then the bonus is told with 0. One heirloom is
    // counted by times, the others by count.
    const count = fabaoModule.speDataInfo[type];
    this.__labGet.innerHTML = isWhole(own(type))
      ? StringUtils.format(TEXTS.bonus[type] ?? '', (type === OF_DAYS ? count?.times : count?.count) ?? 0, moneyName())
      : StringUtils.format(TEXTS.fragments, heirlooms.row(type)?.name ?? '', litOf(own(type)));
  }

  /** The one that a press on the button lights: what can be lit comes first. */
  private nextFragment(type: number): number | undefined {
    const dark = numbersFrom(1, CLIPCOUNT).filter((fragment) => fragmentOf(type, fragment) && !isLit(own(type), fragment));
    // If none can be lit now, the first dark one is still given, so its price stays in view and a
    // press can be answered. A whole heirloom gives undefined.
    return dark.find((fragment) => can(fabaoModule.clipRefusal(type, fragment))) ?? dark[0];
  }

  private showNext(type: number): void {
    const next = this.nextFragment(type);
    // Nothing left to light means no price, and that hides both the price and its button.
    const [price] = next ? costs(fragmentOf(type, next)) : [];
    for (const part of [this.__upstar, this.__upstarbtn]) part.visible = price !== undefined;
    this.__upstar2.visible = false;
    this.__upstarbtn.label = TEXTS.light;
    this.__btnwarn.visible = next !== undefined && can(fabaoModule.clipRefusal(type, next));
    if (!price) return;
    showCost(this.__item1, this.__upstardesc, price);
    // Three held of four needed fill the bar to 0.75; more than enough stops at 1.
    this.__bar.value = Math.min(1, heldFor(price) / price.num);
  }

  protected override raise(): void {
    // Worked out again at the press, because what is lit or held may have changed since the last
    // drawing. Going through press also marks the cell.
    const next = this.nextFragment(this.chosen);
    if (next) this.press(next);
  }

  /** What the fragments that are still dark bring together. */
  private tellRest(type: number): void {
    const [now, then] = [own(type)?.star ?? 0, WHOLE].map((lit) => attributesOf(broughtBy(fabaoModule.heirlooms.form, type, lit)));
    const [values, gains] = [[this.__labAtk, this.__labDef, this.__labLife], [this.__labAtkAdd, this.__labDefAdd, this.__labLifeAdd]];
    // A whole heirloom has nothing more to gain, so it is told without a second set of values.
    tellGrowth({ values, gains, arrows: numbered(this, '__imgUp') }, now, isWhole(own(type)) ? undefined : then);
  }

  private showFragment(type: number, fragment: number, cell: ItemIconRender): void {
    const row = fragmentOf(type, fragment);
    const lit = isLit(own(type), fragment);
    // What is still to be lit tells how many it takes.
    const item = row && Item.fromTypeId(row.needitem, lit ? 1 : row.neednum);
    cell.showItem(item);
    cell.gray = !lit;
    // Whose part it is, the page says already.
    const name = item?.name.replace(heirlooms.row(type)?.name ?? '', '').trim();
    // Fragments count from 1 and the labels from 0. Without a row there is no item, and the label
    // is left empty.
    this.labels[fragment - 1].innerHTML = `<font color='${lit ? '#6bff1b' : '#d8d8d8'}'>${name ?? ''}</font>`;
    // Each fragment that can be lit gets its own dot, while the button speaks for just one of
    // them.
    this.dots[fragment - 1].visible = can(fabaoModule.clipRefusal(type, fragment));
  }
}
