/*
 * Lays out a row for each spirit at each level, and adds a last one under `TOGETHER`.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { type moonSpirits, SPIRITS, TOGETHER, TOP_SPIRIT } from '#game/items/lines/isMoZunEquip';
import { materialOf } from '../gearLines';
import type { RowFor, Rows } from './Tables';

/**
 * Indexed by spirit minus one: a spirit beyond the end of this list would get no attribute.
 */
const gives = [A.PROPERTY_ATK, A.PROPERTY_PHYDEF, A.PROPERTY_LIFE, A.PROPERTY_ATK, A.PROPERTY_LIFE];
const stone = materialOf('isMoZunEquip', 1);

/** The moon spirits of the demon lord's gear, and what five at their top bring together. */
export const rows: Rows<RowFor<typeof moonSpirits>> = Object.fromEntries([
  ...Array.from({ length: SPIRITS * TOP_SPIRIT }, (_, i) => {
    // If TOP_SPIRIT were 10, i = 13 would be spirit 2 at level 4, with id 204.
    const [spirit, level] = [1 + Math.floor(i / TOP_SPIRIT), 1 + (i % TOP_SPIRIT)];
    const attrtype = gives[spirit - 1];
    // Life counts tenfold: spirit 3 at level 2 gives 200 * 3 * 2 * 10 = 12000 life and costs 6
    // stones.
    return { id: 100 * spirit + level, attrtype, attr: 200 * spirit * level * (attrtype === A.PROPERTY_LIFE ? 10 : 1), needitem: stone, neednum: spirit * level };
  }),
  { id: TOGETHER, attrtype: A.PROPERTY_ATK, attr: 5000 },
].map((row) => [row.id, row]));
