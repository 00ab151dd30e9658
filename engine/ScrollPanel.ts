import { Events } from './Events';
import { ScrollBar } from './ScrollBar';
import { Sprite } from './Sprite';

/**
 * Shows a part of its content and scrolls the rest into sight. Components added to it go into the content; its range
 * follows when they grow.
 */
export class ScrollPanel extends Sprite {
  /** What scrolls. Its children are those of the panel. */
  readonly content: Sprite = super.addChildAt(new Sprite(), 0);
  private bar: ScrollBar | null = null;

  constructor() {
    super();
    this.content.mouseThrough = true;
    this.content.on(Events.resize, this, this.refreshLater);
  }

  override addChildAt<T extends Sprite>(child: T, index: number): T {
    // The content itself and the bar are the panel's own.
    if (!this.content || (child as Sprite) === this.bar) return super.addChildAt(child, index);
    return this.content.addChildAt(child, index);
  }

  override removeChild<T extends Sprite>(child: T): T {
    return child.parent === this.content ? this.content.removeChild(child) : super.removeChild(child);
  }

  override removeChildren(destroy = false): void {
    if (this.destroyed) super.removeChildren(destroy);
    else this.content.removeChildren(destroy);
  }

  override getChildAt(index: number): Sprite | null {
    return this.content.getChildAt(index);
  }

  override getChildByName(name: string): Sprite | null {
    return this.content.getChildByName(name);
  }

  override getChildIndex(child: Sprite): number {
    return this.content.getChildIndex(child);
  }

  override get numChildren(): number {
    return this.content.numChildren;
  }

  /** Picture of the scroll bar; "" scrolls without one. Never set: the panel only clips. */
  get vScrollBarSkin(): string | undefined { return this.bar?.skin; }
  set vScrollBarSkin(value: string | null | undefined) {
    if (value === null || value === undefined) {
      this.bar?.destroy();
      this.bar = null;
      this.content.y = 0;
      return;
    }
    if (!this.bar) {
      this.bar = new ScrollBar();
      this.addChildAt(this.bar, Infinity);
      this.bar.attach(this);
      this.bar.on(Events.change, this, () => { this.content.y = -(this.bar?.value ?? 0); });
    }
    this.bar.skin = value;
    this.refreshLater();
  }

  get vScrollBar(): ScrollBar | null { return this.bar; }

  /** Height of everything in it. */
  get contentHeight(): number { return this.content.height; }

  scrollTo(_x: number, y: number): void {
    this.refresh();
    if (this.bar) this.bar.value = y;
  }

  /** Takes in at once what the content's size is now; else that comes with the end of the frame. */
  refresh(): void {
    this.clipRect = { x: 0, y: 0, width: this.width, height: this.height };
    const { bar } = this;
    if (!bar) return;
    const all = this.contentHeight;
    bar.height = this.height;
    bar.x = this.width - (bar.skin ? bar.width : 0);
    bar.max = Math.max(0, all - this.height);
    bar.thumbPercent = all > 0 ? this.height / all : 1;
    bar.visible = bar.max > 0;
  }

  protected override sizeChanged(): void {
    this.refreshLater();
  }

  protected override measureWidth(): number { return this.content.width; }
  protected override measureHeight(): number { return this.content.height; }

  private refreshLater(): void {
    if (!this.destroyed) this.callLater(this.refresh);
  }
}
