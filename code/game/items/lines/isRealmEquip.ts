import { listOf } from '#engine/counts';
import { realms } from '#game/actors/actorTables';
import type { Gain } from '#game/data/gains';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { PropertyEnum as A } from '#game/data/PropertyEnum';
import { StringTable } from '#game/data/StringTable';
import { skills, type SkillRow } from '#game/fight/skills';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import { realmAwakenings } from '../activationTables';
import type { EquipLine, Places } from '../EquipLine';
import { fromRealm, type Gate } from '../gates';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';
import { ItemStringTable } from '../ItemStringTable';
import { type ItemTypeRow, itemTypes, upLevels } from '../itemTables';
import { goodPlaces } from '../skillCounts';

const { ITEMPOSITION_REALMEQUIPB1: FIRST, ITEMPOSITION_CURREALMEQUIPE: LAST } = P;
const [SIZE, BEASTS] = [12, 2];
const PAGES = Math.ceil((LAST - FIRST + 1) / SIZE);

/** The level with which a realm begins. */
function beginOf(realm: number): number {
  for (let level = 1; ; level++) {
    const row = realms.row(level);
    if (!row || (row.realm ?? 0) >= realm) return row ? level : Infinity;
  }
}

/** The level with which a page opens, counted from 0: the first is there from the start, the second with the third realm. */
export const realmLevelOf = (page: number): number => (page < 1 ? 0 : beginOf(page + 2));

/** Some places of a page wait for the middle stage of its realm, some for the late one. */
const stages: Readonly<Record<number, number>> = { 4: 1, 7: 1, 8: 1, 10: 1, 5: 2, 9: 2, 11: 2 };
export const stagedPlaces: readonly number[] = listOf(LAST - FIRST + 1 - SIZE, (i) => FIRST + SIZE + i).filter((position) => stages[(position - FIRST) % SIZE]);
const fromStage = fromRealm(({ page, position }) => (page > 0 ? realmLevelOf(page) + (stages[(position - FIRST) % SIZE] ?? 0) : 0));
/** Pieces may ask for more. */
const asPieceSays = fromRealm(({ piece }) => piece.realm ?? 0, ItemStringTable.WEAR_REFUSALS.realm);
const gate: Gate = (gear, place) => fromStage(gear, place) ?? asPieceSays(gear, place);

const GILDED = 5;
const notGilded = 'Chỉ Khi Mặc Trang Bị Mạ Vàng Trở Lên Mới Được Tăng Cường';
/** Why the page that raises pieces does not open, by the first place of those in view: one of them must be gilded. */
export const raiseRefusal = (gear: Gear, first: number): string | undefined =>
  listOf(SIZE, (i) => first + i).some((position) => (gear.worn(position)?.color ?? 0) >= GILDED)
    ? undefined
    : notGilded;

/** A piece does not become one that its owner could not wear. */
const upRefusal = ({ id = 0, equipposition: position = 0 }: ItemTypeRow, gear: Gear): string | undefined => {
  const next: ItemTypeRow = itemTypes.row(upLevels.row(id)?.targetequip ?? 0) ?? {};
  const closed = raiseRefusal(gear, position - ((position - FIRST) % SIZE));
  if (closed) return closed;
  const { reqlevel = 0 } = next;
  if (gear.owner.level < reqlevel) return StringUtils.format(ItemStringTable.WEAR_REFUSALS.level, reqlevel);
  return asPieceSays(gear, { position, page: -1, piece: next, first: next, isWearing: true });
};

/** Two spirit beasts stand with each page from the second on. */
const beastsOf = (page: number): Places | undefined =>
  page > 0 ? { first: P.ITEMPOSITION_LINGSHOUEQUIPB + BEASTS * (page - 1), last: P.ITEMPOSITION_LINGSHOUEQUIPB + BEASTS * page - 1 } : undefined;

const SKILL = 5551;
/** So many good pieces light the first pages; all others take every one. */
const needed = [6, 8, 10];

/** The skill of a page, counted from 0. */
export const realmSkill = (page: number): SkillRow | undefined => skills.row(1000 * SKILL + page + 1);

/** How many pieces of a page are as good as its skill asks, and how many it takes. */
export function realmPieces(page: number, gear: Gear): { have: number; of: number } {
  const { needitemtype: least = 0 } = realmSkill(page) ?? {};
  const places = { first: FIRST + SIZE * page, last: FIRST + SIZE * (page + 1) - 1 };
  return goodPlaces(places, (_gear, position) => least > 0 && (gear.worn(position)?.id ?? 0) % 100_000 >= least, () => needed[page] ?? SIZE)({}, gear);
}

/** How many pages shine: one lights up after the other. */
export function litPages(gear: Gear): number {
  for (let page = 0; ; page++) {
    const { have, of } = realmPieces(page, gear);
    if (!realmSkill(page) || have < of) return page;
  }
}

/** What the last page that shines gives, from the second on. */
function shine(gear: Gear): Gain[] {
  for (let page = Math.min(PAGES, gear.realmMagic ?? litPages(gear)) - 1; page > 0; page--) {
    const row = realmSkill(page);
    if (!row) continue;
    const { needitemcount = 0, param0 = 0, param1 = 0, param2 = 0 } = row;
    const gains: Gain[] = [
      [A.ROLE_PROPERTY_CRIT, needitemcount],
      [A.ROLE_PROPERTY_HEAVYBLOW, param0],
      [A.ROLE_PROPERTY_SACRED, param1],
      [A.ROLE_PROPERTY_ARMORBREAK, param2],
    ];
    return gains.flatMap(([type, value]): Gain[] => (value > 0 ? [[type, value % 10_000]] : []));
  }
  return [];
}

export const line = {
  name: 'Cảnh Giới',
  empty: StringTable.nothingChosen,
  lowest: 2000,
  first: P.ITEMPOSITION_REALMEQUIPB,
  last: P.ITEMPOSITION_REALMEQUIPE,
  fn: F.REALMEQUIP,
  sum: ['realmMain'],
  isKnownFromStart: true,
  pages: {
    first: FIRST,
    last: LAST,
    size: SIZE,
    beside: beastsOf,
    unseen: fromRealm(({ page }) => (page < 1 ? 0 : beginOf(page + 1))),
    gate: fromRealm(({ page }) => realmLevelOf(page)),
    names: ['Đấu Sư', 'Đại Đấu Sư', 'Đấu Linh', 'Đấu Vương', 'Đấu Hoàng'],
  },
  gate, also: shine, up: { colour: GILDED, early: notGilded, bar: upRefusal },
  steps: {
    realmAwakening: {
      level: 'param1',
      rows: realmAwakenings,
      key: (position, level) => (level === 1 ? position : 0),
      gives: 'main',
      share: 'addbaseper',
      act: Act.EquipForgeAction_RealmEquipAwaken,
      ask: ['place'],
      isInPiece: true,
      isOnce: true,
      top: StringTable.placeAwakenedToTop,
    },
  },
} as const satisfies EquipLine;
/** The status of whoever wears pages that shine; its level tells how many. */
export const SHINES = 773;
