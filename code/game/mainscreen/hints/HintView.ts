import { Common } from '#game/Common';
import { RenderData } from '#game/data/RenderData';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { HintViewUI } from '#layouts/mainscreen/HintViewUI';
import { hintAnchor } from './anchor';
import { HintRender } from './HintRender';

/** The words' ground fades at both ends, so far before them and behind. */
const FADES = 90;

/** What helps the player most, beside the button that opens all hints. */
export class HintView extends HintViewUI {
  private readonly record = Object.assign(new RenderData(), { id: 0, param0: 1 });
  private readonly hint = this.__render.addChild(new HintRender());

  protected override onEnable(): void {
    super.onEnable();
    this.hint.dataSource = this.record;
    for (const reason of [ModuleEvent.hintInfoChange, ModuleEvent.hintDialogPositionChange, ModuleEvent.gameResizeChange]) this.listen(reason, this.fill);
    this.fill();
  }

  fill(): void {
    const hint = Logics.hintMiniLogic.getInfo();
    this.record.data = hint;
    this.__gives.text = hint?.gives ?? '';
    // The world's names pass below.
    this.__ground.visible = this.__gives.text !== '';
    this.__ground.width = Math.min(this.__gives.contextWidth, this.__gives.width) + 2 * FADES;
    this.hint.refresh();
    const anchor = hintAnchor();
    this.visible = anchor !== undefined;
    if (anchor) Common.layoutMgr.register(this, { x: 6, y: 0 }, 'abs', 'l', 'r', anchor);
  }
}
