import { maybeText, num, table } from '#game/data/table';

/** Layers of the realm land, by their number: the realm's level that opens each, and how that reads. */
export const realmLayers = table('jjbossshow', { id: num, needstar: num, desc1: maybeText });

/** The highest layer that a realm opens; 0 for none. */
export const highestLayer = (realm: number): number => realmLayers.rows().findLast(({ needstar }) => needstar <= realm)?.id ?? 0;
