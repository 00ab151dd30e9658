import type { Sprite } from '#engine/Sprite';
import { MovieAnimation } from '#game/ui/MovieAnimation';
import { FIGURE } from './GearStage';

/** The pictures of a beam, and how it runs: `ends` of the way stay free. */
const BEAM = { last: 4, ms: 120, length: 230, middle: 50, thick: 0.5, ends: 60 };

/** Sends a beam from the middle of a cell to the one who stands on its page, below all cells. Whoever asks for it destroys it. */
export function beamTo(page: Sprite, cell: Sprite, below: Sprite, name = 'sdcai_'): MovieAnimation {
  const [x, y] = [cell.x + cell.width / 2, cell.y + cell.height / 2];
  const beam = new MovieAnimation(name, 'holybeastani', BEAM.last, true);
  beam.interval = BEAM.ms;
  beam.pivotY = BEAM.middle;
  beam.pos(x, y);
  beam.rotation = (Math.atan2(FIGURE.y - y, FIGURE.x - x) * 180) / Math.PI;
  beam.scaleX = (Math.hypot(FIGURE.x - x, FIGURE.y - y) - BEAM.ends) / BEAM.length;
  beam.scaleY = BEAM.thick;
  beam.mouseEnabled = false;
  beam.play();
  page.addChildAt(beam, page.getChildIndex(below));
  return beam;
}
