import { BEAST_LEVELS, rareBeastItems, rareBeasts, shardOf } from '../rareBeasts';

/** Rare beasts: their figure is their own, their size that of a common monster. */
export const rows = Object.fromEntries(rareBeasts.map(({ id, name, color, group, place }) => {
  const worth = 60 * (Math.min(group, 5) * 3 + place) * color;
  return [id, { id, name, color, title: '', monsterid: 20_001, maxlev: BEAST_LEVELS, atk: worth, def: worth, life: 10 * worth, debris: shardOf(id), debrisnum: 10, showitem: `${rareBeastItems.lesson}*${10 * color}` }];
}));
