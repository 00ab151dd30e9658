/*
 * Draws the machine's dialog and plays out a spin whose result is already known. The button asks
 * the module to spin; `onTurn` then starts `turn`, which reads `curItemTypeId` and brings the
 * reels to it, and `end` frees the button and collects the win. The random steps are for show and
 * never touch the result. `fill` draws the chests held, the ranks and the chances apart from all
 * that.
 */
import { Events } from '#engine/Events';
import { Item } from '#game/items/Item';
import { fillRewards } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { heldColor } from '#game/shop/costs';
import { percent } from '#game/utils/StringsCommonUtils';
import { KrzzzActDialogUI } from '#layouts/krzzzactui/KrzzzActDialogUI';
import { KrzzzActEName } from '../KrzzzActEName';
import { krzzzActModule as module, watchMachine } from '../KrzzzActModule';
import { KrzzzActStringTable as T } from '../KrzzzActStringTable';
import { chancesAt, pieceOf, PLACES } from '../machine';

const STEP_MS = 80;
/** When each reel stands still. */
const STOPS_MS = [900, 1500, 2200];
/**
 * The pause between the last reel's stop and `end`: 2200 + 500 puts the end at 2700 ms.
 */
const GLOW_MS = 500;

/** The machine: three reels turn and stop one after the other. */
export class KrzzzActDialog extends KrzzzActDialogUI {
  override _closeOther = false;
  override _isNeedMidNightClose = true;
  /**
   * Inner lists run from top to bottom, so index 1 is the middle cell that counts. These fields
   * are set right after the parent constructor, so the cells must exist by then.
   */
  private readonly reels = [[this.__item1, this.__item2, this.__item3], [this.__item4, this.__item5, this.__item6], [this.__item7, this.__item8, this.__item9]];
  private readonly rates = [this.__rate1, this.__rate2, this.__rate3, this.__rate4];

  protected override onEnable(): void {
    super.onEnable();
    this.__iscont.selected = module.isSkipAnim;
    this.hear(this.__iscont, Events.change, (isOn: boolean) => { module.isSkipAnim = isOn; });
    this.onClick(this.__btn, () => module.spin());
    this.listen(KrzzzActEName.onTurn, this.turn);
    this.__txtState.text = T.rule;
    this.__btn.disabled = false;
    watchMachine(true);
    this.whileShown(() => {
      watchMachine(false);
      // Whoever leaves while it turns has won all the same.
      module.toGetAward(true);
    });
    this.reels.forEach((reel, i) => show(reel, i, 1));
    this.keepDrawn(this.fill);
  }

  /**
   * A label without a chance at the machine's rank is blanked: at rank 2, two labels are filled
   * and two are empty.
   */
  private fill(): void {
    const held = Logics.itemLogic.itemPack.countOf(module.itemTypeId);
    const chances = chancesAt(module.rank);
    this.__labdesc.innerHTML = T.concat(0, `<font color='${heldColor(held, 1)}'>${held}</font>`);
    this.__lab.innerHTML = T.concat(1);
    this.__warn.visible = held > 0;
    this.__clip1.text = `Chuyển sinh: ${Logics.commonLogic.getReinLevel()}`;
    this.__clip2.text = `Bậc cao nhất: ${module.rank}`;
    fillRewards(this.__list, chances.map(({ rank }) => ({ item: pieceOf(rank, rank - 1), num: 1 })));
    this.rates.forEach((text, i) => { text.text = chances[i] ? `Bậc ${chances[i].rank}: ${percent(100 * chances[i].rate)}` : ''; });
  }

  private turn(): void {
    const { curItemTypeId: won } = module;
    // The item id is taken apart the way `pieceOf` built it: the last digit is the rank, and the
    // hundred-thousands part less that of place 0 is the place. So pieceOf(3, 2) gives rank 3 and
    // place 2 on each reel. For 0 the reels show rank 1 at places 1, 1 and 4.
    const stop = (reel: number): void => {
      // Without luck the last one differs.
      const [rank, place] = won ? [won % 10, Math.floor(won / 100_000) % 1000 - Math.floor(pieceOf(0, 0) / 100_000) % 1000] : [1, reel === 2 ? 4 : 1];
      show(this.reels[reel], place, rank);
    };
    if (module.isSkipAnim) {
      this.reels.forEach((_, reel) => stop(reel));
      return this.end();
    }
    // Stays off until `end`, so that no second spin is asked for from here while the reels turn.
    this.__btn.disabled = true;
    this.__txtState.text = '';
    this.reels.forEach((reel, i) => {
      let at = Math.floor(Math.random() * PLACES);
      // `at` has already grown when the rank is worked out: from 0, place 0 is shown with rank 2.
      // It may grow past the last place, as `show` wraps it.
      const still = this.every(STEP_MS, () => show(reel, at++, 1 + (at % 4)));
      this.after(STOPS_MS[i], () => {
        // The stepping ends first, or its next tick would draw over the result.
        still();
        stop(i);
      });
    });
    this.after(STOPS_MS[2] + GLOW_MS, this.end);
  }

  private end(): void {
    this.__btn.disabled = false;
    this.__txtState.text = module.curItemTypeId ? T.rule : T.lost;
    module.toGetAward();
  }
}

/** A reel with one piece in the middle, and its neighbours above and below. */
function show(cells: readonly { showItem(item: Item): void }[], place: number, rank: number): void {
  // Adding `PLACES` keeps the index from going below zero: above place 0 stands (0 + 0 - 1 + 6) %
  // 6 = 5.
  cells.forEach((cell, i) => cell.showItem(Item.fromTypeId(pieceOf(rank, (place + i - 1 + PLACES) % PLACES))));
}
