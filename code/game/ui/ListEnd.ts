import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Sprite } from '#engine/Sprite';

const ARROW = { skin: 'common/btn_ggqp_jt.png', size: 30 };
const DOT = { skin: 'commonuncompress/img_ggqp_hd.png', size: 20 };

/** At one end of a list that scrolls without a bar: an arrow while the list goes on there, with a dot while something waits. */
export class ListEnd extends Sprite {
  private readonly dot: Image;

  /** 1: at its foot, -1: at its head. A press turns a page. */
  constructor(readonly way: 1 | -1, turn: () => void) {
    super();
    const { size } = ARROW;
    const arrow = this.addChild(new Button(ARROW.skin));
    arrow.size(size, size);
    arrow.pivotX = arrow.pivotY = size / 2;
    arrow.rotation = 90 * way;
    arrow.on(Events.click, this, turn);
    this.dot = this.addChild(new Image());
    this.dot.skin = DOT.skin;
    this.dot.size(DOT.size, DOT.size).pos(size / 2 - DOT.size / 2, -size / 2 - 2);
    this.mouseThrough = true;
  }

  show(isMore: boolean, waits: boolean): void {
    this.visible = isMore;
    this.dot.visible = waits;
  }
}
