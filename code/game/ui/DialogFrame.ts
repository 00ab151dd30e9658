import { assign } from '#engine/assign';
import { Button } from '#engine/Button';
import { REG } from '#engine/ClassRegistry';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { Label } from '#engine/Label';
import { Sprite } from '#engine/Sprite';
import { windowOf } from './windowOf';

/** Soft shadow inside the frame's picture, on every side. */
const SHADOW = 8;
/** What the close button takes of the head, at either end. */
const CLOSE = 52;

/**
 * The window that a dialog's parts stand on: body, title plaque, close button. All of it is one child of the dialog, so
 * that pages can be put right above it. Its close button closes the dialog.
 */
export class DialogFrame extends Sprite {
  private readonly body = this.addChild(new Image());
  private readonly plaque = this.addChild(new Image());
  private readonly caption = this.addChild(new Label());
  readonly closeButton = this.addChild(new Button('common/btn_ggqp_guanbi.png'));

  constructor() {
    super();
    this.body.skin = 'common/img_ggdk_window.png';
    assign(this.caption, { fontSize: 24, weight: 700, color: '#f8e7b6', align: 'center', stroke: 2, strokeColor: '#03201c' });
    this.closeButton.size(40, 40);
    this.closeButton.closesWindow = true;
    this.closeButton.on(Events.click, this, this.close);
    this.title = '';
  }

  /** Without a title there is no plaque. */
  get title(): string { return this.caption.text; }
  set title(value: string) {
    this.caption.text = value;
    this.arrange();
  }

  /** Its dialog may have a close button of its own, which does more. */
  set closes(closes: boolean) { this.closeButton.visible = closes; }

  protected override sizeChanged(): void {
    this.arrange();
  }

  private arrange(): void {
    const { width, height, body, plaque, caption, closeButton } = this;
    body.pos(-SHADOW, -SHADOW).size(width + 2 * SHADOW, height + 2 * SHADOW);
    plaque.visible = caption.text !== '';
    // Beside the close button it first gives up width, then its wings, then size.
    const room = Math.max(1, width - 2 * CLOSE);
    const words = Math.ceil(caption.textWidth);
    const isShort = width > 0 && room < words + 240;
    const wide = isShort ? Math.max(Math.min(328, room), words + 110) : Math.max(Math.min(440, room), words + 240);
    const fit = width > 0 ? Math.min(1, width / wide) : 1;
    plaque.skin = `common/img_ggdk_title${isShort ? '2' : ''}.png`;
    plaque.size(wide, 64).scale = fit;
    plaque.pos(Math.round((width - wide * fit) / 2), Math.round(14 - 32 * fit));
    caption.pos(0, -6).width = width;
    closeButton.pos(width - 46, -4);
  }

  private close(): void {
    windowOf(this)?.close();
  }
}
REG('code/game/ui/DialogFrame', DialogFrame);
