import { assign } from '#engine/assign';
import type { Sprite } from '#engine/Sprite';
import { MovieAnimation } from '#game/ui/MovieAnimation';

/** What plays over pieces of a line: numbered pictures of an atlas, named by the piece's place. */
export interface PieceMovie {
  atlas: string;
  names: readonly string[];
  /** The number of the last picture, and for how long each is seen. */
  last: number;
  ms: number;
  /** From the edge of the pictures to their middle. */
  middle: number;
}

/** Plays over a cell of a page, above all others; nothing where the place has no name. Whoever asks for it destroys it. */
export function playOn(page: Sprite, cell: Sprite, { atlas, last, middle, ms, names }: PieceMovie, place: number): MovieAnimation[] {
  if (!names[place]) return [];
  const movie = new MovieAnimation(names[place], atlas, last);
  assign(movie, { interval: ms, mouseEnabled: false });
  page.addChild(movie.pos(cell.x + cell.width / 2 - middle, cell.y + cell.height / 2 - middle));
  movie.play();
  return [movie];
}
