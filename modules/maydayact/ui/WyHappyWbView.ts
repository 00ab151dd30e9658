/*
 * Lets the player dig one covered cell of the board at a time. The button leads from dig through
 * draw to run, which moves the light step by step and sends the cell on which it stops. The
 * button's disabled flag also marks a run under way: fill, called for each update, then leaves the
 * light alone. What was dug shows only once the record holds it, since a cell is covered for as
 * long as its item is 0.
 */
import type { Sprite } from '#engine/Sprite';
import { isReady } from '#game/activity/claim';
import { type Board, boardHunt, CELLS, rechargeFor } from '#game/activity/treasureBoard';
import { draw } from '#game/draws/Hunt';
import { Item } from '#game/items/Item';
import { fillRewards } from '#game/items/rewards';
import { closeQuestion } from '#game/module/screens';
import { once } from '#game/net/once';
import { can, heldColor } from '#game/shop/costs';
import type { ItemIconRender } from '#game/ui/ItemIconRender';
import { numbered } from '#game/ui/numbered';
import { StringUtils } from '#game/utils/StringUtils';
import { WyHappyWbViewUI } from '#layouts/maydayact/WyHappyWbViewUI';

/**
 * Ten steps of 150 ms make a run of a second and a half.
 */
const STEP_MS = 150;
const STEPS = 10;
/** The light stands around a cell. */
const RIM = 6;
/** From so high the pick falls, for so long. */
const [DROP, DROP_MS] = [30, 300];
const TEXT = {
  boards: 'Đã đào hết: %1 bảng', need: "Đã nạp: <font color='%3'>%1/%2K Xu</font>",
  rules: 'Mỗi ô một món, càng về sau càng tốn bản đồ. Thiếu bản đồ thì 500 KNB thay một tấm.',
};

/** The board: a light runs over the covered cells, and where it stops the player digs. */
export class WyHappyWbView extends WyHappyWbViewUI<Board> {
  private readonly icons = numbered<ItemIconRender>(this, '__icon');
  private readonly covers = numbered<Sprite>(this, '__cover');
  private readonly grounds = numbered<Sprite>(this, '__ground');

  protected override onEnable(): void {
    super.onEnable();
    this.__desc.text = TEXT.rules;
    // A run cut off by leaving has not given the button back, so each opening does.
    this.__light.visible = this.__mark.visible = this.__btn.disabled = false;
    this.onClick(this.__btn, this.dig);
    this.whileShown(() => {
      this.__listaward.release();
      closeQuestion();
    });
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private covered(): number[] {
    // Gives places from 0: of the items 7, 0, 5, 0 it returns 1 and 3.
    return this.data.awardItems.flatMap(({ item }, i) => (item ? [] : [i]));
  }

  private dig(): void {
    const { data: board } = this;
    // A refusal of the first step is told to the player and ends it here. With a single cell left
    // there is nothing to choose from, so the light takes one step instead of ten.
    if (can(board.content.steps!(board)[0].refusal, 'tell')) draw(boardHunt(board), 1, () => this.run(this.covered().length > 1 ? STEPS : 1));
  }

  /** Whoever leaves while the light runs has not dug. */
  private run(steps: number): void {
    // Stays set through all steps, as each one calls run again before the last gives the button
    // back.
    this.__btn.disabled = true;
    this.light();
    this.after(STEP_MS, () => {
      if (steps > 1) return this.run(steps - 1);
      // Given back before the cell is looked at, so that a board with nothing left to dig does not
      // keep the button disabled.
      this.__btn.disabled = false;
      // This last light decides the cell; the earlier ones are for show.
      const cell = this.light();
      if (cell === undefined) return;
      this.strike(this.grounds[cell]);
      // The server counts cells from 1, so the first one, 0 here, is sent as 1.
      once(() => this.data.toGain(cell + 1));
    });
  }

  /** The pick comes down on the cell that is dug. */
  private strike({ x, y, width, height }: Sprite): void {
    const { __mark: mark } = this;
    // Centred on the cell but 30 higher, the way that the tween then brings it down. On a cell 80
    // wide at x 100, a mark 40 wide stands at 120.
    mark.pos(x + (width - mark.width) / 2, y + (height - mark.height) / 2 - DROP);
    mark.visible = true;
    this.tween(mark, { y: mark.y + DROP }, DROP_MS, null, () => { mark.visible = false; });
  }

  /** Lights up one of the covered cells. */
  private light(): number | undefined {
    const covered = this.covered();
    // With no covered cell the index is 0 in an empty list, so the result is undefined and the
    // light is hidden.
    const cell = covered[Math.floor(Math.random() * covered.length)];
    this.__light.visible = cell !== undefined;
    if (cell !== undefined) this.__light.pos(this.grounds[cell].x - RIM, this.grounds[cell].y - RIM);
    return cell;
  }

  private fill(): void {
    const { data: board } = this;
    const [row] = board.rewards();
    const need = rechargeFor(board.myvalue, row);
    // A hundred of myvalue2 make 1K Xu, and a begun one does not count: 1750 shows as 17.
    const has = Math.floor(board.myvalue2 / 100);
    fillRewards(this.__listaward, row?.getItems() ?? []);
    for (let i = 0; i < CELLS; i++) {
      const { item = 0, amount = 0 } = board.awardItems[i] ?? {};
      this.covers[i].visible = !item;
      this.icons[i].visible = item > 0;
      if (item) this.icons[i].showItem(Item.fromTypeId(item, amount));
    }
    // What was found there is in the pack.
    if (!this.__btn.disabled) this.__light.visible = false;
    // On the third board two have been dug out, so one is taken off; before the first the count
    // stays at 0.
    this.__showNum.text = StringUtils.format(TEXT.boards, Math.max(0, board.myvalue - 1));
    this.__needDesc.innerHTML = need ? StringUtils.format(TEXT.need, has, need, heldColor(has, need)) : '';
    const { key, keys = 0 } = boardHunt(board);
    this.__imgRender.showCost({ item: key, num: keys });
    this.__warning.visible = isReady(board.content.steps!(board)[0]);
  }
}
