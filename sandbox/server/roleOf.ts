import { PlayerAttrib as Key } from '#game/player/PlayerAttrib';
import { roleRecord } from '#game/net/LoginRecords';
import type { SavedPlayer } from '../players/PlayerFile';

/** The attribute keys behind the numbers of the role record. */
const keys = {
  serverlife: Key.ATTRIB_LIFE,
  exp: Key.ATTRIB_EXP,
  level: Key.ATTRIB_LEV,
  money: Key.ATTRIB_MONEY,
  money2: Key.ATTRIB_MONEY2,
  baseemoney: Key.ATTRIB_EMONEY,
  emoney2: Key.ATTRIB_EMONEY2,
  moneySaved: Key.ATTRIB_MONEYSAVED,
  onLineTime: Key.ATTRIB_ONLINETIME,
  gangCon: Key.ATTRIB_JUNGONG,
  pkValue: Key.ATTRIB_PK_VALUE,
  nAnger: Key.ATTRIB_NANGER,
  boughtPackCells: Key.ATTRIB_PACKAGECOUNT,
  boughtStorageCells: Key.ATTRIB_STORAGECOUNT,
  reincarnat: Key.ATTRIB_REINCARNAT,
  vit: Key.ATTRIB_VIT,
  tongbao: Key.ATTRIB_TONGBAO,
  blackDiamond: Key.USERATTRIB_BLACKDIAMOND,
  qeloDY: Key.ATTRIB_PLATFORM,
} as const;

/** The role record that the login brings. */
export function roleOf(saved: SavedPlayer): ReturnType<typeof roleRecord.make> {
  const numbers = Object.fromEntries(Object.entries(keys).map(([name, key]) => [name, saved.attributes[key] ?? 0]));
  return roleRecord.make({
    ...numbers,
    id: saved.id,
    playerName: saved.name,
    profession: professionOf(saved),
    adult: 1,
    createDate: packedDate(new Date(saved.createdMs)),
  });
}

/** 11 for men, 22 for women: the last digit is the figure, the first the weapon that is carried bare. */
export const professionOf = ({ sex }: SavedPlayer): number => 11 * sex;

/** The portrait that a player has chosen, and its frame, as others see them. */
export function headOf({ features }: SavedPlayer): { headunreal: number; headframeunreal: number } {
  const { headunreal = 0, headframeunreal = 0 } = (features.looks ?? {}) as { headunreal?: number; headframeunreal?: number };
  return { headunreal, headframeunreal };
}

/** YYMMDDhhmm, in the server's zone. */
export function packedDate(date: Date): number {
  const at = new Date(date.getTime() + serverZoneMinutes * 60_000);
  return Number(at.toISOString().replace(/\D/g, '').slice(2, 12));
}

/** YYYYMMDDhhmmss, in the server's zone. */
export const longDate = (ms: number): number => Number(new Date(ms + serverZoneMinutes * 60_000).toISOString().replace(/\D/g, '').slice(0, 14));

/** The server stands in Hà Nội. */
export const serverZoneMinutes = 420;
