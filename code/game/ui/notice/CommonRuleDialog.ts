/*
 * Shows pages of rules in one window, each page either rows of text or a view of its own class.
 * The constructor sizes the window for the largest page, `onEnable` selects the first one, and
 * each change of tab goes through `showPage`, which clears the old page before it builds the new
 * one. Rows are laid out from top to bottom with a running height. Closing empties the pages, and
 * the window is destroyed with it.
 */
import type { Sprite } from '#engine/Sprite';
import { lineHeight } from '#engine/text/measure';
import { Common } from '#game/Common';
import { ModuleEvent } from '#game/ModuleEvent';
import { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { MessageUtils } from '#game/utils/MessageUtils';
import { CommonRuleDialogUI } from '#layouts/common/CommonRuleDialogUI';

interface RuleRow {
  desc: string;
  /** Set for an ordinary line, unset for a heading. */
  type?: unknown;
}

/** Rows by their number, or a view of its own. */
type RulePage =
  | { type: 1; data: Readonly<Record<number, RuleRow>> }
  | { type: 2; data: new () => Sprite; size: { width: number; height: number } };

/**
 * `step` is the distance a row moves down from the one before it, added before the row is placed.
 */
const line = { step: 25, fontSize: 15, color: '#f7cd91' };
const heading = { step: 40, fontSize: 18, color: '#fc9010' };
const lookOf = (row: RuleRow): typeof line => (row.type ? line : heading);

const WIDTH = 600;
const HEIGHT = 430;
const LEFT = 24;
/** Head of the window, without and with tabs below it. */
const HEAD = 45;
const HEAD_WITH_TABS = 90;
const FOOT = 16;

/** The rules of a feature: pages of rows, or views, with a tab for each. */
export class CommonRuleDialog extends CommonRuleDialogUI<string> {
  private _targetHeight = 0;
  private page: Sprite | null = null;

  constructor(private _mydata: readonly RulePage[] = [], private _tablabels = '') {
    super();
    this.autoDestroyAtClosed = true;
    this._closeOther = false;
    let [width, height] = [0, 0];
    for (const page of _mydata) {
      // A page of rows is estimated at 50 plus its steps: a heading and two lines give 50 + 40 +
      // 25 + 25 = 140. `showRows` later sets its own fixed size.
      const size = page.type === 1 ? { width: WIDTH, height: rowsOf(page.data).reduce((sum, row) => sum + lookOf(row).step, 50) } : page.size;
      width = Math.max(width, size.width);
      height = Math.max(height, size.height);
    }
    // Without pages the width would be 0, so the standard one steps in.
    this.resizeTo(width || WIDTH, height + this.head);
  }

  /** Shows pages; the captions of their tabs are joined by commas, "" for no tabs. */
  static show(pages: readonly RulePage[], tabLabels = ''): void {
    new CommonRuleDialog(pages, tabLabels).showDialog();
  }

  protected override onAwake(): void {
    super.onAwake();
    this.__tab.labels = this._tablabels;
  }

  /**
   * A string in `data` replaces the pages: 'a<br/>b' becomes one page with the rows 0 and 1, both
   * ordinary lines.
   */
  protected override onEnable(): void {
    super.onEnable();
    const { __tab, data } = this;
    // Opened by name it gets a plain text.
    if (data) this._mydata = [{ type: 1, data: { ...data.split(/<br\/>|\n/).map((desc) => ({ desc, type: 1 })) } }];
    // Cleared before the handler is attached, so that the handler first hears of index 0.
    __tab.selectedIndex = -1;
    __tab.selectHandler = (index: number) => this.showPage(index);
    if (this._tablabels) __tab.selectedIndex = 0;
    else this.showPage(0);
  }

  protected override onDisable(): void {
    this._mydata = [];
    this.__tab.selectHandler = null;
    this.__tab.labels = '';
    Common.evtMgr.dispatch(ModuleEvent.commonrulediatag);
    super.onDisable();
  }

  private get head(): number {
    return this._tablabels ? HEAD_WITH_TABS : HEAD;
  }

  private showPage(index: number): void {
    const page = this._mydata[index];
    // An index without a page, such as -1, leaves the present page as it is.
    if (!page) return;
    this.__panelDes.removeChildren(true);
    // A view hangs on `__imgdi` and not on the panel, so emptying the panel does not remove it.
    this.page?.destroy();
    this.page = null;
    if (page.type === 1) this.showRows(rowsOf(page.data));
    else this.page = this.__imgdi.addChild(new page.data());
  }

  private showRows(rows: readonly RuleRow[]): void {
    this.resizeTo(WIDTH, HEIGHT);
    this.center();
    this._targetHeight = 0;
    for (const row of rows) {
      const { step, fontSize, color } = lookOf(row);
      this._targetHeight += step;
      const text = new HTMLDivCustom({ width: this.width - 2 * LEFT, height: 18, fontSize, color, wordWrap: true });
      text.innerHTML = MessageUtils.formatString(row.desc);
      text.pos(LEFT, this._targetHeight);
      this.__panelDes.addChild(text);
      // Further lines move the rest down.
      const { contextHeight } = text;
      // The step already has room for one line, so only the height beyond that is added; a row of
      // one line adds nothing.
      this._targetHeight += Math.max(0, contextHeight - lineHeight(fontSize));
      text.height = Math.max(18, contextHeight);
    }
  }

  private resizeTo(width: number, height: number): void {
    const { head } = this;
    this.size(width, height);
    this.__frame.size(width, height);
    this.__imgdi.y = head;
    this.__imgdi.size(width, height - head);
    // With tabs, a window 430 high leaves 430 - 90 - 16 = 324 for the rows; without them it leaves
    // 369.
    this.__panelDes.size(width - 14, height - head - FOOT);
  }
}

/** In the order of their numbers. */
function rowsOf(rows: Readonly<Record<number, RuleRow>>): RuleRow[] {
  // Keys are strings, so they are compared as numbers: 2 comes before 10, which a text sort would
  // turn round.
  return Object.keys(rows).map(Number).sort((a, b) => a - b).map((key) => rows[key]);
}
