import type { Rectangle } from '#engine/Sprite';
import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { areaOf } from '#game/mainscreen/screenPlan';
import { barsHeight, covers } from '#game/mainscreen/screenSpace';
import { readingMs } from '#game/utils/readingMs';
import { StringUtils } from '#game/utils/StringUtils';
import { SystemTipsFieldUI } from '#layouts/message/SystemTipsFieldUI';
import { menuArea, windowTops } from './windowTop';

/** The server puts it into some texts; nobody shall read it. */
const MARKER = '<korvanefcm>';
const RISE_MS = 100;
const FADE_MS = 500;
const LEAST_SECONDS = 1.5;
const EDGE = 60;
const RISE = 30;
/** Of the background, without the text's lines. */
const FRAME = 43;
/** So far it stays above the bars, and beside a skill's large button. */
const GAP = 12;
/** And so far from other words. */
const LINE_GAP = 6;

/** The system tip: one line at a time, a new one takes the place of the last. */
export class SystemTipsField extends SystemTipsFieldUI {
  private seconds = LEAST_SECONDS;

  constructor() {
    super();
    Common.layoutMgr.register(this, { x: 0, y: 0 }, 'abs', 't', 'c');
  }

  /** It stays as long as reading it takes, in half seconds, unless it is told how long. */
  appendText(text: string, seconds = Math.max(LEAST_SECONDS, Math.ceil(readingMs(text) / 500) / 2)): void {
    // Leaving the stage ends all that was under way for the last tip.
    this.removeSelf();
    this.seconds = seconds;
    const { textTips, textTime, bg, width } = this;
    textTips.innerHTML = text.replace(MARKER, '');
    textTime.text = StringUtils.format(StringTable.AUTO_DISAPPEAR_IN_SECONDS, seconds);
    bg.width = Math.min(width, Math.ceil(textTips.contextWidth) + 2 * EDGE);
    bg.x = (width - bg.width) / 2;
    bg.height = textTips.contextHeight + FRAME;
    textTime.y = textTips.y + textTips.contextHeight + 4;
    Game.tipsSprite.addChild(this);
  }

  protected override onEnable(): void {
    super.onEnable();
    const { container, place } = this;
    container.pos(this.aside, place + RISE).alpha = 0.999;
    this.tween(container, { y: place }, RISE_MS, null, () => this.after(this.seconds * 1000, this.fade));
    let at = place;
    // Whatever is read or pressed there comes before it.
    this.every(RISE_MS, () => {
      if (this.place === at) return;
      at = this.place;
      this.tween(container, { x: this.aside, y: at }, RISE_MS);
    });
  }

  private get isBelow(): boolean { return Logics.targetLogic.boss !== null && !Common.dlgMgr.isOpenDlg(); }

  /** What is pressed at one side, the large skill down there or an open menu, has to be in reach: so far the tip moves away from it. */
  private get aside(): number {
    const { x = 0, width = Infinity } = (this.isBelow ? areaOf('skill') : menuArea()) ?? {};
    const [middle, half] = [Game.scaleWidth / 2, this.bg.width / 2 + GAP];
    if (x > middle) return Math.min(0, x - middle - half);
    return x + width < middle ? Math.max(0, x + width - middle + half) : 0;
  }

  /** Above the role; who fights a boss sees him there, and reads below. */
  private get place(): number {
    const foot = this.bg.y + this.bg.height;
    if (this.isBelow) return this.besideWords(Game.scaleHeight - barsHeight() - GAP - foot);
    // A question keeps its title, as do the ways back to life, and what the story says its words. Larger windows leave no room above: there nobody presses the title.
    const above = Math.min(...[windowTops().at(-1), areaOf('revive')?.y, areaOf('talk')?.y, areaOf('aside')?.y].map((top) => top ?? Infinity)) - foot;
    return this.besideWords(Math.min(-RISE, Math.max(above, -this.bg.y)), above);
  }

  /** Nobody reads one text through another: from what else is told there it moves up or down, whichever is nearer, but no farther down than `lowest`. */
  private besideWords(usual: number, lowest = usual): number {
    const { y, width, height } = this.bg;
    const x = Game.scaleWidth / 2 - width / 2 + this.aside;
    const words = (['news', 'gain', 'hint', 'opening'] as const).flatMap((part) => areaOf(part) ?? []);
    const isFree = (place: number, taken: readonly Rectangle[]): boolean => !taken.some((one) => covers(one, { x, y: place + y, width, height }));
    if (isFree(usual, words)) return usual;
    const icons = Common.dlgMgr.isOpenDlg() ? [] : Logics.mainScreenLogic.iconAreas;
    const places = words.flatMap((one) => [one.y - LINE_GAP - height - y, one.y + one.height + LINE_GAP - y]).filter((place) => place >= -y && place <= lowest);
    return places.sort((a, b) => Math.abs(a - usual) - Math.abs(b - usual)).find((place) => isFree(place, [...words, ...icons])) ?? usual;
  }

  private fade(): void {
    this.tween(this.container, { y: this.container.y - 2 * RISE, alpha: 0.1 }, FADE_MS);
    // By the clock: a page out of sight moves nothing.
    this.after(FADE_MS, () => this.removeSelf());
  }
}
