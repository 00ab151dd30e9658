import { listOf } from '#engine/counts';
import type { Image } from '#engine/Image';
import type { Sprite } from '#engine/Sprite';
import { Tween } from '#engine/Tween';

const SLIDE_MS = 180;
/** The bars' colours, the last life's first. */
const skins = listOf(7, (i) => `world/targetboss/img_gwxt_${i}.png`);

interface Step {
  /** How full the bar ends, 0 to 1, and which bar that is. */
  fill: number;
  tube: number;
}

interface Bars {
  /** Clips what slides out of it. */
  __tubes: Sprite;
  /** The next life, what was just lost, what is left. */
  __under: Image;
  __trail: Image;
  __front: Image;
}

/** How many bars a life fills or begins. Bars need not hold whole numbers. */
export const tubesOf = (life: number, perTube: number): number => (life > 0 ? Math.floor((life - 1) / perTube) + 1 : 0);
/** How full the last of them is. */
export const fillOf = (life: number, perTube: number): number => (life > 0 ? Math.min(1, (((life - 1) % perTube) + 1) / perTube) : 0);

/** A life that stands in several bars, one under the other. What is lost slides away behind what is left. */
export class LifeTubes {
  private most = 1;
  private perTube = 1;
  /** As last told; the bars may still be on the way there. */
  private life = 0;
  private tube = 1;
  /** Newest last. */
  private steps: Step[] = [];
  private slide: Tween | null = null;

  constructor(
    private readonly bars: Bars,
    /** Follows the bars: the life that they show, and how many of them are left. */
    private readonly changed: (life: number, tubes: number) => void,
  ) {}

  get maxLife(): number { return this.most; }

  /** Shows another life, without sliding. */
  reset(maxLife: number, tubes: number, life: number): void {
    this.most = Math.max(1, maxLife);
    this.perTube = this.most / Math.max(1, tubes);
    this.fit();
    this.set(life, false);
  }

  /** The frame may have another width, also during a fight. */
  fit(): void {
    const { __tubes, __under, __trail, __front } = this.bars;
    const { width, height } = __tubes;
    if (__tubes.clipRect?.width === width && __tubes.clipRect.height === height) return;
    __tubes.clipRect = { x: 0, y: 0, width, height };
    for (const bar of [__under, __trail, __front]) bar.size(width, height);
    this.set(this.life, false);
  }

  set(value: number, isSeen = true): void {
    const life = Math.min(this.most, Math.max(0, value));
    const from = tubesOf(this.life, this.perTube);
    const to = tubesOf(life, this.perTube);
    const end = { fill: fillOf(life, this.perTube), tube: to };
    if (isSeen && life === this.life) return;
    this.life = life;
    if (!isSeen) {
      this.stop();
      this.tube = to;
      this.bars.__front.x = this.bars.__trail.x = this.placeOf(end.fill);
      return this.draw();
    }
    // Of the bars between them nobody would see more than the last.
    if (to !== from) this.steps.push({ fill: to < from ? 0 : 1, tube: to });
    this.steps.push(end);
    if (!this.slide) this.play();
  }

  /** Forgets what was still to slide. */
  stop(): void {
    this.steps = [];
    this.slide?.clear();
    this.slide = null;
  }

  private play(): void {
    // Who strikes fast needs to see the last blows, not all.
    this.steps = this.steps.slice(-2);
    const step = this.steps.shift();
    if (!step) return;
    const { __front, __trail } = this.bars;
    const end = this.placeOf(step.fill);
    if (Math.abs(__front.x - end) < 1) {
      __front.x = __trail.x = end;
      return this.finish(step);
    }
    const isLoss = __front.x > end;
    const [jumps, slides] = isLoss ? [__front, __trail] : [__trail, __front];
    if (isLoss) __trail.x = __front.x;
    jumps.x = end;
    this.slide = Tween.to(slides, { x: end }, SLIDE_MS, null, () => {
      this.slide = null;
      this.finish(step);
    }, 0, () => this.draw());
  }

  private finish({ tube }: Step): void {
    const { __front, __trail } = this.bars;
    if (tube !== this.tube) {
      if (tube < this.tube && tube > 0) __front.x = __trail.x = 0;
      else if (tube > this.tube && this.tube > 0) __front.x = __trail.x = this.placeOf(0);
      this.tube = tube;
    }
    this.draw();
    this.play();
  }

  private placeOf(fill: number): number {
    return this.bars.__tubes.width * (fill - 1);
  }

  private draw(): void {
    const { __tubes, __front, __trail, __under } = this.bars;
    const above = (this.tube - 1) % skins.length;
    __front.skin = __trail.skin = skins[this.tube <= 1 ? 0 : above];
    __trail.alpha = 0.55;
    __under.visible = this.tube > 1;
    __under.skin = skins[above > 1 ? above - 1 : 4];
    const shown = this.tube > 0 ? (this.tube + __trail.x / __tubes.width) * this.perTube : 0;
    this.changed(this.slide ? Math.round(shown) : this.life, this.tube);
  }
}
