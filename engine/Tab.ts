import { assign } from './assign';
import { Button } from './Button';
import { Events } from './Events';
import { runHandler, type HandlerLike } from './Handler';
import { Sprite } from './Sprite';

/** One button of a tab bar. */
class TabButton extends Button {
  /** What the screen hangs on it: its red dot. */
  customParam: unknown = null;
}

/** A row, or column, of buttons of which one is chosen. */
export class Tab extends Sprite {
  /** Run with the index at each change of the selection, by the player or by code. */
  selectHandler: HandlerLike = null;
  readonly items: TabButton[] = [];
  private _labels = '';
  private _skin = '';
  private _selectedIndex = -1;
  private _space = 0;
  private _direction: 'horizontal' | 'vertical' = 'horizontal';
  private style: Partial<Button> = {};

  /** Captions joined by commas; "" for no tabs. */
  get labels(): string { return this._labels; }
  set labels(value: string) {
    this._labels = String(value ?? '');
    const labels = this._labels ? this._labels.split(',') : [];
    while (this.items.length > labels.length) this.items.pop()!.destroy();
    labels.forEach((label, index) => { (this.items[index] ?? this.addTab(index)).label = label; });
    if (this._selectedIndex >= labels.length) this._selectedIndex = -1;
    this.arrange();
  }

  get skin(): string { return this._skin; }
  set skin(value: string) {
    this._skin = value;
    this.styleAll({ skin: value });
  }

  get stateNum(): number { return this.style.stateNum ?? 3; }
  set stateNum(value: number) { this.styleAll({ stateNum: value }); }

  get labelSize(): number { return this.style.labelSize ?? 18; }
  set labelSize(value: number) { this.styleAll({ labelSize: value }); }

  get labelColors(): string { return this.style.labelColors ?? ''; }
  set labelColors(value: string) { this.styleAll({ labelColors: value }); }

  /** Gap between tabs. */
  get space(): number { return this._space; }
  set space(value: number) { this._space = Number(value) || 0; this.arrange(); }

  get direction(): 'horizontal' | 'vertical' { return this._direction; }
  set direction(value: 'horizontal' | 'vertical') { this._direction = value; this.arrange(); }

  /** -1: none. Writing the same index again does nothing: a screen shown anew sets -1 first. */
  get selectedIndex(): number { return this._selectedIndex; }
  set selectedIndex(value: number) {
    const index = value >= 0 && value < this.items.length ? value : -1;
    if (index === this._selectedIndex) return;
    this._selectedIndex = index;
    this.items.forEach((item, i) => { item.selected = i === index; });
    if (index < 0) return;
    runHandler(this.selectHandler, index);
    this.event(Events.change);
  }

  private addTab(index: number): TabButton {
    const item = this.addChild(new TabButton());
    Object.assign(item, this.style);
    item.on(Events.click, this, () => { this.selectedIndex = index; });
    this.items.push(item);
    return item;
  }

  private styleAll(style: Partial<Button>): void {
    assign(this.style, style);
    for (const item of this.items) Object.assign(item, style);
    this.arrange();
  }

  private arrange(): void {
    let at = 0;
    for (const item of this.items) {
      if (this._direction === 'horizontal') item.pos(at, 0);
      else item.pos(0, at);
      at += (this._direction === 'horizontal' ? item.width : item.height) + this._space;
    }
  }
}
