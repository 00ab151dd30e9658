import { roleRecord } from '#game/net/LoginRecords';
import type { SavedPlayer } from '../players/PlayerFile';

/** The attribute keys behind the numbers of the role record. */
const keys = {
  serverlife: 1,
  exp: 5,
  level: 6,
  money: 7,
  money2: 8,
  baseemoney: 9,
  emoney2: 10,
  moneySaved: 11,
  onLineTime: 16,
  gangCon: 18,
  pkValue: 21,
  nAnger: 27,
  boughtPackCells: 29,
  boughtStorageCells: 30,
  reincarnat: 39,
  vit: 40,
  tongbao: 41,
  blackDiamond: 45,
} as const;

/** The role record that the login brings. */
export function roleOf(saved: SavedPlayer): ReturnType<typeof roleRecord.make> {
  const numbers = Object.fromEntries(Object.entries(keys).map(([name, key]) => [name, saved.attributes[key] ?? 0]));
  return roleRecord.make({ ...numbers, id: saved.id, playerName: saved.name, profession: professionOf(saved), adult: 1, createDate: packedDate(new Date(saved.createdMs)) });
}

/** 11 for men, 22 for women: the last digit is the figure, the first the weapon that is carried bare. */
export const professionOf = ({ sex }: SavedPlayer): number => 11 * sex;

/** YYMMDDhhmm, in the server's zone. */
export function packedDate(date: Date): number {
  const at = new Date(date.getTime() + serverZoneMinutes * 60_000);
  return Number(at.toISOString().replace(/\D/g, '').slice(2, 12));
}

/** The server stands in Hà Nội. */
export const serverZoneMinutes = 420;
