/*
 * Builds one row per rare beast, its stats growing with group, place and colour: group 2, place 1,
 * colour 3 gives 60 x 7 x 3 = 1260 attack.
 */
import { BEAST_LEVELS, panelModel, rareBeastItems, rareBeasts, shardOf } from '../rareBeasts';

/** Rare beasts: their figure is their own. */
export const rows = Object.fromEntries(rareBeasts.map(({ id, name, color, group, place }) => {
  const worth = 60 * (Math.min(group, 5) * 3 + place) * color;
  return [id, { id, name, color, title: '', monsterid: panelModel(id), maxlev: BEAST_LEVELS, atk: worth, def: worth, life: 10 * worth, debris: shardOf(id), debrisnum: 10, showitem: `${rareBeastItems.lesson}*${10 * color}` }];
}));
