import { standAs } from '#game/mainscreen/screenPlan';
import { ModuleEvent } from '#game/ModuleEvent';
import { HuntCountViewUI } from '#layouts/message/HuntCountViewUI';

const STAY_MS = 2500;
const FADE_MS = 400;

/** Tells how far a hunt is, where nothing else stands: the tracker tells it too. */
export class HuntCountView extends HuntCountViewUI {
  text = '';

  constructor() {
    super();
    standAs(this, 'count');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__text.innerHTML = this.text;
    this.listen(ModuleEvent.opendlg, () => this.destroy());
    this.after(STAY_MS, () => this.tween(this, { alpha: 0 }, FADE_MS, null, () => this.destroy()));
  }
}
