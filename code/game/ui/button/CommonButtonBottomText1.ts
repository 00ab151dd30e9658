import { assign } from '#engine/assign';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';

/** A short word across the lower part of an icon. */
export class CommonButtonBottomText1 extends Sprite {
  private readonly text = this.addChild(new Label());

  constructor() {
    super();
    assign(this.text, { fontSize: 15, weight: 700, color: '#f8e7b6', align: 'center', stroke: 3, strokeColor: '#3a1606' });
    this.text.size(110, 22);
  }

  setStr(text: string): void {
    this.text.text = text;
  }
}
