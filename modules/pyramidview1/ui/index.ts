import { listOf } from '#engine/counts';
import { timeLeft } from '#game/activity/timeLeft';
import { draw } from '#game/draws/Hunt';
import { Item } from '#game/items/Item';
import type { Reward } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { closeQuestion, openShared } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { can } from '#game/shop/costs';
import { PyramidRender1UI } from '#layouts/pyramidview1/PyramidRender1UI';
import { PyramidView1UI } from '#layouts/pyramidview1/PyramidView1UI';
import { coveredIn, firstOf, LAYERS, layerOf, prizeAt, PyramidEName, sizeOf } from '../contents';

const CELL = 72;
const FOOT = { x: 342, y: 476 };
const GLOW_MS = 700;
const CLOSED = 'Tầng này chưa mở';
const DONE = 'Đã mở hết Kim Tự Tháp';

/** A cell of the pyramid: its layer is still closed, it was opened, or it waits. */
export class PyramidRender1 extends PyramidRender1UI {
  showPrize({ item: type, num }: Reward, isLocked: boolean, isOpen: boolean): void {
    const item = type ? Item.fromTypeId(type, num) : undefined;
    this.__item.showItem(item, { isShowUpTag: item !== undefined && Logics.itemLogic.checkEquip(item) });
    this.__lock.visible = isLocked;
    this.__open.visible = isOpen;
    this.__item.alpha = isOpen ? 0.4 : isLocked ? 0.65 : 1;
  }
}

/** The pyramid: each turn opens a cell of the layer where the player stands; the first cell brings all that is left there. */
export class PyramidView1 extends PyramidView1UI {
  private readonly cells = listOf(firstOf(LAYERS + 1), (i) => {
    const layer = layerOf(i + 1);
    const place = i - firstOf(layer);
    const cell = this.addChild(new PyramidRender1());
    cell.pos(FOOT.x + CELL * (place - sizeOf(layer) / 2), FOOT.y - CELL * (layer - 1));
    return cell;
  });
  /** What was covered when the last turn was asked for. */
  private asked: ReadonlyMap<number, Reward> = new Map();
  /** What the last turn has brought, until it is told. */
  private won: readonly Reward[] = [];

  protected override onEnable(): void {
    super.onEnable();
    this.addChild(this.__imgSelect);
    this.__imgSelect.visible = false;
    this.__btn.disabled = false;
    this.onClick(this.__btn, this.press);
    this.listen(ModuleEvent.onRotaInfo, this.onTurned);
    this.listen(PyramidEName.refreshView, this.updateAll);
    this.whileShown(() => {
      closeQuestion();
      // Whoever leaves before that sees it too.
      this.tellWon();
    });
    this.every(1000, () => { this.__time.text = timeLeft(this.data); });
  }

  override updateAll(): void {
    this.keepDrawn(this.fill);
  }

  private get hunt() {
    return this.data.content.hunt!(this.data);
  }

  private fill(): void {
    const { data, hunt } = this;
    const [row] = data.rewards();
    const layer = data.myvalue || 1;
    const covered = coveredIn(data);
    this.cells.forEach((cell, i) =>
      cell.showPrize(prizeAt(row, i + 1), layerOf(i + 1) > layer, layerOf(i + 1) < layer || (layerOf(i + 1) === layer && !covered.includes(i + 1))),
    );
    this.__lev.text = `Tầng ${layer}/${LAYERS}`;
    this.__txtRule.text = data.desc;
    this.__item.showCost(hunt.keys ? { item: hunt.key, num: hunt.keys } : undefined);
    this.__imgWarning.visible = data.canGainCount > 0;
  }

  private press(): void {
    const { data, hunt } = this;
    if (!can(coveredIn(data).length ? (hunt.keys ? undefined : CLOSED) : DONE, 'tell')) return;
    draw(hunt, 1, (send) => {
      // While he was asked, the turn before may have opened more.
      const first = firstOf(data.myvalue || 1);
      this.asked = new Map(coveredIn(data).map((cell) => [cell - first, prizeAt(data.rewards()[0], cell)]));
      this.place = first;
      send();
    });
  }

  private place = 0;

  /** It has stopped at a cell of the layer, counted from 1. */
  private onTurned(at: number): void {
    const { asked, __imgSelect: frame } = this;
    const cell = this.cells[this.place + at - 1];
    this.won = at === 1 ? [...asked.values()] : [asked.get(at)].filter((prize) => prize !== undefined);
    this.asked = new Map();
    if (cell) frame.pos(cell.x - 10, cell.y - 10);
    frame.visible = cell !== undefined;
    this.__btn.disabled = true;
    this.after(GLOW_MS, () => {
      this.__btn.disabled = false;
      this.tellWon();
    });
  }

  private tellWon(): void {
    const { won } = this;
    this.won = [];
    if (won.length) openShared('CommonAwardDialog', won.map(({ item, num }) => `${item}-${num}`));
  }
}
