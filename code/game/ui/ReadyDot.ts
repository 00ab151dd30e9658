import { Button } from '#engine/Button';
import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';
import { showLook } from './buttonLooks';

/** A gold button is pale while a press would only tell what is missing; it takes the press all the same. One that leads on instead is jade. */
export function showReady(button: Button, isReady: boolean, otherwise: 'pale' | 'jade' = 'pale'): void {
  // Quiet ones stay so.
  if (/btn_ggaj_(yellow|bronze|blue)/.test(button.skin)) showLook(button, isReady ? 'gold' : otherwise);
}

/** The red dot of a button that can act while the dot shows: `<button look="gold" dot="__tisp" pale>`. */
export class ReadyDot extends Image {
  override get visible(): boolean { return super.visible; }
  override set visible(value: boolean) {
    super.visible = value;
    if (this.parent instanceof Button) showReady(this.parent, super.visible);
  }
}
REG('code/game/ui/ReadyDot', ReadyDot);
