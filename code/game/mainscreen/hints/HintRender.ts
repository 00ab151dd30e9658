/*
 * Draws one hint as a button whose press hands that hint to HintMiniLogic, and lets __hover pulse
 * when the record's param0 is 1. draw starts the pulse, each finished tween starts the next, and
 * onDisable resets __hover so that a later showing can start it anew.
 */
import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { HintRenderUI } from '#layouts/mainscreen/HintRenderUI';
import type { HintMiniInfo } from './HintMiniLogic';

const PULSE = 1.1;
const PULSE_MS = 500;
/** More letters than this stand smaller, between the button's ornaments. */
const LONG = 15;

/** Something to improve: a press leads there. The one that stands alone pulses. */
export class HintRender extends HintRenderUI {
  private get hint(): HintMiniInfo | undefined {
    return this.dataSource?.data as HintMiniInfo | undefined;
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btn, () => {
      // No page, like page 0, becomes -1, which onHintTrigger turns into null.
      if (this.hint) Logics.hintMiniLogic.onHintTrigger(this.hint, this.hint.page || -1);
    });
  }

  override draw(): void {
    super.draw();
    const label = this.hint?.desc ?? '';
    assign(this.__btn, { label, labelSize: label.length > LONG ? 14 : 16 });
    const pulses = this.dataSource.param0 === 1;
    // Only a change goes on from here, or every redraw would start another chain of tweens.
    if (pulses === this.__hover.visible) return;
    this.__hover.visible = pulses;
    this.__hover.pivotX = this.__hover.width / 2;
    this.__hover.pivotY = this.__hover.height / 2;
    this.__hover.pos(this.width / 2, this.height / 2);
    if (pulses) this.pulse(PULSE);
  }

  private pulse(scale: number): void {
    this.tween(this.__hover, { scaleX: scale, scaleY: scale }, PULSE_MS, null, () => this.pulse(scale === 1 ? PULSE : 1));
  }

  protected override onDisable(): void {
    this.__hover.visible = false;
    this.__hover.scale = 1;
    super.onDisable();
  }
}
