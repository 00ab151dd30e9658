import type { Standing } from '#game/channel/standing';
import { maybeText, num, table } from '#game/data/table';

/** What the Qelo platform gives its members: 100 x level + number. `param1`: "words|address" of a button. Each level's first row leads to recharging. */
export const qeloGifts = table('qeloplat', { id: num, desc: maybeText, items: maybeText, param1: maybeText });
export type QeloGift = NonNullable<ReturnType<typeof qeloGifts.row>>;

export const LEVELS = [1, 2, 3, 4] as const;
export const QeloAct = { query: 1, claim: 2 } as const;

export const levelOf = ({ id }: QeloGift): number => Math.floor(id / 100);
export const numberOf = ({ id }: QeloGift): number => id % 100;
/** Such a row has nothing of its own to give, and leads to where the level is earned. */
export const leadsToRecharge = ({ id }: QeloGift): boolean => id % 10 === 1;
export const isReached = (row: QeloGift, { member }: Pick<Standing, 'member'>): boolean => member >= levelOf(row);
