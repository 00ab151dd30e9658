import { numbers } from '#game/data/numbers';
import { PropertyEnum } from '#game/data/PropertyEnum';
import type { Gain } from '#game/data/gains';
import type { BloodSuckingBeast } from '#game/data/published';
import { maybeNum, num, table, text } from '#game/data/table';
import { bloodBeasts } from '#game/looks/bloodBeasts';

// What sponsors buy, for the client and for the local server.

/** Under this activity the server tells which gifts were bought, and the last day. */
export const SPONSORS = numbers.giftPacks.activity + 20;
/** Takes a tag of the day; the answer tells which were taken, and since when their gifts are bought. */
export const TagAction = numbers.giftPacks.action + 1;

const [GIFT, TAG, CARD] = [1, 2, 3];
const all = table('allchargegift', { id: num, type: num, name: text, items: text, price: maybeNum, giftid: maybeNum });
export type Gift = ReturnType<typeof all.rows>[number];
export const gifts = (): Gift[] => all.rows().filter(({ type }) => type === GIFT);
/** They come every day to who has bought what they ask for. */
export const tags = (): Gift[] => all.rows().filter(({ type }) => type === TAG);
/** Privilege cards for good, by their kind from 1: for who had them for a time. */
export const cards = (): Gift[] => all.rows().filter(({ type }) => type === CARD);
export const isSold = ({ price, giftid, items }: Gift): boolean => Boolean(price && giftid && items);

/** The gifts that a tag asks for, by their places from 1; the last one carries it. */
export const gatesOf = (tag: number): readonly number[] => (tag === 1 ? [1, 2, 4] : [1, 2, 4, 5]);
/** Gifts and levels at the end of their rows are seen only once the first two are there. */
export const HIDDEN = 2;

export const TOP = 6;

const [FROM_MONSTER, FROM_PLAYER] = [500, 750];

/** What the beast gives: all that it has ever drunk, and its level. */
export function gainsOf({ lev, allMonsterTimes, allPlayerTimes }: Pick<BloodSuckingBeast, 'lev' | 'allMonsterTimes' | 'allPlayerTimes'>): Gain[] {
  const { crit = 0, frozen = 0, blood = 0 } = bloodBeasts.row(lev) ?? {};
  const all: Gain[] = [
    [PropertyEnum.PROPERTY_LIFE, FROM_MONSTER * allMonsterTimes],
    [PropertyEnum.PROPERTY_ATK, FROM_PLAYER * allPlayerTimes],
    [PropertyEnum.PROPERTY_PHYDEF, FROM_PLAYER * allPlayerTimes],
    [PropertyEnum.ROLE_PROPERTY_CRIT, crit], [PropertyEnum.ROLE_PROPERTY_FROZEN, frozen], [PropertyEnum.ROLE_PROPERTY_BLOODSUCKING, blood],
  ];
  return all.filter(([, value]) => value);
}

/** What the advert speaks of: 1 a full pack, 2 the way to level 500, 3 the beast; 0 nothing new. */
export function advertFor({ lifePart, level, isFull, drops }: { lifePart: number; level: number; isFull: boolean; drops: number }): number {
  if (lifePart > 0 && lifePart < 0.2) return 3;
  if (level >= 450 && level <= 500) return 2;
  return isFull && drops >= 10 ? 1 : 0;
}
