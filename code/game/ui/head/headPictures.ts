import { MovieAnimation } from '#game/ui/MovieAnimation';
import { headLooks } from './headLooks';

const MAN = 1;
/** The lights of the looks. */
const ATLAS = 'headeffect';
const LAST_FRAME = 14;
const FRAME_MS = 80;

/** The picture of a look, for men or women; none for one that no table has. */
export function headPicture(id: number, profession: number): string {
  const row = headLooks.row(id);
  if (!row) return '';
  const isHers = profession % 10 !== MAN && row.rid2 && row.rid2 !== '0';
  return `commonuncompress/${isHers ? row.rid2 : row.rid}.png`;
}

/** The light that plays over a look's picture; none for most. */
export function headLight(id: number, scale: number): MovieAnimation | undefined {
  const name = headLooks.row(id)?.effect;
  if (!name) return undefined;
  const light = new MovieAnimation(name, ATLAS, LAST_FRAME, true);
  light.interval = FRAME_MS;
  light.scale = scale;
  light.mouseEnabled = false;
  return light;
}
