import { firstSwordLook, firstSwordModel, flySwords } from '../swords';

/** Swords that somebody flies on: looks that no page of looks lists. */
export const rows = Object.fromEntries(flySwords.map(([name, type], i) => [firstSwordLook + i, {
  id: firstSwordLook + i, name, type, rid3d: firstSwordModel + i, mountaction: 'fly', rotationx: 20, rotationy: 60, scaleui: 0.9, heightui: -60,
}]));
