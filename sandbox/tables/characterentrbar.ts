import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { Rows } from './Tables';

/** The lines of gear that share a tab of the character panel, by the number of the first. */
const bars: Readonly<Record<number, readonly number[]>> = {
  1: [F.PROFILE_BASE, F.PROFILE_LEVEL, F.VALDOREQUIP, F.GODWEAPONEQUIP, F.ZODIACEQUIP, F.OVERLORDEQUIP, F.JINSHENEQUIP, F.JINSHENEQUIP1, F.JINSHENEQUIP2, F.JINSHENEQUIP3],
  101: [F.HOLYBEASTEQUIP, F.YUANSHENEQUIP],
  201: [F.ICESNOWEQUIP, F.FIREEQUIP, F.THUNDEREQUIP],
  301: [F.SHENQIEQUIP, F.MOQIEQUIP, F.MOWUEQUIP, F.MOZUNEQUIP],
};

export const rows: Rows<{ id: number; param: number }> = Object.fromEntries(
  Object.entries(bars).flatMap(([first, functions]) => functions.map((param, i) => [Number(first) + i, { id: Number(first) + i, param }])),
);
