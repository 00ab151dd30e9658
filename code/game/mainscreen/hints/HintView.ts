import { assign } from '#engine/assign';
import { frames } from '#engine/frames';
import { pointer } from '#engine/pointer';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { screenRectangle } from '#game/managers/LayoutManager';
import { ModuleEvent } from '#game/ModuleEvent';
import { RenderData } from '#game/ui/RenderData';
import { HintViewUI } from '#layouts/mainscreen/HintViewUI';
import { isFree } from '../placeReminder';
import type { Spot } from '../screenParts';
import { arrangeSoon, standAs } from '../screenPlan';
import { hintAnchor } from './anchor';
import type { HintMiniInfo } from './HintMiniLogic';
import { HintRender } from './HintRender';

const GAP = 6;
/** What the player has just seen he may be about to press. */
const STANDS_MS = 6000;
const LOOK_MS = 1000;
/** The words' ground fades at both ends, so far before them and behind. */
const FADES = 90;

/** What helps the player most, beside the button that opens all hints. It is away while he fights players or bosses. */
export class HintView extends HintViewUI {
  private readonly record = assign(new RenderData(), { id: 0, param0: 1 });
  private readonly hint = this.__render.addChild(new HintRender());
  private changedAtMs = 0;

  protected override onEnable(): void {
    super.onEnable();
    this.hint.dataSource = this.record;
    const hint = Logics.hintMiniLogic.getInfo();
    if (hint) this.show(hint);
    for (const reason of [ModuleEvent.hintInfoChange, ModuleEvent.hintDialogPositionChange, ModuleEvent.gameResizeChange]) this.listen(reason, this.fill);
    standAs(this, 'step', { when: isFree, spots: () => this.besideButton() });
    this.every(LOOK_MS, this.fill);
  }

  /** What is seen is what a press does: it changes after a while, and never under the pointer. */
  fill(): void {
    const hint = Logics.hintMiniLogic.getInfo();
    arrangeSoon();
    if (hint === this.record.data) return;
    if (this.visible && (pointer.isOver(this) || frames.time < this.changedAtMs + STANDS_MS)) return;
    if (hint) this.show(hint);
    else this.removeSelf();
  }

  private show(hint: HintMiniInfo): void {
    this.changedAtMs = frames.time;
    this.record.data = hint;
    this.__gives.text = hint.gives ?? '';
    // The world's names pass below.
    this.__ground.visible = this.__gives.text !== '';
    this.__ground.width = Math.min(this.__gives.contextWidth, this.__gives.width) + 2 * FADES;
    this.hint.refresh();
  }

  private besideButton(): Spot[] {
    const anchor = hintAnchor();
    if (!anchor || Logics.mainScreenLogic.mainstatusView?.isPackTipShown) return [];
    const { x, y, width, height } = screenRectangle(anchor, Common.GLOBAL_UI_SCALE);
    return [{ left: x + width + GAP, top: y + (height - this.height) / 2, to: 'right', overAll: true }];
  }
}
