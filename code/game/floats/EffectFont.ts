import { LinkListPool, type Linked } from '#core/LinkListPool';
import { Ease, type EaseFunction } from '#engine/Ease';
import { FontClip } from '#engine/FontClip';
import { Image } from '#engine/Image';
import type { Rectangle } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { maybeNum, maybeText, num, type RowOf, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { EEfectFontType, type NumberKind } from './EEfectFontType';
import { hitSize } from './hitSize';
import { type NumberLook, numberLooks } from './numberLooks';

/** How numbers move. Row 100 x scheme + step; a scheme ends with its first missing step. */
export const damagetypeface = table('damagetypeface', {
  id: num,
  /** Ease of the step. */
  typefacemode: maybeText,
  scaleX: maybeNum,
  scaleY: maybeNum,
  offsetX: maybeNum,
  offsetY: maybeNum,
  alpha: maybeNum,
  /** Of one glyph. */
  fontWidth: maybeNum,
  stepTime: maybeNum,
  awaitTime: maybeNum,
  /** Gap between icon and number. */
  picWidth: maybeNum,
  /** Vertical place of the icon. */
  picHeight: maybeNum,
});
type Step = RowOf<typeof damagetypeface>;

const LONGEST_MS = 5000;
const BURST_MS = 100;
const BURST_STEP = 50;
/** Numbers over different figures do not stand in each other's way. */
const NEAR = 60;
const MOST_IDLE = 10;
const ON_TIPS_LAYER = 6;

/** Losses that fall at once stand above one another, so many in one place. Each is so high. */
const [MOST_ROWS, ROW] = [3, 48];
/** After that a loss is on its way out. */
const STANDS_MS = 450;

/** By scheme: how far the place is scattered, sideways and up and down, and a fixed shift down. */
const scatter: Readonly<Record<number, readonly [x: number, y: number, down: number]>> = {
  1: [60, 120, 0],
  3: [30, 40, 0],
  4: [20, 30, 0],
  5: [0, 20, 0],
  [ON_TIPS_LAYER]: [0, 0, 50],
};

const eases: Readonly<Record<string, EaseFunction>> = {
  strongOut: Ease.strongOut, strongIn: Ease.strongIn, expoInOut: Ease.expoInOut, backOut: Ease.backOut, quadOut: Ease.quadOut, backIn: Ease.backIn,
  backInOut: Ease.backInOut, bounceOut: Ease.bounceOut, bounceInOut: Ease.bounceInOut, quintOut: Ease.quintOut, quintInOut: Ease.quintInOut,
};

/** A number that pops up over the world and drifts away: hits, heals, gains. */
export class EffectFont extends FontClip implements Linked {
  static readonly ATLAS = 'battlechars';
  private static readonly _pool = new LinkListPool(EffectFont, MOST_IDLE);
  /** Those on the screen. */
  private static readonly fontArr = new Map<number, EffectFont>();
  private static _count = 0;
  private static _time = 0;
  private static _times = 1;
  private static lastX = 0;
  private static lastY = 0;

  readonly needReset = true;
  inLink?: number;
  private _using = false;
  private _curStep = 0;
  private _id = -1;
  private delayRelease = -1;
  private readonly _mobileScale = 0.7;
  private _fontType: NumberKind = EEfectFontType.ATT_NORMAL;
  private _fangAn = 0;
  /** 1 drifts to the right, -1 to the left. */
  private _right = 0;
  private _len = 0;
  private _size = 1;
  private _iconRid = '';
  private icon: Image | null = null;
  private _basePointX = 0;
  private _basePointY = 0;
  /** 0 for what is no loss. */
  private loss = 0;
  private sinceMs = 0;
  private readonly stand: Rectangle = { x: 0, y: 0, width: 0, height: 0 };

  /** Shows a number at a stage pixel. Of a burst at one place each stands below the one before; losses find their own room. */
  static show(text: number | string, x: number, y: number, kind: number = EEfectFontType.ATT_NORMAL, direction = 1, size = 1): void {
    const number = EffectFont.request();
    const now = Common.timMgr.serverTime;
    const isNear = Math.abs(x - EffectFont.lastX) < NEAR && Math.abs(y - EffectFont.lastY) < NEAR;
    EffectFont.lastX = x;
    EffectFont.lastY = y;
    if (isNear && now - EffectFont._time < BURST_MS && lookOf(kind).sign !== '-') y += BURST_STEP * EffectFont._times++;
    else EffectFont._times = 1;
    EffectFont._time = now;
    number._show(text, x, y, kind as NumberKind, direction, size);
  }

  static releaseAll(): void {
    for (const number of [...EffectFont.fontArr.values()]) EffectFont.release(number);
    EffectFont._count = 0;
  }

  static request(): EffectFont {
    return EffectFont._pool.request();
  }

  static release(number: EffectFont): void {
    if (number.delayRelease === -1) return;
    Common.timMgr.clearTask(number.delayRelease);
    number.delayRelease = -1;
    EffectFont.fontArr.delete(number._id);
    EffectFont._pool.release(number);
  }

  reset(): void {
    Tween.clearAll(this);
    this.offAll();
    this.removeSelf();
    this.icon?.destroy();
    this.icon = null;
    this.graphics = null;
    this._using = false;
    this._curStep = 0;
    this._id = -1;
    this._iconRid = '';
    this.scale = 1;
    this.alpha = 1;
    this.pos(0, 0);
  }

  private _show(text: number | string, x: number, y: number, kind: NumberKind, direction: number, size: number): void {
    if (this._using) return;
    this._id = EffectFont._count++;
    this._size = size;
    EffectFont.fontArr.set(this._id, this);
    this.delayRelease = Common.timMgr.setTimeout(this, () => EffectFont.release(this), LONGEST_MS);
    if (x < 0) x = 100;
    if (y < 0) y = 100;
    Logics.mainScreenLogic.addEffectFont(this);
    this._using = true;
    this._fontType = kind;
    this.paramCfg(String(text), direction);
    this.loss = lookOf(kind).sign === '-' ? Math.abs(Number(text)) : 0;
    const [wide, high, down] = (!this.loss && scatter[this._fangAn]) || [0, 0, 0];
    if (this._fangAn === ON_TIPS_LAYER) Game.tipsSprite.addChild(this);
    const scale = Common.GLOBAL_UI_SCALE;
    this._basePointX = (x + wide * (Math.random() - 0.5)) / scale;
    this._basePointY = (y + high * (Math.random() - 0.5) + down) / scale;
    this.sinceMs = Common.timMgr.serverTime;
    const last = this.loss ? this.findRoom() : undefined;
    if (!last) return this._nextStep();
    last.grow(this.loss);
    EffectFont.release(this);
  }

  /** Stands above the losses that have just come there. Where there are too many it answers the last one of its kind. */
  private findRoom(): EffectFont | undefined {
    const { stand } = this;
    this.reckonStand();
    const [foot, { height }] = [stand.y, stand];
    let last: EffectFont | undefined;
    for (let rows = 0; rows < MOST_ROWS; rows++) {
      stand.y = foot - rows * height;
      let isFree = true;
      for (const other of EffectFont.fontArr.values()) {
        if (!this.meets(other)) continue;
        isFree = false;
        if (other._fontType === this._fontType) last = other;
      }
      if (isFree) {
        this._basePointY -= rows * height;
        return undefined;
      }
    }
    return last;
  }

  /** Where its steps lead it, before the last one lets it go. */
  private reckonStand(): void {
    const { stand, left } = this;
    let [x, y, scale] = [this._basePointX, this._basePointY, 1];
    for (let id = 100 * this._fangAn + 1; damagetypeface.row(id + 1); id++) {
      const { offsetX = 0, offsetY = 0, scaleX = scale } = damagetypeface.row(id)!;
      x += this._right * offsetX;
      y += offsetY;
      scale = scaleX;
    }
    scale *= this._size * this.shrink;
    stand.x = x + scale * left;
    stand.y = y;
    stand.width = scale * (this.width - left);
    stand.height = scale * ROW;
  }

  private meets(other: EffectFont): boolean {
    const { stand: a, sinceMs } = this;
    const { stand: b } = other;
    if (other === this || !other.loss || sinceMs - other.sinceMs > STANDS_MS) return false;
    return a.x < b.x + b.width && b.x < a.x + a.width && a.y + 1 < b.y + b.height && b.y + 1 < a.y + a.height;
  }

  private grow(by: number): void {
    this.loss += by;
    this._size = Math.min(this._size, hitSize(this.loss));
    this.value = `-${this.loss}`;
  }

  /** Its icon stands out to the left. */
  private get left(): number { return this.icon?.x ?? 0; }

  /** Takes the look of its kind on. */
  private paramCfg(text: string, direction: number): void {
    const { scheme, sheet, sign, icon } = lookOf(this._fontType);
    this._fangAn = scheme;
    this._right = direction === 0 ? 0 : direction === 1 ? 1 : -1;
    this._iconRid = icon;
    this.skin = sheet.skin;
    this.sheet = sheet.letters;
    this.spaceX = sheet.spaceX;
    this.value = sign && sign + text.replace(/^[+-]/, '');
    this._len = this.value.length;
    const step = damagetypeface.row(100 * scheme + 1);
    if (icon && step) this.addIcon(step);
  }

  private _nextStep(): void {
    this._curStep += 1;
    const step = damagetypeface.row(100 * this._fangAn + this._curStep);
    if (!step) return EffectFont.release(this);
    const dx = step.offsetX ? Math.trunc(this._right ? this._right * step.offsetX : -100) : 0;
    const dy = Math.trunc(step.offsetY ?? 0);
    if (this._curStep === 1) {
      this.place(step, dx, dy);
      this._nextStep();
      return;
    }
    // What stands there has its own size already.
    const scaled = (wanted: number | undefined, now: number): number => this.shrink * (wanted === undefined ? now : wanted * this._size);
    const to = {
      scaleX: scaled(step.scaleX, this.scaleX), scaleY: scaled(step.scaleY, this.scaleY),
      x: this.x + dx, y: this.y + dy, alpha: step.alpha ?? this.alpha,
    };
    Tween.to(this, to, step.stepTime ?? 0, this.setTweenType(step.typefacemode), () => this._nextStep(), step.awaitTime ?? 0);
  }

  private get shrink(): number { return stage.onMobile ? this._mobileScale : 1; }

  private place(step: Step, dx: number, dy: number): void {
    if (step.alpha !== undefined) this.alpha = step.alpha;
    this.scaleX = this._size * (step.scaleX === undefined ? 1 : step.scaleX * this.shrink);
    this.scaleY = this._size * (step.scaleY === undefined ? 1 : step.scaleY * this.shrink);

    const start = this._basePointX + dx;
    const reach = this._len * this._right * (step.fontWidth ?? 0);
    const { left } = this;
    let x = start;
    if (this._right === 1) {
      // In interface units like the place itself.
      if (start + reach > Game.scaleWidth) {
        x = Game.scaleWidth - reach - dx;
        this._right = -1;
      }
    } else if (start + left < 0) {
      x = -(start + left);
      if (x + left < 0) x -= left;
      this._right = -this._right;
    }
    this.pos(x, this._basePointY + dy);
  }

  private addIcon(step: Step): void {
    const icon = new Image();
    icon.skin = `${EffectFont.ATLAS}/${this._iconRid}.png`;
    // Without a gap given it stands at the place itself: of words without a number it is all there is.
    icon.pos(step.picWidth === undefined ? 0 : -(icon.width + step.picWidth), step.picHeight || -(icon.height - 48) / 2);
    this.icon = this.addChild(icon);
  }

  private setTweenType(name = ''): EaseFunction {
    return Object.hasOwn(eases, name) ? eases[name] : Ease.linear;
  }
}

const lookOf = (kind: number): NumberLook => numberLooks[kind as NumberKind] ?? numberLooks[EEfectFontType.ATT_NORMAL];

/** Makes `Logics.effectFont`: the class itself, for everybody shares its operations. */
export const EffectFonts = function () {
  return EffectFont;
} as unknown as new () => typeof EffectFont;
