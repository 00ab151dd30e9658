import { Button } from './Button';
import { Events, type PointerEvent } from './Events';

/** A box to tick; the caption stands at its right. Only the player's click raises "change", setting it does not. */
export class CheckBox extends Button {
  constructor(skin = '', label = '') {
    super(skin, label);
    this.labelAlign = 'left';
  }

  override onPointer(event: PointerEvent): void {
    super.onPointer(event);
    if (event.type !== Events.click || this.disabled) return;
    this.selected = !this.selected;
    this.event(Events.change, this.selected);
  }
}
