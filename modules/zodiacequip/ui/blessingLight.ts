import { assign } from '#engine/assign';
import type { Sprite } from '#engine/Sprite';
import { blessingLight, ZodiacEquipStringTable } from '#game/items/lines/isZodiacEquip';
import { MovieAnimation } from '#game/ui/MovieAnimation';

const [LAST_FRAME, FRAME_MS, ROUND] = [16, 100, 43];

/** The light round the cell of a blessed piece, as bright as its stars. One stands at a time. */
export class BlessingLight {
  private movie: MovieAnimation | undefined;

  constructor(private readonly cell: Sprite) {}

  show(beast: number, star: number, ahead = 0): void {
    const name = blessingLight(beast, star, ahead);
    if (this.movie?.effectname === name) return;
    this.clear();
    if (!name) return;
    this.movie = new MovieAnimation(name, ZodiacEquipStringTable.atlasName[beast], LAST_FRAME);
    assign(this.movie, { interval: FRAME_MS, mouseEnabled: false });
    this.cell.addChild(this.movie.pos(-ROUND, -ROUND));
    this.movie.play();
  }

  clear(): void {
    this.movie?.destroy();
    this.movie = undefined;
  }
}
