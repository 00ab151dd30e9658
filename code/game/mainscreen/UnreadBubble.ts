import { assign } from '#engine/assign';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Game } from '#game/Game';

/** Counts unread private lines on the chat button's corner. Stands beside the button, in the same parent. */
export class UnreadBubble extends Image {
  private readonly count = this.addChild(new FontClip());

  constructor() {
    super();
    this.skin = Game.guiTheme.getTextureUrl('img_ggqp_hd', 'commonuncompress');
    this.count.skin = Game.guiTheme.getTextureUrl('img_ggqp_number12');
    this.count.sheet = '0123456789-+%.';
    assign(this.count, { align: 'center', x: 2, y: 2 });
    this.visible = this.mouseEnabled = false;
  }

  /** `x`: its distance from the button's left edge. */
  show(unread: number, button: Sprite, x = 6): void {
    this.visible = unread > 0 && button.visible;
    this.count.value = unread > 99 ? '99+' : unread;
    const side = unread > 99 ? 32 : 22;
    this.size(side, side);
    this.count.size(side - 4, side - 4);
    this.count.y = side / 2 - 8;
    this.pos(button.x + x, button.y);
  }
}
