/*
 * Draws one of three star figures from the player's star count and the table of sky places.
 * Setting `index` or `isWhole` draws it again through `fill`, which places stars and lines and
 * lets a newly lit star pop.
 */
import { assign } from '#engine/assign';
import { Ease } from '#engine/Ease';
import type { Image } from '#engine/Image';
import { Tween } from '#engine/Tween';
import { rebirths, STARS_OF_A_REBIRTH as STARS } from '#game/player/rebirths';
import { numbered } from '#game/ui/numbered';
import { ReincarnationStarViewUI } from '#layouts/reincarnationui/ReincarnationStarViewUI';
import { reincarnationModule } from '../ReincarnationModule';
import { skyPlaces } from '../sky';

const FIGURES = 3;
/** A star turns about its middle. */
const [dark, lit] = [{ skin: 'reincarnation/img_zs_xing1.png', middle: 18 }, { skin: 'reincarnation/img_zs_xing2.png', middle: 32 }];
const POP_MS = 400;

/** The figure of a rebirth in the sky: ten stars, and lines between those that are lit. */
export class ReincarnationStarView extends ReincarnationStarViewUI {
  private readonly stars = numbered<Image>(this, '__img');
  private readonly lines = numbered<Image>(this, '__line');
  private _index = 0;
  private _isWhole = false;
  /**
   * Starts at ten so that the first drawing pops nothing: that would take a count of eleven.
   */
  private shown = STARS;

  protected override onEnable(): void {
    super.onEnable();
    this.keepDrawn(this.fill);
  }

  get index(): number { return this._index; }
  /** Which figure it is, 0 to 2. */
  set index(index: number) {
    this._index = index;
    this.keepDrawn(this.fill);
  }

  /** All its stars shine, as they do when the last one has just been lit. */
  set isWhole(isWhole: boolean) {
    this._isWhole = isWhole;
    this.keepDrawn(this.fill);
  }

  private fill(): void {
    // Pictures and places are numbered backwards: index 0 is figure 3, index 2 is figure 1.
    const figure = FIGURES - this.index;
    this.__imgbg.skin = `unpack/img_zs_rwjy${figure}.png`;
    const { star } = reincarnationModule;
    // Star 37 lights 7. Star 10 would light 0, so `isWhole` is needed to show the finished figure;
    // after the last star there is no next row, and all ten stay lit.
    const count = this._isWhole || !rebirths.row(star + 1) ? STARS : star % STARS;
    const places = this.stars.map((_, i) => skyPlaces.row(100 * figure + i + 1) ?? { posx: 0, posy: 0 });
    this.stars.forEach((image, i) => {
      const { skin, middle } = i < count ? lit : dark;
      // The pivot is the middle of either size, 36 or 64, so a star keeps its place when lit.
      assign(image, { skin, x: places[i].posx, y: places[i].posy, width: 2 * middle, height: 2 * middle, pivotX: middle, pivotY: middle });
    });
    this.lines.forEach((line, i) => {
      line.visible = count >= i + 2;
      const [from, to] = [places[i], places[i + 1]];
      const [across, down] = [to.posx - from.posx, to.posy - from.posy];
      // The line is stretched and turned from its first star: 30 across and 40 down give width 50
      // and about 53 degrees.
      assign(line, { x: from.posx, y: from.posy, width: Math.hypot(across, down), rotation: (Math.atan2(down, across) * 180) / Math.PI });
    });
    // Only a step of exactly one pops; larger jumps are drawn at once.
    if (count === this.shown + 1) Tween.from(this.stars[count - 1], { scaleX: 2, scaleY: 2 }, POP_MS, Ease.backOut);
    this.shown = count;
  }
}
