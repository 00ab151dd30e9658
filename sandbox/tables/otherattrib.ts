/*
 * Joins three runs of attribute rows into one table keyed by id. The runs must not overlap, since
 * a later row with the same id would replace the earlier one.
 */
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { otherGains } from '#game/items/lineTables';
import { bodhiDefence, bodhiGains, ringGains } from './magiceffecttype.rings';
import type { RowFor, Rows } from './Tables';

/**
 * Values grow evenly: a worth of 500 over four rows gives 500, 1000, 1500 and 2000.
 */
const gains = (first: number, most: number, attribtype1: number, worth: number): RowFor<typeof otherGains>[] =>
  Array.from({ length: most }, (_, i) => ({ id: first + i, attribtype1, attribvalue1: worth * (i + 1) }));

/** Attributes that skills add, by their `power`. */
export const rows: Rows<RowFor<typeof otherGains>> = Object.fromEntries([...gains(ringGains.star, 4, A.PROPERTY_ATK, 500), ...gains(ringGains.cast, 2, A.PROPERTY_LIFE, 8000), ...gains(bodhiGains, 6, A.PROPERTY_PHYDEF, bodhiDefence)].map((row) => [row.id, row]));
