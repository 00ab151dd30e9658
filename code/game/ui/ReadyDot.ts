import { Button } from '#engine/Button';
import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';
import { showReady } from './buttonLooks';

/** The red dot of a button that can act while the dot shows: `<button look="gold" dot="__tisp" pale>`. */
export class ReadyDot extends Image {
  override get visible(): boolean { return super.visible; }
  override set visible(value: boolean) {
    super.visible = value;
    if (this.parent instanceof Button) showReady(this.parent, super.visible);
  }
}
REG('code/game/ui/ReadyDot', ReadyDot);
