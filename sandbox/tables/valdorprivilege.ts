import type { privileges } from '#game/items/activationTables';
import { ItemPosition } from '#game/items/ItemPosition';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { bodyMaterial } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

const levels = 4;

/** The kinds of the twelve places of the body. */
export const bodyKinds = Array.from({ length: 12 }, (_, i) => 201 + i);

/** The awakening of body gear, four levels for each place: 10 x kind + level. */
export const rows: Rows<RowFor<typeof privileges>> = Object.fromEntries(
  Array.from({ length: bodyKinds.length * levels }, (_, i) => {
    const place = Math.floor(i / levels);
    const level = 1 + (i % levels);
    const id = 10 * bodyKinds[place] + level;
    return [id, {
      id, needitem: bodyMaterial + place, neednum: 5 * level, equipposition: ItemPosition.ITEMPOSITION_WRISTBANDS + place,
      attrtype: PropertyEnum.PROPERTY_ATK, attrvalue: 100 * level, attrtype2: PropertyEnum.PROPERTY_LIFE, attrvalue2: 1000 * level, param1: 500 * level,
    }];
  }),
);
