import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { SituationAsidePanelUI } from '#layouts/task/SituationAsidePanelUI';

const COME_MS = 600;
const STAY_MS = 7000;

/** Tells a line of the story and goes by itself. */
export class SituationAsidePanel extends SituationAsidePanelUI {
  text = '';

  protected override onEnable(): void {
    super.onEnable();
    Common.layoutMgr.register(this, { x: 0, y: 190 }, 'abs', 't', 't');
    this.__txt.text = this.text;
    this.alpha = 0;
    this.tween(this, { alpha: 1 }, COME_MS);
    this.after(STAY_MS, () => Tween.to(this, { alpha: 0 }, COME_MS, null, () => this.destroy()));
  }
}
