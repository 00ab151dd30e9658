import type { Image } from '#engine/Image';
import type { MovieAnimation } from '#game/ui/MovieAnimation';
import { HeadUrealViewUI } from '#layouts/profle/HeadUrealViewUI';
import { headLooks } from './headLooks';
import { headLight, headPicture } from './headPictures';

const EFFECT_SCALE = 0.5;
const MAN = 1;

/** The avatar and the frame that a player has chosen, each with its light. */
export class HeadUrealView extends HeadUrealViewUI {
  private head = 0;
  private frame = 0;
  private profession = MAN;
  private headEffect: MovieAnimation | null = null;
  private frameEffect: MovieAnimation | null = null;

  /** Looks of the table; 0 for none. */
  setHeadInfo(head: number, frame: number, profession = MAN): void {
    this.head = head;
    this.frame = frame;
    this.profession = profession;
    this.update();
  }

  protected override onEnable(): void {
    super.onEnable();
    this.update();
  }

  protected override onDisable(): void {
    this.headEffect?.destroy();
    this.frameEffect?.destroy();
    this.headEffect = this.frameEffect = null;
    super.onDisable();
  }

  private update(): void {
    this.headEffect = this.show(this.__head, this.head, this.headEffect, this.profession);
    // Frames are the same for all.
    this.frameEffect = this.show(this.__frame, this.frame, this.frameEffect, MAN);
  }

  /** Answers the light that plays over the picture now. Of a look that no table knows nothing new shows. */
  private show(image: Image, look: number, effect: MovieAnimation | null, profession: number): MovieAnimation | null {
    image.visible = look > 0;
    const row = headLooks.row(look);
    if (look > 0 && !row) return effect;
    if (row) image.skin = headPicture(look, profession);
    if (effect && effect.effectname === row?.effect) return effect;
    effect?.destroy();
    const next = this.isPopup ? headLight(look, EFFECT_SCALE) : undefined;
    if (!next) return null;
    this.addChildAt(next.pos(image.x, image.y), this.getChildIndex(image) + 1);
    next.play(0, true);
    return next;
  }
}
