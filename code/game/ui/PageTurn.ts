/*
 * Keeps a page number that two buttons, a text field or the owner can change. Presses, typing and
 * `toMax` go through `turn`, which raises the event, while the `currentPage` setter stores
 * silently. Either way the text is rewritten later by `redraw`. Set `maxPage` before
 * `currentPage`, because the setter clamps against the maximum held at that moment.
 */
import { assign } from '#engine/assign';
import { Button } from '#engine/Button';
import { REG } from '#engine/ClassRegistry';
import { Events } from '#engine/Events';
import { Image } from '#engine/Image';
import { turnBySwipe } from '#engine/swipe';
import { TextInput } from '#engine/TextInput';
import { ViewBase } from './ViewBase';

const DOT_WIDTH = 18;
const DOT = { skin: 'commonuncompress/img_ggqp_hd.png', y: -6, mouseEnabled: false, visible: false };

/** Turns pages, or picks a number: both buttons run round, and the number can be typed. Raises "change" (page). */
export class PageTurn extends ViewBase {
  _currentPageIndex = 1;
  _maxPage = 9;
  _strCenter = '/';
  _showMaxPage = true;

  readonly btnLast = this.addChild(new Button('common/btn_ggqp_jt.png'));
  private readonly field = this.addChild(new Image());
  readonly labNum = this.addChild(new TextInput());
  readonly btnNext = this.addChild(new Button('common/btn_ggqp_jt.png'));
  /**
   * Index 0 belongs to the back button and 1 to the forward one; `mark` and `sizeChanged` rely on
   * this order.
   */
  private readonly dots = [0, 1].map(() => this.addChild(assign(new Image(), DOT)));

  constructor() {
    super();
    this.field.skin = 'common/img_ggdk_field.png';
    assign(this.labNum, { restrict: '0-9', align: 'center', text: '1/9' });
    this.btnLast.scaleX = -1;
    this.size(180, 40);
  }

  get currentPage(): number { return this._currentPageIndex; }
  /** Held between 1 and the last page; tells nobody. */
  set currentPage(value: number) {
    // With 9 pages, 12 becomes 9, 2.7 becomes 2, and 0 or NaN becomes 1. With a maximum of 0 the
    // page is still 1.
    this._currentPageIndex = value > this._maxPage ? this._maxPage || 1 : Math.max(1, Math.trunc(value) || 1);
    this.callLater(this.redraw);
  }

  get maxPage(): number { return this._maxPage; }
  /**
   * Does not touch the current page: page 7 stays 7 when the maximum drops to 3, until a page is
   * set or turned.
   */
  set maxPage(value: number) {
    this._maxPage = value;
    this.callLater(this.redraw);
  }

  get showMaxPage(): boolean { return this._showMaxPage; }
  set showMaxPage(value: boolean) {
    this._showMaxPage = value;
    this.callLater(this.redraw);
  }

  /** Whether something waits on the pages before this one, and behind it. */
  mark(before: boolean, behind: boolean): void {
    [before, behind].forEach((waits, i) => { this.dots[i].visible = waits; });
  }

  /** Tells of the present page; callers have just set the largest. */
  toMax(): void {
    this.turn(this._currentPageIndex);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.btnLast, () => this.turn(this._currentPageIndex <= 1 ? this._maxPage : this._currentPageIndex - 1));
    this.onClick(this.btnNext, () => this.turn(this._currentPageIndex >= this._maxPage ? 1 : this._currentPageIndex + 1));
    // While it is typed in, the field holds the page alone.
    this.hear(this.labNum, Events.focus, () => { this.labNum.text = this._currentPageIndex; });
    // Enter only gives up the focus; the number itself is taken over in the blur handler.
    this.hear(this.labNum, Events.enter, () => { this.labNum.focus = false; });
    this.hear(this.labNum, Events.blur, this.onTyped);
    this.callLater(this.followFinger);
    this.redraw();
  }

  /** Over all that it stands in. An amount is no page. */
  private followFinger(): void {
    if (this.onStage && this._showMaxPage) this.whileShown(turnBySwipe(this.parent!, this.btnLast, this.btnNext));
  }

  protected override sizeChanged(): void {
    const { width, height, btnLast, btnNext, field, labNum, dots } = this;
    const side = Math.min(height, 40);
    // The back button is mirrored, so it extends to the left of its x. At 180 by 40 it covers 0 to
    // 40, the forward button starts at 140, and the field is 88 wide from 46.
    btnLast.size(side, side).pos(side, (height - side) / 2);
    btnNext.size(side, side).pos(width - side, (height - side) / 2);
    field.size(width - 2 * side - 12, height).pos(side + 6, 0);
    labNum.size(field.width - 12, height).pos(side + 12, 0);
    dots[0].x = side - DOT_WIDTH;
    dots[1].x = width - DOT_WIDTH;
  }

  private turn(page: number): void {
    // The lower bound matters when the maximum is 0: stepping back from page 1 then passes 0 here.
    this._currentPageIndex = Math.max(1, page);
    this.event(Events.change, this._currentPageIndex);
    this.callLater(this.redraw);
  }

  private onTyped(): void {
    const typed = Number.parseInt(this.labNum.text, 10);
    // With 9 pages, an empty field or 0 gives 1, and 25 gives 9.
    this.turn(Number.isNaN(typed) || typed < 1 ? 1 : Math.min(typed, this._maxPage));
  }

  private redraw(): void {
    // Rewriting the text now would wipe out what is being typed; the blur handler asks for a
    // redraw again.
    if (this.labNum.focus) return;
    this.labNum.text = this._showMaxPage ? `${this._currentPageIndex}${this._strCenter}${this._maxPage || 1}` : this._currentPageIndex;
  }
}
REG('code/game/ui/PageTurn', PageTurn);
