/*
 * The page of the rare beasts: a tree of groups with two beasts to a row, and beside it the
 * growth, prize and buttons of the chosen one. The tree knows only the first beast of a row, so
 * the exact choice lives in chosen here and in the module's selectItemId, which the heads read and
 * write; choose, turnTo and show keep the two in step. Tries for stars go out one by one through
 * raising, and onTried reports each answer to it.
 */
import { listOf } from '#engine/counts';
import { Events } from '#engine/Events';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { rewardsOf } from '#game/items/rewards';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { beastUnlocks, KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { linePage } from '#game/looks/ui/LineView';
import type { LookGroup } from '#game/looks/ui/lookPage';
import type { Column } from '#game/looks/ui/lookParts';
import { tellPoints } from '#game/looks/ui/tellPoints';
import { ExpEffect } from '#game/map/effects/ExpEffect';
import { DialogUtils } from '#game/module/DialogUtils';
import { mallGoods } from '#game/shop/UnrushInfo';
import { WornCells } from '#game/ui/gear/WornCells';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import { KerunPowerTips } from '#game/ui/tips/item/powerTips';
import { StringUtils } from '#game/utils/StringUtils';
import { KerunViewUI } from '#layouts/kerunui/KerunViewUI';
import { type Beast, groupOf, hasPrize, MAGICEFFECT, rareBeasts, skillsOf, starRow, STARS_OF_A_LEVEL } from '#game/looks/rareBeasts';
import { KerunEName } from '../KerunEName';
import { kerunModule } from '../KerunModule';
import { clickTips, groupNames, TEXTS } from '#game/looks/KerunStringTable';
import { type BeastGroup, KerunGroupRender } from './KerunGroupRender';
import { KerunChildRender } from './KerunChildRender';

/** The first of the two beasts in a row. */
const firstInRow = (beast: number): number => beast - ((beast + 1) % 2);

/** What a try brings: one point, two, five or ten. */
const LUCK_COLOURS = ['#54ddff', '#e477ff', '#fc9010', '#FFFF00'];

/** What the mall sells for a break. */
const goodsOf = (next: ReturnType<typeof starRow>): number => Number(`1${next?.breakitem}0`);

/** Wakes and raises rare beasts, teaches them, and dresses them all. */
export class KerunView extends linePage(KerunViewUI) {
  /** The beast that is to be seen first. */
  data: unknown;
  protected readonly line = kerunModule.line;
  protected override readonly groupRender = KerunGroupRender;
  protected override readonly itemRender = KerunChildRender;
  private readonly gear = new WornCells(this, {
    positions: kerunModule.gear.positions,
    cells: [this.__item11, this.__item12, this.__item13, this.__item14, this.__item15, this.__item16],
  });
  /** One request after each answer, until a break is due. */
  protected override readonly raising = this.oneByOne((isFirst) => kerunModule.tryStar(this.chosen, isFirst));

  protected override onEnable(): void {
    super.onEnable();
    this.whileShown(this.gear.open());
    // The choice lives in the shared module and would outlast the page if it were not set back
    // here.
    this.whileShown(() => { kerunModule.selectItemId = 0; });
    this.keepDrawn(this.markGear);
    Common.tipsManager.register(this.__clipKRZL, KerunPowerTips, this.line.name, HOVER_ONLY);
    this.whileShown(() => Common.tipsManager.unregister(this.__clipKRZL));
    // Zero is what closing the page writes; it names no beast and must not move the choice.
    this.listen(KerunEName.selectChangeId, (beast) => { if (beast) this.turnTo(beast); });
    this.listen(KerunEName.showMonseTips, this.onTried);
    this.listen(KerunEName.learned, this.onLearned);
    this.hear(this.__tree, Events.change, this.refuseClosed);
    this.onClick(this.__btnchuzhan, () => kerunModule.toUnreal(this.chosen));
    // Worked out at the press, because the goods depend on the star reached by then. The number is
    // the break item of the next star between a 1 and a 0: item 25 would give goods 1250.
    this.onClick(this.__btnBuyShop, () => Logics.shopLogic.open(goodsOf(starRow(this.chosen, (kerunModule.beasts.own(this.chosen)?.star ?? 0) + 1))));
    this.onClick(this.__btnBuyOut, () => DialogUtils.show(GameFunNumber.KERUNBUYOUT));
    this.onClick(this.__imgKlq, () => kerunModule.toAwardMaxLevPrize(this.chosen));
  }

  // ---- the tree: two beasts in a row, and groups that are not open yet

  protected override groups(): LookGroup[] {
    // A Map keeps the order of insertion, so the groups stand in the order in which their first
    // beasts are listed.
    const groups = new Map<number, number[]>();
    for (const { id } of kerunModule.beasts.listed()) groups.set(groupOf(id), [...(groups.get(groupOf(id)) ?? []), id]);
    return [...groups].map(([id, beasts]) => {
      const access = kerunModule.groupCheckCanClick(id);
      const isOpen = access === KERUN_CLICKTYPE.CANSEE;
      // A closed group never shows a warning, even if one of its beasts waits. A group without a
      // name gets its number instead.
      const data: BeastGroup = { id, name: groupNames[id] || `Nhóm ${id}`, access, waits: isOpen && beasts.some((beast) => this.waits(beast)) };
      // Only the first beast of each pair becomes a row, since KerunChildRender adds the second
      // itself: 101 to 104 give the rows 101 and 103. A closed group has no rows.
      return { data, ids: isOpen ? beasts.filter((beast) => beast === firstInRow(beast)) : [] };
    });
  }

  /**
   * Takes the beast asked for if it is listed and its group is open, then the first one that
   * waits, then the first in an open group. With no open group it is 0, at which show stops early.
   */
  protected override get first(): number {
    const ids = kerunModule.beasts.listed().map(({ id }) => id).filter((id) => kerunModule.groupCheckCanClick(groupOf(id)) === KERUN_CLICKTYPE.CANSEE);
    const asked = Number(this.data);
    return ids.includes(asked) ? asked : (ids.find((id) => this.waits(id)) ?? ids[0] ?? 0);
  }

  /**
   * The exact beast must be stored before the tree is told, because the tree gets only the row and
   * standsFor looks the beast up again. For 102 the tree is given 101, and standsFor(101) answers
   * 102.
   */
  protected override choose(beast: number): void {
    kerunModule.selectItemId = beast;
    super.choose(firstInRow(beast));
  }

  /** A press on a head has already told which of the two is meant. */
  protected override standsFor(entry: number): number {
    const { selectItemId } = kerunModule;
    // If the stored beast belongs to another row, the first beast of this row is meant.
    return firstInRow(selectItemId) === entry ? selectItemId : entry;
  }

  /**
   * Moves the page to a beast picked by its head. Both beasts of a pair share one row, so a change
   * between them has to be drawn from here.
   */
  private turnTo(beast: number): void {
    if (beast !== this.chosen) {
      this.chosen = beast;
      this.keepDrawn(this.show);
    }
    // Done even if the beast stays the same, so that the heads draw their selection marks anew.
    this.__tree.refresh();
  }

  /**
   * Answers a press on a closed group with the rebirth and power it asks for, then puts the tree
   * back on the chosen beast. The way back is taken even when there is no rule to tell.
   */
  private refuseClosed(): void {
    const group = this.__tree.getGroupData(this.__tree.selectedGroupIndex)?.data as BeastGroup | undefined;
    if (!group || group.access === KERUN_CLICKTYPE.CANSEE) return;
    const rule = beastUnlocks.row(group.id);
    if (rule) Logics.messageLogic.showSystemTips(StringUtils.format(clickTips[group.access], rule.exneedranum, rule.needrapower));
    this.choose(this.chosen);
  }

  // ---- the chosen one

  /** Ten stars make a level, and then begin anew. */
  protected override starsOf(_top: number, star: number): number[] {
    // Star 0 lights nothing and star 10 lights all ten. Without the test for a remainder of 0 a
    // full level would look empty. Star 14 leaves 4, so the places with i below 4 are lit.
    return listOf(STARS_OF_A_LEVEL, (i) => (star > 0 && (star % STARS_OF_A_LEVEL === 0 || star % STARS_OF_A_LEVEL > i) ? 1 : 0));
  }

  protected override get growing(): string {
    return kerunModule.beasts.isDue(this.chosen) ? TEXTS.breaking : super.growing;
  }

  /** With its skills, its group's and the pellets. */
  protected override get worth() {
    return [kerunModule.beasts.totals[this.chosen]];
  }

  protected override get column(): Column {
    return { ...super.column, foot: [this.__upstar, this.__maxstar, this.__desc, this.__boxMax], buttons: [this.__ural, this.__btnBuyShop, this.__upstarbtn] };
  }

  /**
   * Draws the chosen beast over what the base has drawn. A beast is in one of four conditions: not
   * owned, growing, due for a break, or at its top; the visible flags below follow from these.
   */
  protected override show(): void {
    super.show();
    const { chosen: beast } = this;
    const { beasts } = kerunModule;
    if (!beast) return;
    // The choice can also change without a press on a head, and the heads mark whatever the module
    // holds.
    if (kerunModule.selectItemId !== beast) kerunModule.selectItemId = beast;
    const own = beasts.own(beast);
    const isDue = beasts.isDue(beast);
    // Undefined for a beast that is not owned, and also when the table has no row for the next
    // star.
    const next = own && starRow(beast, own.star + 1);
    const isAtTop = own !== undefined && !beasts.next(beast);
    this.__labProcess.visible = next !== undefined && !isAtTop && !isDue;
    if (own && next) {
      // The text shows the true points, while the bar stops at 1 even if process exceeds
      // maxprocess. 9 points of 20 fill it to 0.45.
      this.__labProcess.text = StringUtils.format(TEXTS.points, own.process, next.maxprocess);
      this.__bar.value = Math.min(1, own.process / next.maxprocess);
    }
    // Offered only when a break is due and the mall has a row for the item it needs.
    this.__btnBuyShop.visible = isDue && mallGoods.row(goodsOf(next)) !== undefined;
    // The record is handed over only at the top; without it showPrize hides the box.
    this.showPrize(beast, isAtTop ? own : undefined);
    // The second button goes on by itself.
    this.__ural.visible = own !== undefined && !isAtTop && !isDue;
    // The label is read from raising at each drawing, so one button both starts and stops the run.
    this.__ural.label = this.raising.isRunning ? TEXTS.stop : TEXTS.auto;
    this.__btnchuzhan.visible = own !== undefined;
    this.__btnBuyOut.visible = own === undefined && Logics.funnyActLogic.running(GameFunNumber.KERUNBUYOUT).length > 0;
    this.__btnchuzhan.label = beasts.isWorn(beast) ? TEXTS.goes : TEXTS.go;
    this.__clipKRZL.innerHTML = StringUtils.format(TEXTS.power, Logics.commonLogic.kerunPower);
  }

  /**
   * Shows the first reward of showitem and leaves out the rest. The take button follows hasPrize,
   * the mark of a prize already taken follows isPrized.
   */
  private showPrize(beast: number, own: Beast | undefined): void {
    const [prize] = rewardsOf(rareBeasts.row(beast)?.showitem ?? '');
    this.__boxMax.visible = own !== undefined && prize !== undefined;
    if (!own || !prize) return;
    // The prize box takes the place of this part at the top.
    this.__maxstar.visible = false;
    this.__maxItem.showItem(Item.fromTypeId(prize.item, prize.num));
    this.__imgKlq.visible = hasPrize(beast, own);
    this.__imgHasGain.visible = own.isPrized;
  }

  private markGear(): void {
    this.gear.refresh();
  }

  /**
   * The grade picks the colour of the points told at the bar. raising has to hear of the answer
   * first, as it sends one request per answer.
   */
  private onTried(grade: number): void {
    this.raising.came();
    tellPoints(this.__bar, grade, LUCK_COLOURS);
  }

  /** From a skill that strengthens all, a light flies to their power. */
  private onLearned(beast: number, place: number): void {
    // Places count from 1, the list from 0.
    const skill = skillsOf(beast)[place - 1];
    const { __clipKRZL: power, __skills: skills, scene } = this;
    // The light starts at a skill cell on the screen, and those cells belong to the chosen beast
    // only.
    if (beast !== this.chosen || skill?.effecttype !== MAGICEFFECT.POWER || !scene) return;
    const flight = ExpEffect.pool.request().in(scene);
    // Cells lie 61 apart, and 30 and 28 lead into the cell: place 3 starts 152 to the right of the
    // skills' left edge.
    flight.position(skills.x + 61 * (place - 1) + 30, skills.y + 28);
    flight.flyTo(power.x + power.width / 2, power.y + 10);
    // Takes the light out of the scene if the page closes during the flight.
    this.whileShown(() => flight.leave(scene));
  }
}
