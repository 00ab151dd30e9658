import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { maybeNum, num, table } from '#game/data/table';
import type { EquipLine } from '../EquipLine';
import { isFilled } from '../gates';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';

/** What the activation of a place asks for: something in the pack, and something that it takes. */
export const wraithPlaces = table('wraithsequipactivate', {
  id: num,
  needhaveitem: maybeNum,
  needhavenum: maybeNum,
  needexpenditem: maybeNum,
  needexpendnum: maybeNum,
});

const RingWraithsEquipStringTable = {
  OPEN_ARR: ['Kích Hoạt', 'Dung Hợp'],
  needsGear: 'Cần trang bị đúng Trang Bị',
  activated: 'Đã kích hoạt',
} as const;

const places = { first: P.ITEMPOSITION_RINGWRAITHSEQUIP_BEGIN, last: P.ITEMPOSITION_RINGWRAITHSEQUIP_END };
/** The first four stand open; the fifth asks for all of them, each further one for that before it. */
const FREE = 4;
function inTurn(gear: Gear, position: number): string | undefined {
  const fifth = places.first + FREE;
  if (position < fifth) return undefined;
  const first = position === fifth ? places.first : position - 1;
  return isFilled(gear, { first, last: position - 1 }) ? undefined : 'Hãy lấp đầy các vị trí phía trước';
}
/** The seventh belongs to no set. */
const inSet = { first: places.first, last: places.last - 1 };

/** Why a place cannot be activated, whatever it costs. */
export function activateRefusal(position: number, gear: Gear): string | undefined {
  if (gear.worn(position) || gear.isActivated?.(position)) return RingWraithsEquipStringTable.activated;
  return inTurn(gear, position) ?? (wraithPlaces.row(position) ? undefined : 'Vị trí này chưa mở');
}

export const line = {
  name: 'Giới Linh',
  lowest: 4001,
  ...places,
  fn: F.RINGWRAITHSEQUIP,
  risesByPlace: true,
  sum: ['allPercent', 'row'],
  opened: 'ringWraithsLock',
  empty: RingWraithsEquipStringTable.needsGear,
  isHiddenWhileClosed: true,
  isKept: true,
  gate: (gear, { position, isWearing }) =>
    inTurn(gear, position) ?? (isWearing && !gear.worn(position) && !gear.isActivated?.(position) ? 'Hãy kích hoạt vị trí này trước' : undefined),
  sets: [{ ...inSet, need: 3, counts: 1 }, { ...inSet, bonus: 2, counts: 2 }],
} as const satisfies EquipLine;
