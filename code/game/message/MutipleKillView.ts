import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { MutipleKillViewUI } from '#layouts/message/MutipleKillViewUI';

const [GROW_MS, STAY_MS, FADE_MS] = [180, 1600, 400];
/** Beside the role's head; phones have their icons there, and room between the tasks and him. */
const place = () => (stage.onMobile ? { x: -200, y: -40 } : { x: 230, y: -120 });

/** How many the player has killed in a row: strikes in beside him, and is gone. */
export class MutipleKillView extends MutipleKillViewUI {
  count = 0;

  constructor() {
    super();
    this.mouseEnabled = false;
    this.anchorX = this.anchorY = 0.5;
    Common.layoutMgr.register(this, place(), 'abs', 'c', 'c');
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__count.value = this.count;
    this.__box.scale = 1.8;
    this.tween(this.__box, { scaleX: 1, scaleY: 1 }, GROW_MS);
    this.after(STAY_MS, () => this.tween(this, { alpha: 0 }, FADE_MS, null, () => this.destroy()));
  }
}
