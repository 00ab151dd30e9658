/*
 * Keeps console records in one string and shows it in a scrolling text above a row of buttons.
 * `appendTxt` and `clearTxt` change the string, then `refresh` copies it to the text unless the
 * panel is paused. The pause and pointer switches both end in `letScroll`, which derives from them
 * whether the scroll panel takes the pointer.
 */
import { assign } from './assign';
import { Button } from './Button';
import { Events } from './Events';
import { Graphics } from './Graphics';
import { ScrollPanel } from './ScrollPanel';
import { Sprite } from './Sprite';
import { stage } from './Stage';
import { Text } from './Text';

const WIDTH = 550;
const MOST = 100;
/**
 * Five buttons end at 4 * 110 + 100 = 540, inside the width of 550.
 */
const BUTTON = { width: 100, height: 60, step: 110 };

/** Shows the last hundred lines of the console at the right of the page, for devices that have none. */
export class LogUI extends Sprite {
  /** New lines show at once and scroll into sight. */
  autoScroll = true;
  private record = '';
  private count = 0;
  /**
   * Must stay above `lines`, whose initializer adds the text to this panel.
   */
  private readonly panel = this.addChild(new ScrollPanel());
  private readonly buttons: readonly Button[];
  private readonly lines = this.panel.addChild(new Text());

  constructor(copy: () => void) {
    super();
    this.mouseThrough = false;
    this.panel.vScrollBarSkin = '';
    assign(this.lines, { fontSize: 16, color: '#ffffff', wordWrap: true });
    const buttons: [label: string, action: () => void][] = [
      ['pasue', () => this.pause()],
      ['clear', () => this.clearTxt()],
      ['copy', copy],
      ['close', () => this.removeSelf()],
      ['enable', () => this.letThrough()],
    ];
    this.buttons = buttons.map(([label, action]) => this.addChild(button(label, action)));
    this.letScroll();
    this.layOut();
    this.on(Events.shown, this, this.layOut);
    stage.on(Events.resize, this, this.layOut);
  }

  appendTxt(record: string): void {
    this.count += 1;
    // Once over the limit, each append drops the oldest record. A record starts with "[", so the
    // cut falls at the first line break followed by one: "[log] a\n[log] b\n" has it at 7 and
    // keeps "[log] b\n" from 8. With no such break only one record was held, and it goes.
    if (this.count > MOST) {
      const next = this.record.indexOf('\n[');
      this.record = next < 0 ? '' : this.record.slice(next + 1);
    }
    this.record += record;
    // Without a parent the record is kept but not drawn.
    if (!this.parent) return;
    // Adding it again lifts the panel above siblings that came later; when it is already last,
    // nothing moves.
    if (this.parent.getChildIndex(this) < this.parent.numChildren - 1) this.parent.addChild(this);
    this.refresh();
  }

  clearTxt(): void {
    this.record = '';
    this.count = 0;
    this.refresh();
  }

  /** All lines kept. */
  get text(): string {
    return this.record;
  }

  private refresh(): void {
    // While paused the record still grows, and the first append after resuming shows all of it.
    if (!this.autoScroll) return;
    this.lines.text = this.record;
    this.panel.scrollTo(0, this.lines.height);
  }

  private pause(): void {
    this.autoScroll = !this.autoScroll;
    this.letScroll();
  }

  private letThrough(): void {
    this.mouseThrough = !this.mouseThrough;
    this.letScroll();
    this.alpha = 0.7;
  }

  /** By hand the lines can be scrolled only while they stand still: the next one would take them away. */
  private letScroll(): void {
    this.panel.mouseEnabled = !this.autoScroll && !this.mouseThrough;
  }

  /**
   * Runs again at every showing and resize, so the old background is cleared first. A stage height
   * of 1000 gives a panel of 800: 740 for the text, 60 for the buttons.
   */
  private layOut(): void {
    const height = Math.floor(stage.height - 200);
    this.pos(Math.floor(stage.width - WIDTH), 150);
    this.size(WIDTH, height);
    Graphics.of(this).clear().drawRect(0, 0, WIDTH, height, '#000000', 0.5);
    this.panel.size(WIDTH, height - BUTTON.height);
    this.lines.width = WIDTH;
    this.buttons.forEach((made, position) => made.pos(BUTTON.step * position, height - BUTTON.height));
  }
}

function button(label: string, action: () => void): Button {
  const made = new Button();
  made.size(BUTTON.width, BUTTON.height);
  assign(made, { label, labelSize: 30, labelColors: '#ffffff,#693413,#693413' });
  Graphics.of(made).drawRect(0, 0, BUTTON.width, BUTTON.height, '#ff0000');
  made.on(Events.click, null, action);
  return made;
}
