import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine } from '../EquipLine';
import { type Gate, withFunction } from '../gates';
import { ItemPosition as P } from '../ItemPosition';

const { ITEMPOSITION_YUANSHENEQUIP1_RARE1: FIRST, ITEMPOSITION_YUANSHENEQUIP1_SPE: CORE } = P;
/** Three rare places, six normal ones, and the core. */
const SIZE = 10;

/** The spirits in play, each known by the place of its core. */
export const spirits = ([
  [F.YUANSHENEQUIP, 'Nguyên Thần Pháp Thánh'], [F.YUANSHENEQUIP2, 'Nguyên Thần Đạo Tôn'], [F.YUANSHENEQUIP3, 'Nguyên Thần Võ Thánh'],
  [F.YUANSHENEQUIP4, 'Nguyên Thần Tuyệt Kiếm'], [F.YUANSHENEQUIP5, 'Nguyên Thần Linh Cung'],
] as const).map(([fun, name], i) => ({ id: CORE + SIZE * i, fun, name, type: 7 }));

/** A range of places, for each of the six spirits. */
const everySpirit = (first: number, last: number): number[] => [0, 10, 20, 30, 40, 50].flatMap((step) => [first + step, last + step]);

const withSpirit = withFunction(({ page }) => spirits[page].fun);
const inPlay: Gate = (_gear, { page }) => (page < 0 ? 'Vị trí này chưa mở khoá' : undefined);

const PER_RANK = 10;
/** A core becomes the next one only with a spirit that has grown as far, and not while its owner is one. */
const YuanShenTexts = { early: 'Cần Trang Bị đạt Bậc %1', isOut: 'Không thể Dung Hợp trong thời gian Biến Thân' } as const;

export const line = {
  name: 'Nguyên Thần',
  promises: StringTable.posTipsGrowth + StringTable.posTipsGetWay,
  lowest: 2001,
  first: FIRST,
  last: P.ITEMPOSITION_YUANSHENEQUIP6_SPE,
  fn: F.YUANSHENEQUIP,
  sum: ['row'],
  pages: {
    last: CORE + SIZE * (spirits.length - 1),
    size: SIZE,
    gate: withSpirit,
    unseen: withSpirit,
    names: spirits.map(({ name }) => name.replace('Nguyên Thần ', '')),
    titles: spirits.map(({ name }) => name),
  },
  gate: inPlay, isHiddenWhileClosed: true, isKept: true,
  // Six pieces are a set, all nine another one.
  sets: spirits.flatMap(({ id }) => [
    { first: id - SIZE + 1, last: id - 1, need: 6, bonus: 1 as const, counts: 1 },
    { first: id - SIZE + 1, last: id - 1, bonus: 2 as const, counts: 2 },
  ]),
  // The special piece of each, its core, is told by its rank.
  better: (position) => ((position - FIRST) % SIZE === SIZE - 1 ? 'rank' : 'power'),
  up: {
    part: 'isSpeYuanShen', from: 0, early: '',
    gate: ({ equipposition = 0, rank = 0 }, { spirits: own }) =>
      own?.isOut
        ? YuanShenTexts.isOut
        : (own?.degree(equipposition) ?? 0) < PER_RANK * rank
          ? StringUtils.format(YuanShenTexts.early, PER_RANK * rank)
          : undefined,
  },
  parts: {
    isRareYuanShen: everySpirit(FIRST, P.ITEMPOSITION_YUANSHENEQUIP1_RARE3),
    isNormalYuanShen: everySpirit(P.ITEMPOSITION_YUANSHENEQUIP1_NORMAL1, P.ITEMPOSITION_YUANSHENEQUIP1_NORMAL6),
    isSpeYuanShen: everySpirit(CORE, CORE),
  },
} as const satisfies EquipLine;
