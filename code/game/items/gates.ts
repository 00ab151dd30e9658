import { realmName } from '#game/actors/actorTables';
import { functionTable } from '#game/mainscreen/functionTable';
import { StringUtils } from '#game/utils/StringUtils';
import type { Places } from './EquipLine';
import type { Gear } from './growthSteps';
import { ItemStringTable } from './ItemStringTable';
import { type ItemTypeRow, itemTypes, upLevels } from './itemTables';

/** A place of a line that may have to be opened first. */
export interface ClosedPlace {
  position: number;
  /** Counted from 0; a place that stands on every page, or on none, has -1. */
  page: number;
  /** The page's own places, and those of the page before; nothing before the first page. */
  own?: Places;
  before?: Places;
  /** What shall be worn there, else what is, else the first piece of its line. */
  piece: ItemTypeRow;
  /** The piece that stands for the place while it is empty. */
  first: ItemTypeRow;
  /** A piece shall be put on there now. */
  isWearing: boolean;
}

/** Why a place is not open yet to the owner of the gear, or nothing when it is. */
export type Gate = (gear: Gear, place: ClosedPlace) => string | undefined;

type ByPlace = number | ((place: ClosedPlace) => number);
const of = (value: ByPlace, place: ClosedPlace): number => (typeof value === 'function' ? value(place) : value);

const canRise = ({ id = 0 }: ItemTypeRow): boolean => upLevels.row(id) !== undefined;
/** What counts by rank alone: a better colour may still follow. */
export const hasNextRank = ({ id = 0 }: ItemTypeRow): boolean => itemTypes.row(id + 1) !== undefined;

/** Whether something is worn in every place, and all of it is good enough. */
export function isFilled(gear: Gear, { first, last }: Places, isEnough: (piece: ItemTypeRow) => boolean = () => true): boolean {
  for (let position = first; position <= last; position++) {
    const piece = gear.worn(position);
    if (!piece || !isEnough(piece)) return false;
  }
  return true;
}

/** Whether something is worn in every place, and none of it can become a better piece. */
export const isAtTop = (gear: Gear, places: Places, isBelowTop = canRise): boolean => isFilled(gear, places, (piece) => !isBelowTop(piece));

/** Every piece of the page before is at its top; `why` names that page, counted from 0. */
export const afterPage =
  (why: (before: number) => string, isBelowTop = canRise): Gate =>
  (gear, { before, page }) =>
    !before || isAtTop(gear, before, isBelowTop) ? undefined : why(page - 1);
/** Every piece of the page before has the last rank of its colour. */
export const afterRanksBefore = afterPage(() => 'Trang bị của trang trước chưa đạt cấp tối đa', hasNextRank);

/** Every place of the page before has a piece. */
export const afterFilledPage: Gate = (gear, { before }) => (!before || isFilled(gear, before) ? undefined : 'Hãy mặc đủ trang bị ở trang trước');

/** A page that has opened does not close again while something is worn there. */
export const staysOpen = (gate: Gate): Gate => (gear, place) => {
  const { first, last } = place.own ?? { first: 0, last: -1 };
  for (let position = first; position <= last; position++) if (gear.worn(position)) return undefined;
  return gate(gear, place);
};

/** All these places are filled. */
export const afterPlaces = (places: Places, why: string): Gate => (gear) => (isFilled(gear, places) ? undefined : why);

/** All these places are filled with pieces of a colour, or of better ones. */
export const afterColour = ({ first, last }: Places, colour: number, why: string): Gate => (gear) => {
  for (let position = first; position <= last; position++) if ((gear.worn(position)?.color ?? -1) < colour) return why;
  return undefined;
};

export const fromRealm = (least: ByPlace, why = 'Mở khi đạt Cảnh Giới %1'): Gate => ({ owner }, place) => {
  const realm = of(least, place);
  return owner.realm >= realm ? undefined : StringUtils.format(why, realmName(realm));
};

export const fromRebirth = (least: ByPlace): Gate => ({ owner }, place) => {
  const rebirth = of(least, place);
  return owner.rebirth >= rebirth ? undefined : StringUtils.format(ItemStringTable.WEAR_REFUSALS.rebirth, rebirth);
};

/** A function is open to who wears the gear. */
export const withFunction = (fun: ByPlace): Gate => ({ owner }, place) => {
  const id = of(fun, place);
  return owner.opens(id) ? undefined : functionTable.row(id)?.error || 'Tính năng này chưa mở';
};

/** Single places: each its own gate, all others none. */
export const only = (gates: Readonly<Record<number, Gate>>): Gate => (gear, place) => gates[place.position]?.(gear, place);
