import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';

/** A small strip under an icon: its time is now. */
export class CommonButtonTips extends Sprite {
  constructor() {
    super();
    const ground = this.addChild(new Image());
    ground.skin = 'common/img_ggqp_dk5.png';
    ground.size(70, 20);
    const text = this.addChild(new Label('Đang mở'));
    Object.assign(text, { fontSize: 14, weight: 600, color: '#f0d596', align: 'center', valign: 'middle' });
    text.size(70, 20);
  }
}
