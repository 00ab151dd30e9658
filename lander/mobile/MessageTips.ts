import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { MessageTipsUI } from '#layouts/mobile/MessageTipsUI';

const STAY_S = 1.5;
/** Of the page's height: below the field that may have to be corrected, and its button. */
const MIDDLE = 0.84;

/** A sentence that rises, stays a moment and fades. A new one takes the place of the last. */
export class MessageTips extends MessageTipsUI {
  appendText(message: string, delay = STAY_S): void {
    Tween.clearAll(this.container);
    this.textTips.text = message;
    this.container.y = 0;
    this.container.alpha = 0.999;
    this.mouseEnabled = false;
    this.visible = false;
    stage.addChild(this);
    this.pos((stage.width - this.width * this.scaleX) / 2, stage.height * MIDDLE - (this.height * this.scaleY) / 2);
    frames.once(1, this, this.rise, delay);
  }

  private rise(delay: number): void {
    this.visible = true;
    const leave = (): void => {
      Tween.to(this.container, { y: -100, alpha: 0.1 }, 500, null, () => this.removeSelf(), delay * 1000);
    };
    Tween.to(this.container, { y: -30 }, 100, null, leave);
  }
}
