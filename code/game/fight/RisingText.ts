import { LinkListPool, type Linked } from '#core/LinkListPool';
import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import { Label } from '#engine/Label';
import { Tween } from '#engine/Tween';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { SkillUtils } from './SkillUtils';

const WIDTH = 320;
const IN_MS = 160;
const STAY_MS = 500;
const OUT_MS = 450;
const RISE = 60;
const MOST_IDLE = 10;

/** A word that pops up over the world, stands a moment and rises away. */
export class RisingText extends Label implements Linked {
  readonly needReset = true;
  inLink?: number;
  private static readonly pool = new LinkListPool(RisingText, MOST_IDLE);
  private static readonly live = new Set<RisingText>();

  constructor() {
    super();
    this.width = WIDTH;
    this.align = 'center';
    this.bold = true;
    this.stroke = 4;
    this.strokeColor = '#1b130b';
    this.pivotX = WIDTH / 2;
    this.mouseEnabled = false;
  }

  /** At a stage pixel. */
  static show(text: string, x: number, y: number, color: string, fontSize: number): void {
    const word = RisingText.pool.request();
    RisingText.live.add(word);
    const scale = Common.GLOBAL_UI_SCALE;
    assign(word, { text, color, fontSize, alpha: 0.3, scale: 0.6 });
    word.pos(x / scale, y / scale);
    Game.blow3DSprite.addChild(word);
    Tween.to(word, { alpha: 1, scaleX: 1, scaleY: 1 }, IN_MS, Ease.backOut, () => {
      Tween.to(word, { alpha: 0, y: word.y - RISE }, OUT_MS, Ease.quadOut, () => RisingText.release(word), STAY_MS);
    });
  }

  static releaseAll(): void {
    for (const word of RisingText.live) RisingText.release(word);
  }

  private static release(word: RisingText): void {
    if (RisingText.live.delete(word)) RisingText.pool.release(word);
  }

  reset(): void {
    Tween.clearAll(this);
    this.removeSelf();
  }
}

/** What special blows and helpers call out, by kind. Skills call out their own names. */
const shouts: Readonly<Record<number, string>> = {
  2: 'Hộ Mệnh!', 3: 'Phản Kích!', 4: 'Thiên Tướng!', 5: 'Tinh Tú Giáng Thế!', 6: 'Thần Uy!', 7: 'Cửu Kiếm!', 8: 'Bộc Phát!', 9: 'Hộ Thể!',
  10: 'Hỏa Linh!', 11: 'Băng Linh!', 12: 'Thần Nộ!', 13: 'Thiên Mệnh!', 14: 'Quy Nguyên!', 15: 'Lôi Linh!', 16: 'Thức Tỉnh!',
};

/** `Logics.effectFontHanHua`. */
export class EffectFontHanHua {
  show(_value: number, x: number, y: number, kind: number, _direction: number, skillType = 0): void {
    const word = shouts[kind];
    if (word) RisingText.show(SkillUtils.getSkillByType(skillType || -1)?.name ?? word, x, y, '#ffd27a', 34);
  }

  releaseAll(): void {
    RisingText.releaseAll();
  }
}

/** Attributes and money that an actor gains, by the bit of their kind. */
const gains: Readonly<Record<number, string>> = {
  2: 'Bạc', 8: 'Công', 16: 'Thủ', 32: 'HP', 64: 'Chính Xác', 128: 'Né', 256: 'Bạo Kích', 512: 'Kháng Bạo',
};

/** Shows such a gain; kinds that are none show nothing. */
export function showGain(kind: number, value: number, x: number, y: number): void {
  if (gains[kind]) RisingText.show(`${gains[kind]} +${value}`, x, y, '#ffe9a0', 24);
}
