/*
 * Gives every item that raises looks its ways, by merging the item tables for their ids and
 * sorting those into three groups. The values are dropped, so the two saddle items can be added
 * with a plain 0.
 */
import { mountPellets } from '#modules/ride/mounts';
import { umbrellaPellets } from '#modules/huaxing/umbrella';
import { beastItems } from '../beasts';
import { swordItems } from '../swords';
import { rows as beasts } from './itemtype.beasts';
import { mountItems, rows as mounts } from './itemtype.mounts';
import { saddleItems } from './itemtype.saddles';
import { rows as skins } from './itemtype.skins';
import { rows as swords } from './itemtype.swords';
import { rows as umbrella, umbrellaItem } from './itemtype.umbrella';
import type { Rows } from './Tables';

/**
 * Hunts is the fallback for ids in neither list below.
 */
const [hunts, wolves, bosses] = ['500|501|2', '500', '501|2'];
/**
 * Checked before ofBosses, so an id in both lists would go to wolves. Being listed makes no row:
 * the id must also be among the merged keys.
 */
const commonOnes: readonly number[] = [mountItems.own, mountItems.step, saddleItems.forge, umbrellaItem, beastItems.skill, ...swordItems.soul, swordItems.skill];
const ofBosses: readonly number[] = [mountItems.star, ...mountPellets, saddleItems.grade, ...umbrellaPellets, beastItems.token, beastItems.star];

/** Where to get what looks are raised with: from wolves, from bosses, or from both. */
export const rows: Rows = Object.fromEntries(Object.keys({ ...skins, ...mounts, ...beasts, ...swords, ...umbrella, [saddleItems.forge]: 0, [saddleItems.grade]: 0 }).map(Number)
  .map((id) => [id, { id, linktype: commonOnes.includes(id) ? wolves : ofBosses.includes(id) ? bosses : hunts }]));
