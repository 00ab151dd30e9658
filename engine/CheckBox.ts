import { Button } from './Button';
import { Events, type PointerEvent } from './Events';

/** Between the box and its caption. */
const GAP = 8;

/** A box to tick; the caption stands at its right. Only the player's click raises "change", setting it does not. */
export class CheckBox extends Button {
  constructor(skin = '', label = '') {
    super(skin, label);
    this.labelAlign = 'left';
    this.skinChanged();
  }

  protected override get faceWidth(): number {
    return this.picture ? Math.min(this.width, this.picture.width) : this.width;
  }

  /** The caption stands on no picture. */
  protected override get labelEdge(): number {
    return 0;
  }

  protected override skinChanged(): void {
    super.skinChanged();
    this.labelPadding = `0,0,0,${this.faceWidth + GAP}`;
  }

  override onPointer(event: PointerEvent): void {
    super.onPointer(event);
    if (event.type !== Events.click || this.disabled) return;
    this.selected = !this.selected;
    this.event(Events.change, this.selected);
  }
}
