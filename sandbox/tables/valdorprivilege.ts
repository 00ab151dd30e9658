import type { privileges } from '#game/items/activationTables';
import { ItemPosition } from '#game/items/ItemPosition';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { mainAttribute } from '#game/items/equipLines';
import { bodyMaterial } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

const levels = 4;
const shares: Readonly<Record<number, number>> = { [A.PROPERTY_ATK]: A.PROPERTY_ATK_PER, [A.PROPERTY_PHYDEF]: A.PROPERTY_PHYDEF_PER, [A.PROPERTY_LIFE]: A.PROPERTY_LIFE_PER };

/** The kinds of the twelve places of the body. */
export const bodyKinds = Array.from({ length: 12 }, (_, i) => 201 + i);

/** The awakening of body gear, four levels for each place: 10 x kind + level. */
export const rows: Rows<RowFor<typeof privileges>> = Object.fromEntries(
  Array.from({ length: bodyKinds.length * levels }, (_, i) => {
    const place = Math.floor(i / levels);
    const level = 1 + (i % levels);
    const id = 10 * bodyKinds[place] + level;
    const position = ItemPosition.ITEMPOSITION_WRISTBANDS + place;
    const own = mainAttribute(position);
    return [id, {
      id, needitem: bodyMaterial + place, neednum: 5 * level, equipposition: position,
      attrtype: shares[own], attrvalue: 10 * level, attrtype2: own, attrvalue2: (own === A.PROPERTY_LIFE ? 1000 : 100) * level, param1: 500 * level,
    }];
  }),
);
