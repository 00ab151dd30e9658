import { Button } from '#engine/Button';
import { REG } from '#engine/ClassRegistry';
import { Image } from '#engine/Image';

const LOOKS = {
  gold: { face: 'btn_ggaj_yellow', labelColors: '#753500,#753500,#753500' },
  pale: { face: 'btn_ggaj_bronze', labelColors: '#ecd3a0,#fff4de,#ecd3a0' },
  jade: { face: 'btn_ggaj_blue', labelColors: '#fff4de,#ffffff,#fff4de' },
};

/** A gold button is pale while a press would only tell what is missing; it takes the press all the same. One that leads on instead is jade. */
export function showReady(button: Button, isReady: boolean, otherwise: 'pale' | 'jade' = 'pale'): void {
  const to = LOOKS[isReady ? 'gold' : otherwise];
  const from = Object.values(LOOKS).find(({ face }) => button.skin.includes(face));
  if (!from || from === to) return;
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
