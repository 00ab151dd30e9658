import { Ease } from '#engine/Ease';
import { claim } from '#game/activity/claim';
import { luckyHand, takePrize, wheelPrizes, type WheelRecord } from '#game/activity/wheels';
import type { Hunt } from '#game/draws/Hunt';
import { ModuleEvent } from '#game/ModuleEvent';
import { openShared } from '#game/module/screens';
import { HuntView } from './HuntView';

const ROUNDS = 3;
const TURN_MS = 3000;

/** A wheel: the light runs round the prizes and stops where the server says. However that ends, the prize is taken once. */
export class WheelView extends HuntView {
  private watched: WheelRecord | undefined;
  private place = 0;

  /** The cell that is lit, counted on from round to round. */
  get at(): number { return this.place; }
  set at(value: number) {
    this.place = value;
    this.lightUp(this.shown[Math.floor(value) % this.shown.length]);
  }

  protected override get hunt(): Hunt {
    const { data } = this;
    const list = luckyHand(data);
    return { key: 0, knb: 0, exp: 0, ask: undefined, prizes: () => wheelPrizes(data), lists: list ? [0, list] : undefined, send() {} };
  }

  protected override onAwake(): void {
    super.onAwake();
    // One button stands where two stood.
    for (const [part, other] of [[this.__btn, this.__btnten], [this.__needitem1, this.__needitem2]]) part.x = (part.x + other.x) / 2;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.listen(ModuleEvent.wheelStops, (activity) => { if (activity === this.data.id) this.turn(); });
    this.whileShown(() => this.watch(undefined));
  }

  override updateAll(): void {
    this.watch(this.data as WheelRecord);
    super.updateAll();
  }

  protected override draw(): void {
    claim(this.next);
  }

  protected override fill(): void {
    super.fill();
    const { price } = this.next;
    this.__btnten.visible = this.__needitem2.visible = false;
    this.__needitem1.showCost(price?.[0]);
    this.__btn.label = this.next.isGone ? 'Đã hết lượt' : 'Quay';
  }

  private get next() {
    return this.data.content.spin!(this.data);
  }

  /** Wheels of one kind share the page: who leaves one while it turns has won all the same. */
  private watch(record: WheelRecord | undefined): void {
    const { watched } = this;
    if (watched === record) return;
    this.watched = record;
    if (record) record.viewOpen = true;
    if (!watched) return;
    watched.viewOpen = false;
    takePrize(watched);
  }

  private turn(): void {
    const record = this.data as WheelRecord;
    const cell = record.oneRotateItemIndex - 1;
    const end = (): void => {
      if (this.watched !== record || !record.isWon) return;
      this.setButtons(true);
      takePrize(record);
      const prize = wheelPrizes(record)[cell];
      if (prize) openShared('CommonAwardDialog', [`${prize.item}-${prize.num * record.bonus}`]);
    };
    this.__light.visible = true;
    this.at = this.isSkipped ? cell : 0;
    if (this.isSkipped) return end();
    this.setButtons(false);
    this.tween(this, { at: ROUNDS * this.shown.length + cell }, TURN_MS, Ease.cubicOut, end);
  }
}
