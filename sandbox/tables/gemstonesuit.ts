import { PropertyEnum as A } from '#game/data/PropertyEnum';
import type { Rows } from './Tables';

/** Rewards for the gems of a page, in three tiers. */
export const rows: Rows = Object.fromEntries([1, 2, 3].map((id) => [id, {
  id,
  msuitlev1: 1, mnum1: 6, fsuitlev1: 36 * id, suitattrtype1: A.PROPERTY_ATK, suitattrnum1: 500 * id,
  msuitlev2: 1, mnum2: 12, fsuitlev2: 100 * id, suitattrtype2: A.PROPERTY_LIFE, suitattrnum2: 12_000 * id,
  msuitlev3: 3, mnum3: 12, fsuitlev3: 200 * id, suitattrtype3: A.PROPERTY_ATK, suitattrnum3: 2000 * id,
}]));
