/*
 * The window for a round of bottles. A press on the button picks a bottle at random and a press on
 * a bottle picks that one; both end in `module.openBottle`, after a show or at once. The server's
 * answer comes back as `openInfo`, upon which `fill` redraws everything from the module's state.
 * While the light wanders, a bottle breaks or an answer is awaited, `rests` blocks both ways, so
 * two requests never overlap.
 */
import { Roll } from '#game/arena/Roll';
import { Item } from '#game/items/Item';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { PageHost } from '#game/module/PageHost';
import { isBetterPiece } from '#game/ui/cell/showRewards';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { StringUtils } from '#game/utils/StringUtils';
import { ValdBottleRenderUI } from '#layouts/valdboss/ValdBottleRenderUI';
import { ValdBottleViewUI } from '#layouts/valdboss/ValdBottleViewUI';
import { BOTTLES, positions, SHOVEL } from '../bottles';
import { ValdBossEName, valdBossModule as module } from '../ValdBossModule';
import { ValdBossStringTable as T } from '../ValdBossStringTable';

const STEP_MS = 250;
const SHAKE_MS = 90;
const SHAKES = 5;
/** The frame on each bottle. */
const [ACROSS, DOWN] = [152, 186];
const [closed, open] = ['valdbottleview/img_bossdd_p1.png', 'valdbottleview/img_bossdd_p2.png'];

/** A round of bottles. The first is free and chosen by a light that wanders; further ones take shovels. */
export class ValdBottleView extends ValdBottleViewUI {
  private readonly bottles = this.__list.of(ValdBottleRender, 'selectable');
  /**
   * One stop for each bottle, four to a row: index 5 is column 1 of row 1, so 152 to the right and
   * 186 down from the list's corner.
   */
  private readonly light = new Roll(
    this.__imgSelected,
    positions.map((_, i) => ({ x: this.__list.x + ACROSS * (i % 4), y: this.__list.y + DOWN * Math.floor(i / 4) })),
  );
  /**
   * The order matters here and in `stamps`: index i belongs to prize i + 1 of the round.
   */
  private readonly prizes = [this.__item1, this.__item2, this.__item3, this.__item4, this.__item5, this.__item6, this.__item7, this.__item8];
  private readonly stamps = [this.__ylq1, this.__ylq2, this.__ylq3, this.__ylq4, this.__ylq5, this.__ylq6, this.__ylq7, this.__ylq8];

  /** A bottle breaks: it will be asked for. */
  private isBreaking = false;

  /** One bottle at a time: each has a price of its own. */
  private get rests(): boolean { return this.light.isOn || this.isBreaking || module.isOpening; }

  protected override onEnable(): void {
    super.onEnable();
    // A window closed during a show never gets the callback that clears these. Without the reset
    // its button would stay disabled when it is shown again.
    this.light.isOn = this.isBreaking = false;
    this.__check.selected = module.isSelect;
    this.bottles.pressHandler = (index: number) => this.choose(index);
    module.isShown = true;
    this.whileShown(() => {
      this.bottles.release();
      // Clearing `isBottle` as well keeps the hall from turning straight back to this page when it
      // opens next.
      module.isShown = module.isBottle = false;
    });
    this.onClick(this.__check, () => (module.isSelect = this.__check.selected));
    this.onClick(this.__btn, this.press);
    this.onClick(this.__btnRemake, () => module.quit());
    this.onClick(this.__btnReturn, () => module.turn(false));
    this.listen(ValdBossEName.openInfo, this.fill);
    this.listen(ValdBossEName.toTurn, () => {
      if (!module.isBottle) PageHost.replace(this, 'valdboss.ValdBossView');
    });
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const opened = module.openBoxCount();
    const isBetween = opened > 0 && opened < BOTTLES;
    this.__labTimes.text = StringUtils.format(T.left, BOTTLES - opened);
    this.__btn.label = opened < BOTTLES ? T.random : T.next;
    this.__btn.disabled = this.rests;
    this.__labCost.text = costText(opened);
    this.__imgItem.visible = isBetween;
    if (isBetween) this.__imgItem.showCost({ item: SHOVEL, num: module.getNeedCost() });
    this.__btnWarn.visible = module.bottleBoxBubble();
    // A redraw can arrive while the light wanders, and must not move it from its path.
    if (!this.light.isOn) this.light.stand(-1);
    // The list gets a copy, since `positions` is shared and read-only. Each value is a bottle's
    // number, from 1.
    this.bottles.array = [...positions];
    this.prizes.forEach((cell, i) => {
      showPrize(cell, module.bottleAwardInfo[i]);
      // Marks prizes, not bottles: if bottle 1 held prize 8, the eighth stamp shows.
      this.stamps[i].visible = positions.some((position) => module.indexByCurBox(position) === i + 1);
    });
  }

  /** Opens one of those that are left, or begins the next round. */
  private press(): void {
    if (this.rests) return;
    const left = positions.filter((position) => !module.isOpenByIndex(position));
    if (!left.length) return module.startRound();
    const position = left[Math.floor(Math.random() * left.length)];
    const isFirst = left.length === BOTTLES;
    // `canPay` opens the shop when shovels are short, so it is asked only for bottles that cost
    // something.
    if (!isFirst && !module.canPay()) return;
    if (module.isSelect) module.openBottle(position);
    else if (isFirst) this.wander(position);
    else this.breakOpen(position);
  }

  private wander(position: number): void {
    this.light.isOn = true;
    this.__btn.disabled = true;
    const steps = this.light.begin(position);
    // The time grows with the way, so the light keeps its pace: 20 steps take 5 seconds. The
    // bottle is asked for only when the light has arrived.
    this.tween(this.light, { at: steps }, steps * STEP_MS, null, () => {
      this.light.isOn = false;
      this.__btn.disabled = false;
      module.openBottle(position);
    });
  }

  /** It shakes, and breaks. */
  private breakOpen(position: number): void {
    const bottle = this.bottles.getCell(position - 1) as ValdBottleRender | null;
    // Without a cell there is nothing to shake, so the bottle is asked for at once.
    if (!bottle) return module.openBottle(position);
    this.isBreaking = this.__btn.disabled = true;
    bottle.shake(() => {
      this.isBreaking = false;
      module.openBottle(position);
    });
  }

  /** A press on a bottle opens that one; the first of a round is always chosen by the light. */
  private choose(index: number): void {
    if (this.rests || module.isOpenByIndex(index + 1)) return;
    if (!module.openBoxCount()) return void Logics.messageLogic.showSystemTips(T.firstByChance);
    this.light.stand(index + 1);
    module.openBottle(index + 1);
  }
}

/** Between the first bottle and the last each costs shovels, which stand there as a picture. */
function costText(opened: number): string {
  // Must come before the test for the first bottle: until the round's state is known the mask is
  // 0, and an old round would be announced as free.
  if (!module.isCounted) return T.untold;
  if (!opened) return T.free;
  return opened < BOTTLES ? '' : T.allOpen;
}

/**
 * Hides the cell when there is no prize, so callers may pass whatever an index yields, even one
 * out of range.
 */
function showPrize(cell: ItemIconRender, prize: Reward | undefined): void {
  cell.visible = prize !== undefined;
  if (!prize) return;
  const item = Item.fromTypeId(prize.item, prize.num);
  cell.showItem(item, { isShowUpTag: isBetterPiece(item) });
}

export class ValdBottleRender extends ValdBottleRenderUI<number> {
  override draw(): void {
    super.draw();
    this.__imgBottle.skin = module.isOpenByIndex(this.dataSource) ? open : closed;
    // A closed bottle has prize 0, which gives index -1 and thus no prize to show.
    showPrize(this.__item, module.bottleAwardInfo[module.indexByCurBox(this.dataSource) - 1]);
  }

  /**
   * Calls itself with one shake less until none is left. From 5, the picture goes to 19, 7, 19, 7,
   * 19, then back to 13, and only then does `then` run.
   */
  shake(then: () => void, left = SHAKES): void {
    const home = 13;
    if (!left) {
      this.__imgBottle.x = home;
      return then();
    }
    this.tween(this.__imgBottle, { x: home + (left % 2 ? 6 : -6) }, SHAKE_MS, null, () => this.shake(then, left - 1));
  }
}
