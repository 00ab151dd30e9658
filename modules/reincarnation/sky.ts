import { num, table } from '#game/data/table';

/** Where the stars of a figure stand: 100 x figure + star. */
export const skyPlaces = table('reincarnatstarpos', { id: num, posx: num, posy: num });
