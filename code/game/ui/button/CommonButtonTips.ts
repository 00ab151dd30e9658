import { assign } from '#engine/assign';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';

/** Buttons place the strip by a point that lies so far to its left. */
const LEFT = 146;

/** A small strip under an icon: its time is now. */
export class CommonButtonTips extends Sprite {
  constructor() {
    super();
    const ground = this.addChild(new Image());
    ground.skin = 'common/img_ggqp_dk5.png';
    ground.pos(LEFT, 0).size(70, 20);
    const text = this.addChild(new Label('Đang mở'));
    assign(text, { fontSize: 14, weight: 600, color: '#f0d596', align: 'center', valign: 'middle' });
    text.pos(LEFT, 0).size(70, 20);
  }
}
