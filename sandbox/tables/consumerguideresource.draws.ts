/*
 * Defines a single way, keyed by the id that `chestShop` exports; its target function is stored as
 * a string.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

/** Leads to the chests of the machine. */
export const chestShop = numbers.wheels.other;

export const rows: Rows<RowFor<typeof sources>> = { [chestShop]: { id: chestShop, txt: 'Rương Hồng Mông', jointype: String(Fun.HONGMENGBOX), title: '', openday: '0' } };
