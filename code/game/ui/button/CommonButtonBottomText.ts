import { assign } from '#engine/assign';
import { Sprite } from '#engine/Sprite';
import { HTMLDivCustom } from '#game/ui/HTMLDivCustom';

/** The line below an icon of the main screen, mostly a countdown. Placed by its middle. */
export class CommonButtonBottomText extends Sprite {
  private readonly text = this.addChild(new HTMLDivCustom({ width: 110, height: 20, align: 'center', valign: 'middle', stroke: 2, strokeColor: '#0b0e14' }));

  constructor() {
    super();
    this.text.x = -20;
    this.size(70, 20);
  }

  setStr(text: string, color: string, size: number): void {
    assign(this.text, { color, fontSize: size, innerHTML: text });
  }
}
