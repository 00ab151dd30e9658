import { rows as beasts } from './itemtype.beasts';
import { rows as mounts } from './itemtype.mounts';
import { saddleItems } from './itemtype.saddles';
import { rows as skins } from './itemtype.skins';
import { rows as swords } from './itemtype.swords';
import { rows as umbrella } from './itemtype.umbrella';
import type { Rows } from './Tables';

/** Where to get what looks are raised with: from wolves and the dragon. */
export const rows: Rows = Object.fromEntries(Object.keys({ ...skins, ...mounts, ...beasts, ...swords, ...umbrella, [saddleItems.forge]: 0, [saddleItems.grade]: 0 }).map((id) => [id, { id: Number(id), linktype: '500|501|2' }]));
