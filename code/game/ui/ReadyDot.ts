import { Button } from '#engine/Button';
import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';

const GOLD = { face: 'btn_ggaj_yellow', labelColors: '#753500,#753500,#753500' };
const PALE = { face: 'btn_ggaj_bronze', labelColors: '#ecd3a0,#fff4de,#ecd3a0' };

/** A gold button is pale while a press would only tell what is missing; it takes the press all the same. */
export function showReady(button: Button, isReady: boolean): void {
  const [from, to] = isReady ? [PALE, GOLD] : [GOLD, PALE];
  if (!button.skin.includes(from.face)) return;
  button.skin = button.skin.replace(from.face, to.face);
  button.labelColors = to.labelColors;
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
