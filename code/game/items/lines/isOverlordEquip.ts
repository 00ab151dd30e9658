/*
 * Describes a line of gear whose places fall into three groups: ordinary, rare and special. Stars
 * of a place are read from param1 and choose rows of overlordStars, while goodPlaces counts worn
 * pieces towards three skills, two by rank and one by stars. Filling the ordinary and rare places
 * opens the special ones, and the same range decides when the later two skills are seen. The gate
 * compares positions, so special places must be numbered after the others.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import { StringTable } from '#game/data/StringTable';
import { maybeNum, num, table } from '#game/data/table';
import type { SkillRow } from '#game/fight/skills';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { StringUtils } from '#game/utils/StringUtils';
import type { EquipLine, LineSkill } from '../EquipLine';
import { afterPlaces, isFilled } from '../gates';
import type { Gear } from '../growthSteps';
import { ItemPosition as P } from '../ItemPosition';
import { goodPlaces, placesNamed } from '../skillCounts';

/** Stars of the places, by 1000 x place + star. */
export const overlordStars = table('lordequipuplev', {
  id: num, needitem1: maybeNum, neednum1: maybeNum, needitem2: maybeNum, neednum2: maybeNum, atk: maybeNum, def: maybeNum, life: maybeNum, attrnum: maybeNum,
});

export const OverLordStringTable = {
  nothingToCompose: 'Hiện chưa có Trang Bị nào có thể Ghép',
  nothingChosen: 'Chọn Trang Bị để Tăng Sao',
  atTopStar: 'Trang Bị Này Đã Được Tăng Lên Max Sao',
  batiTip: 'Khi đạt Điểm Bá Thể nhất định, bạn sẽ miễn nhiễm bị BOSS trong Thế Giới Đại Hoang làm choáng.',
  /** Grades of the pieces, by rank. */
  Name: [
    '',
    'Đồng',
    'Bạc',
    'Vàng',
    'Bạch Kim',
    'Kim Cương',
    'Tinh Diệu',
    'Vương Giả',
    'Bá Vương',
    'Bá Vương Chí Thánh',
    'Bá Vương Vô Song',
    'Bá Vương Phi Phàm',
    'Bá Vương Tuyệt Thế',
    'Bá Vương VInh Diệu',
    'Bá Vương Truyền Kỳ',
    'Bá Vương Valdor',
    'Bá Vương Diệt Trụ',
    'Bá Vương Vũ Thế',
    'Bá Vương Hoàng Diệu',
    'Bá Vương Huyền Tông',
    'Bá Vương Địa Thánh',
    'Bá Vương Thiên Cực',
  ],
  starsToActivate: "<font color='%2'>Trang bị đủ 16 món Trang Bị và đạt %1 Sao để kích hoạt (%3/%4)</font>",
  starsToRaise: "<font color='%2'>Trang bị 16 món Trang Bị và đạt %1 Sao để tăng cấp (%3/%4)</font>",
  rare: [
    "<font color='%2'>Trang bị đủ %1 món Trang Bị Hiếm phẩm chất Đồng để kích hoạt (%3/%4)</font>",
    "<font color='%2'>Trang bị %1 món Trang Bị Hiếm phẩm chất %3 để tăng cấp (%4/%5)</font>",
  ],
  special: [
    "<font color='%2'>Trang bị đủ %1 món Tr.Bị Đặc Biệt phẩm chất Vàng để kích hoạt (%3/%4)</font>",
    "<font color='%2'>Trang bị %1 món Tr.Bị Đặc Biệt phẩm chất %3 để tăng cấp (%4/%5)</font>",
  ],
} as const;
const { format } = StringUtils;
const { Name, rare: rareTexts, special: specialTexts } = OverLordStringTable;

const places = { first: P.ITEMPOSITION_LORDEQUIPB, last: P.ITEMPOSITION_LORDEQUIPE };
const rare = { first: P.ITEMPOSITION_LORDEQUIP_PUTONG_END + 1, last: P.ITEMPOSITION_PUTONGEND };
const special = { first: P.ITEMPOSITION_LORDSPECIALEQUIPB, last: P.ITEMPOSITION_LORDSPECIALEQUIPE };
/**
 * Joins the ordinary places and the rare ones, which begin right after them. Special places are
 * left out, since they wait for this range to be filled.
 */
const others = { first: places.first, last: P.ITEMPOSITION_PUTONGEND };

/** Its first level comes with pieces of a rank, each further one with the next rank. */
const ofRank = (type: number, group: typeof rare | typeof special, first: number, [opens, raises]: readonly [string, string]): LineSkill => {
  // With first 3, level 1 asks for rank 3 and level 2 for rank 4. A row without a level counts as
  // level 1.
  const rankOf = ({ level = 1 }: Partial<SkillRow>): number => first + level - 1;
  return {
    type, isGranted: true,
    counts: goodPlaces(group, (gear, position, next) => (gear.worn(position)?.rank ?? 0) >= rankOf(next)),
    // The opening text has its grade written in: Đồng is Name[1] and Vàng is Name[3], so they must
    // agree with the first rank given to ofRank. The raising text takes the grade as %3, which
    // moves the two counts on to %4 and %5.
    asks: (next, { have, of }, colour) => (next.level === 1 ? format(opens, of, colour, have, of) : format(raises, of, colour, Name[rankOf(next)], have, of)),
  };
};

/**
 * Skill types are consecutive from here, and the skills of the line pick them by index: 0 for
 * rare, 1 for special, 2 for stars.
 */
const first = numbers.divineWeapons.other + 10;
/** Of rare pieces, of special ones, and of the stars of all. */
export const overlordSkills = [first, first + 1, first + 2] as const;

/** The special places open once all others are filled. */
const whole = afterPlaces(others, 'Trang bị đủ 12 món Bá Vương để mở');
/** With them come the skills of special pieces and of stars. */
const isSeen = (gear: Gear): boolean => isFilled(gear, others);

export const line = {
  name: 'Bá Vương',
  empty: OverLordStringTable.nothingChosen,
  lowest: 4001,
  ...places,
  fn: F.OVERLORDEQUIP,
  sum: ['overlordBody', 'row'],
  isKnownFromStart: true,
  store: { position: P.ITEMPOSITION_BAWANGPACK, size: 100, full: StringTable.SYS_NOTICE_BAWANGPACKAGE_NOT_ENOUGH, told: 'bawangcangku', asksPack: true },
  // Ordinary and rare places get undefined at once and so are never closed by this gate.
  gate: (gear, place) => (place.position >= special.first ? whole(gear, place) : undefined), isHiddenWhileClosed: true,
  sets: [{ first: places.first, last: P.ITEMPOSITION_LORDEQUIP_PUTONG_END }, rare, special],
  steps: {
    overlordStar: {
      level: 'param1',
      rows: overlordStars,
      // For a place numbered 200, star 3 reads row 200003; the thousands keep places apart as long
      // as stars stay below 1000.
      key: (position, star) => 1000 * position + star,
      gives: 'all',
      body: 'attrnum',
      act: Act.EquipForgeAction_LordEquipUpLev,
      ask: ['place'],
      top: OverLordStringTable.atTopStar,
    },
  },
  skills: {
    each: [
      ofRank(overlordSkills[0], rare, 1, rareTexts),
      { ...ofRank(overlordSkills[1], special, 3, specialTexts), isSeen },
      {
        type: overlordSkills[2], isGranted: true, isTold: true, isSeen,
        // Its row names the places, and the star that they need.
        counts(next, gear) {
          // Stars belong to the place, so a piece must be worn as well for them to count. Without
          // param0 the star needed is 0, and a worn piece is enough.
          const isGood = (_: Gear, position: number): boolean => gear.worn(position) !== undefined && gear.growth(position).param1 >= (next.param0 ?? 0);
          // The places depend on the row asked about, so the counter is built anew for each call
          // and run at once.
          return goodPlaces(placesNamed(next.needlevel), isGood)(next, gear);
        },
        asks: ({ level, param0 = 0 }, { have, of }, colour) =>
          format(level === 1 ? OverLordStringTable.starsToActivate : OverLordStringTable.starsToRaise, param0, colour, have, of),
      },
    ],
  },
  parts: { isNormalBawang: [others.first, others.last] },
} as const satisfies EquipLine;
