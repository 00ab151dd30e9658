import { conditionRows } from '#game/data/conditions';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, type RowOf, table } from '#game/data/table';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine } from '../EquipLine';
import { fromRebirth, type Gate } from '../gates';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';
import { JinShenEquipUtils } from '../JinShenEquipUtils';

/** Stars of the places, by 100 x place + star. */
export const bodyStars = table('deputybodyupstar', {
  id: num,
  needitem: maybeNum,
  neednum: maybeNum,
  unlockid: maybeNum,
  atk: maybeNum,
  def: maybeNum,
  life: maybeNum,
  maxstar: maybeNum,
});
/** The step of a body with which each place opens; 0 for those that are there from the start. */
export const bodyPlaces = table('deputybodyposbase', { id: num, openbydylev: maybeNum });

const { FUN_OPEN_LEVEL, USE_LEVEL_ARR } = JinShenEquipUtils;
const { ITEMPOSITION_DEPUTYBODYEQUIPB: FIRST, ITEMPOSITION_WRISTBANDS: OWN } = P;
const [SLOTS, FUSED, LEVELS] = [16, 12, 10];
/** From this step on a body wears gear of the next one's rank. */
const [NEXT_FROM, RANKS] = [6, 10];

const bodyAt = (position: number): number => Math.floor((position - FIRST) / SLOTS);
const bodyStep = (body: number, gear: Gear): number => Math.floor((gear.bodyLevel?.(body) ?? 0) / LEVELS);
/** The best rank of gear that a body can wear now. */
export const bestRank = (body: number, gear: Gear): number =>
  Math.min(USE_LEVEL_ARR.at(-1)!, USE_LEVEL_ARR[body] + (bodyStep(body, gear) >= NEXT_FROM ? RANKS : 0));

/** Which places of a body open next, and with which of its steps; the last one that is left opens without being told. */
export function opensNext(places: readonly number[], gear: Gear): { position: number; step: number }[] {
  const closed = places
    .map((position) => ({ position, step: bodyPlaces.row(position)?.openbydylev ?? 0 }))
    .filter(({ position, step }) => step > bodyStep(bodyAt(position), gear))
    .sort((a, b) => a.step - b.step);
  return closed.length > 1 ? closed.slice(0, 2) : [];
}

export const BodyTexts = {
  byStep: 'Mở theo Bậc %1',
  best: "Hiện tại có thể đeo tối đa trang bị bậc &nbsp;<font color='#6bff1b'>%1</font>&nbsp;",
  rank: 'Chỉ có thể Dung Hợp khi trang bị Trang Bị Bậc %1',
  limit: 'Mới có thể tăng Giới Hạn Dung Hợp',
} as const;

const withRebirth = fromRebirth(({ page }) => FUN_OPEN_LEVEL[page]);
const gate: Gate = (gear, { isWearing, piece, position }) => {
  const step = bodyPlaces.row(position)?.openbydylev ?? 0;
  const body = bodyAt(position);
  if (bodyStep(body, gear) < step) return StringUtils.format(BodyTexts.byStep, step);
  return isWearing && piece.equipposition !== position && (piece.rank ?? 0) > bestRank(body, gear)
    ? StringUtils.format(BodyTexts.best, bestRank(body, gear))
    : undefined;
};

/** Fusion asks for gear of one of four ranks, and for the last grades a condition. */
function starRefusal({ unlockid = 0 }: RowOf<typeof bodyStars>, position: number, gear: Gear): string | undefined {
  if (!USE_LEVEL_ARR.includes(gear.worn(position)?.rank ?? 0)) return StringUtils.format(BodyTexts.rank, USE_LEVEL_ARR[bodyAt(position)]);
  return unlockid && gear.meets && !gear.meets(unlockid) ? `${conditionRows.row(unlockid)?.desc ?? ''}${BodyTexts.limit}` : undefined;
}

const names = ['Thanh Long', 'Bạch Hổ', 'Chu Tước', 'Huyền Vũ'];

/** The four golden bodies: a twin of each piece on the player's own, and four pieces of their own. */
export const line = {
  name: 'Kim Thân',
  empty: StringTable.nothingChosen,
  lowest: 4001,
  first: FIRST,
  last: P.ITEMPOSITION_VITALEQUIPE,
  main: 'adadadlllladadla',
  fn: F.JINSHENEQUIP,
  sum: ['row', 'activation'],
  pages: { size: SLOTS, names, titles: names.map((name) => `${name} Kim Thân`), gate: withRebirth, unseen: withRebirth },
  gate,
  takes: (position) => { const slot = (position - FIRST) % SLOTS; return slot < FUSED ? OWN + slot : undefined; },
  up: { part: 'isBodyTwin', from: 0, early: '' },
  steps: {
    bodyStar: {
      level: 'param1',
      rows: bodyStars,
      key: (position, star) => (star ? 100 * position + star : 0),
      part: 'isBodyTwin',
      gives: 'all',
      isBare: true,
      growsEmpty: 'closed',
      top: 'Max Sao',
      gate: starRefusal,
    },
  },
  parts: { isBodyTwin: [0, 1, 2, 3].flatMap((body) => [FIRST + SLOTS * body, FIRST + SLOTS * body + FUSED - 1]) },
} as const satisfies EquipLine;
