/*
 * Shows three draws with five prizes each and plays the light that runs to the prize won. A press
 * sends the spin and locks the buttons; the answer arrives as an event and starts `turn`, which
 * runs the light and then sends `take`. The buttons are freed at the end of the run, or after a
 * wait if no answer comes. Draws are counted from 0 in the arrays here and from 1 in the messages.
 */
import { Events } from '#engine/Events';
import { BeastKing, drawOf } from '#game/activity/beastKing';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { can, heldColor, shortOf } from '#game/shop/costs';
import { showLook } from '#game/ui/buttonLooks';
import { showOdds } from '#game/ui/draws/HuntView';
import { BeastKingTurnViewUI } from '#layouts/beastking/BeastKingTurnViewUI';

const PLACES = 5;
const STEP_MS = 80;
const ROUNDS = 3;
/** It stands still for a moment before the prize shows. */
const GLOW_MS = 500;
/** Whoever gets no answer may try again. */
const PATIENCE_MS = 6000;
const RIM = 10;

/** Three draws for the same key. A light runs round and stops at what was won; the prize itself comes with the answer. */
export class BeastKingTurnView extends BeastKingTurnViewUI {
  /**
   * One flat list for all draws: draw i owns the five cells from 5 * i on, so the order here must
   * match the rows on the screen.
   */
  private readonly items = [
    this.__item1, this.__item2, this.__item3, this.__item4, this.__item5, this.__item6, this.__item7, this.__item8, this.__item9, this.__item10,
    this.__item11, this.__item12, this.__item13, this.__item14, this.__item15,
  ];
  private readonly draws = [
    { button: this.__btn1, dot: this.__dot1, cost: this.__cost1, light: this.__light1 },
    { button: this.__btn2, dot: this.__dot2, cost: this.__cost2, light: this.__light2 },
    { button: this.__btn3, dot: this.__dot3, cost: this.__cost3, light: this.__light3 },
  ];
  /**
   * Cancels the wait for an answer; undefined when none is running.
   */
  private endWait: (() => void) | undefined;

  private get prices(): ReturnType<typeof drawOf>[] {
    // Rewards beyond the three draws on the screen are left out.
    return this.data.rewards().slice(0, this.draws.length).map((row) => drawOf(Number(this.data.item), row));
  }

  private get isSkipped(): boolean {
    return Logics.confirmLogic.hasSkipAnimTag(GameFunNumber.BEASTKINGACT);
  }

  protected override onEnable(): void {
    super.onEnable();
    // The view may have been left while the buttons were locked, so they are freed whenever it is
    // shown.
    this.setBusy(false);
    for (const { light } of this.draws) light.visible = false;
    this.__skip.selected = this.isSkipped;
    this.hear(this.__skip, Events.change, (isOn: boolean) => {
      if (isOn) Logics.confirmLogic.addSkipAnimTag(GameFunNumber.BEASTKINGACT);
      else Logics.confirmLogic.deleteSkipAnimTag(GameFunNumber.BEASTKINGACT);
    });
    this.draws.forEach(({ button }, i) => this.onClick(button, () => this.draw(i)));
    this.onClick(this.__probability, () => showOdds({ key: 0, ask: 0, send() {}, prizes: () => this.prices.flatMap(({ prizes }) => prizes) }));
    this.listen(ModuleEvent.beastKingturn, this.turn);
    // Whoever leaves while it turns has won all the same.
    this.whileShown(() => Game.commander.msgAction.toBeastKing(BeastKing.take));
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    const key = Number(this.data.item);
    const held = Logics.itemLogic.itemPack.countOf(key);
    const { prices } = this;
    // The best draw that his keys pay for is the one that is meant.
    const best = prices.findLastIndex(({ price }) => !shortOf([price]));
    prices.forEach(({ price, prizes }, i) => {
      const { button, dot, cost } = this.draws[i];
      cost.showCost(price);
      dot.visible = !shortOf([price]);
      // Gold marks the last draw he can pay for, quiet the others he can pay for, pale the rest.
      // With keys for the first two this gives quiet, gold, pale; with none `best` is -1 and
      // nothing is gold.
      showLook(button, i === best ? 'gold' : dot.visible ? 'quiet' : 'pale');
      for (let place = 0; place < PLACES; place++) {
        const prize = prizes[place];
        // The third prize of the second draw is 5 * 1 + 2 = 7, which is `__item8`.
        const cell = this.items[PLACES * i + place];
        cell.visible = prize !== undefined;
        if (prize) cell.showItem(Item.fromTypeId(prize.item, prize.num));
      }
    });
    this.__lab.innerHTML = `Đang có: <font color='${heldColor(held, 1)}'>${held}</font> ${Item.fromTypeId(key).name}`;
  }

  private draw(place: number): void {
    const { price } = this.prices[place];
    // Keys are checked before room in the pack, and each check tells the player what is lacking.
    // Nothing is locked or sent unless both pass.
    if (!can(shortOf([price]), 'tell') || !Logics.itemLogic.checkPackageCount(1, 'tell')) return;
    this.setBusy(true);
    this.endWait = this.after(PATIENCE_MS, () => this.setBusy(false));
    Game.commander.msgAction.toBeastKing(BeastKing.spin, place + 1);
  }

  /**
   * `type` is the draw, counted from 1, and `place` the cell won, also from 1; a place of 0 is a
   * lost draw.
   */
  private turn(type: number, place: number): void {
    // The wait has to stop first, or it could free the buttons while the light is still running.
    this.endWait?.();
    this.endWait = undefined;
    const draw = this.draws[type - 1];
    if (!draw) return;
    const end = (): void => {
      this.setBusy(false);
      Game.commander.msgAction.toBeastKing(BeastKing.take);
    };
    // A lost draw stops nowhere.
    const last = Math.min(PLACES, place) - 1;
    const stand = (at: number): void => {
      // The remainder keeps the light within the five cells of its own draw, however far the count
      // has run.
      const cell = this.items[PLACES * (type - 1) + (at % PLACES)];
      draw.light.pos(cell.x - RIM, cell.y - RIM);
      draw.light.visible = true;
    };
    // Without the animation the light goes straight to the prize, and `take` is sent at once.
    if (this.isSkipped) {
      if (place) stand(last);
      return end();
    }
    this.setBusy(true);
    let at = 0;
    const still = this.every(STEP_MS, () => {
      stand(at);
      // Place 3 gives `last` = 2 and a bound of 17: the light stands at steps 0 to 17, and 17 % 5
      // = 2 is the third cell. A lost draw has `last` = -1, so it ends on step 14, the fifth cell.
      if (at++ < ROUNDS * PLACES + last) return;
      still();
      // After a lost draw the light goes out instead of resting on a cell that was not won.
      draw.light.visible = place > 0;
      this.after(GLOW_MS, end);
    });
  }

  /**
   * Locks all three buttons together, since one answer is awaited at a time.
   */
  private setBusy(isBusy: boolean): void {
    for (const { button } of this.draws) button.disabled = isBusy;
  }
}
