/*
 * Defines two ways to obtain things, with ids counted up from `first`.
 */
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

const { other: first } = numbers.goodsTrials;
const ways = [['Trợ Lực', Fun.QUANMINZANZHU], ['Lục Địa Thần', Fun.GODISLAND]] as const;
/**
 * Names are matched to `ways` by position, so both lists must keep the same order.
 */
export const [bySponsoring, fromGods] = ways.map((_, i) => first + i);

export const rows: Rows<RowFor<typeof sources>> = Object.fromEntries(ways.map(([txt, fun], i) => [first + i, { id: first + i, txt, jointype: String(fun), title: '', openday: '0' }]));
