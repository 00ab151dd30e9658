import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import type { Rows } from './Tables';

/** The way to more KNB. */
export const rows: Rows = { 8: { id: 8, jointype: String(Fun.YUANBAOMONEY), openday: '' } };
