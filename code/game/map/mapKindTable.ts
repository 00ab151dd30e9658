import { duplicates } from '#game/dungeon/dungeonTables';
import type { FeatureName } from '#game/module/ScreenName';
import * as features from './featureMaps';
import { bossMaps, dungeonMaps, group, isIn, type MapForm, type MapTraits, type Span } from './mapForm';
import { MapIdConst as M } from './MapIdConst';
import { villaMaps } from './mapTables';

const cities: Span[] = [M.TWO_MAP, M.MAINCITY_MAPID];
/** Trials for silver, jade, diamonds and experience. */
const trials: Span[] = [
  [M.TRIALHALL_YUANBAOSTART1, M.TRIALHALL_YUANBAOEND1],
  [M.TRIALHALL_YUANBAOSTART2, M.TRIALHALL_YUANBAOEND2],
  [M.TRIALHALL_YUSTART, M.TRIALHALL_YUEND],
  [M.TRIALHALL_ZUANSHISTART1, M.TRIALHALL_ZUANSHIEND1],
  [M.TRIALHALL_ZUANSHISTART2, M.TRIALHALL_ZUANSHIEND2],
  [M.TRIALHALL_EXPSTART, M.TRIALHALL_EXPEND],
];
const commonSeasons: Span[] = [
  [M.FOURSEASON_BAIHU_START, M.FOURSEASON_BAIHU_END],
  [M.FOURSEASON_QINGLONG_START, M.FOURSEASON_QINGLONG_END],
  [M.FOURSEASON_ZHUQUE_START, M.FOURSEASON_ZHUQUE_END],
  [M.FOURSEASON_XUANWU_START, M.FOURSEASON_XUANWU_END],
];

/**
 * Maps that belong to no feature of this client: the world's own, and those that only servers have. All others are told by
 * their feature, in its `maps.ts`. The names are the map logic's questions.
 */
const common = {
  isMainCity: { maps: [M.MAINCITY_MAPID] },
  isCity: { maps: cities, isHelperMap: true },
  /** The mountain sea with all that lies in it. */
  isInshanhai: { maps: [[48_000, 48_999]] },
  /** Nobody walks there. */
  isMoxiuMap: { maps: [9407] },

  isTrialhallMap: { maps: trials, isDuplicate: true, isNeedAotuFightMap: true, isSpecialMapidShow: true },
  isExpMap: { maps: [M.EXPDUPLICATE, [M.TRIALHALL_EXPSTART, M.TRIALHALL_EXPEND]], isDuplicate: true, isNeedAotuFightMap: true, isSpecialMapidShow: true },
  isSoloMap: dungeonMaps([M.TROVEPAPER_MAPID, M.XIAOHEIWU, M.EXPDUPLICATE]),
  isMoShenChallengeMap: dungeonMaps([[49_401, 49_499]]),
  isSkyGrogeMap: { maps: [[49_801, 49_899]] },

  isTarnholtMap: dungeonMaps([M.TARNHOLT], { isWarMap: true, camps: { 6: 1, 7: 2 } }),
  isinDunmereMap: dungeonMaps([[M.DUNMERE_ONE, M.DUNMERE_THREE]]),
  isinHePingJingYingMap: { maps: [[M.HEPINGJINGYING_ONE, M.HEPINGJINGYING_THREE]] },
  isinCrossServerCampMap: { maps: [9310], isWarMap: true },
  isHuangChengMap: { maps: [9309] },
  isKingsMap: { maps: [M.KINGSGLORY], isShowAllMap: true, isWarMap: true },
  isMlzdMap: dungeonMaps([M.MLZD_MAPID], { isShowAllMap: true, isWarMap: true }),

  isInWeaponBossMap: bossMaps([[M.WEAPONBOSS_START, M.WEAPONBOSS_END]], { isDuplicate: true }),
  isInSlayTheDragonMap: bossMaps([[M.SLAYTHEDRAGON_START, M.SLAYTHEDRAGON_END]], { isDuplicate: true }),
  isShoushiBoss: bossMaps([[M.SHOUSHIBOSS_START, M.SHOUSHIBOSS_END]], { isDuplicate: true }),
  isVolcanoBossMap: bossMaps([M.HYSBOSS_MAPID], { closesAtNight: true }),
  isAbilitiesBossMap: bossMaps([M.ABILITIESBOSS], { isDuplicate: true, closesAtNight: true }),
  isLongShenTempleMap: bossMaps([M.LONGSHENTEMPLE_MAPID], { isDuplicate: true, closesAtNight: true }),
  isDragonPalaceBossMap: bossMaps([group(M.DRAGONPALACEMAP)], { isDuplicate: true }),
  isFourseasonComBossMap: bossMaps(commonSeasons, { closesAtNight: true }),
  isFourseasonSpeBossMap: bossMaps([[M.FOURSEASON_SPECIAL_START, M.FOURSEASON_SPECIAL_END]], { closesAtNight: true }),
  isFourseasonBloodBossMap: bossMaps([[M.FOURSEASON_BLOOD_STRAT, M.FOURSEASON_BLOOD_END]], { isDuplicate: true, closesAtNight: true }),
  isImmortalTreeFightMap: bossMaps([[47_001, 47_099]], { isDuplicate: true }),
  isXianZhanBossMap: bossMaps([[47_101, 47_199]], { isDuplicate: true }),
  isTianJieCanyonMap: bossMaps([[47_201, 47_299]], { isDuplicate: true }),
  isJJguixuBossMap: bossMaps([[47_401, 47_499]], { isHelperMap: true }),
  isOtherBossMap: bossMaps([
    [M.HYSBOSS_MAPID, M.DLZJBOSS_MAPID], [M.SQUAREGENERAL_START, M.SQUAREGENERAL_END], [M.SQUARESENIOR_START, M.SQUARESENIOR_END],
    [M.DEMONBOSS_START, M.DEMONBOSS_END], [M.MOXIUBOSS_START, M.MOXIUBOSS_END], group(M.DRAGONCAVE_MAP), M.YUANBAOBOSS, M.SHENGXIAOBOSS,
  ], { isDuplicate: true }),
} satisfies Record<string, MapForm>;

/** The inner maps of the blood bosses. */
export const innerBloodMaps: readonly Span[] = [
  [M.BLOODBH_START, M.BLOODBH_END],
  [M.BLOODQL_START, M.BLOODQL_END],
  [M.BLOODZQ_START, M.BLOODZQ_END],
  [M.BLOODXW_START, M.BLOODXW_END],
];

type Features = typeof features;
type OfFeatures = { [Feature in keyof Features]: keyof Features[Feature] }[keyof Features];

/** What a map may be, by the names of the map logic's questions. */
export type MapKind = keyof typeof common | OfFeatures;

export const mapKinds = Object.assign({}, common, ...Object.values(features)) as Readonly<Record<MapKind, MapForm>>;
const forms = Object.values<MapForm>(mapKinds);
/** Asked for every blow and every figure. */
const formsByMap = new Map<number, readonly MapForm[]>();
function formsOn(map: number): readonly MapForm[] {
  let found = formsByMap.get(map);
  if (!found) formsByMap.set(map, (found = forms.filter(({ maps }) => isIn(maps, map))));
  return found;
}

export const isKind = (kind: MapKind, map: number): boolean => isIn(mapKinds[kind].maps, map);

/** Where nobody has to say that only copies are there: maps of dungeons, by the table's rows. */
const ofDungeons = new WeakMap<object, ReadonlySet<number>>();
function isDungeonMap(map: number): boolean {
  const rows = duplicates.rows();
  let maps = ofDungeons.get(rows);
  if (!maps) ofDungeons.set(rows, (maps = new Set(rows.map(({ mapid }) => mapid))));
  return maps.has(map);
}

/** Whether something follows from being on a map. */
export function hasTrait(trait: keyof MapTraits, map: number): boolean {
  if (formsOn(map).some((form) => form[trait])) return true;
  if (trait === 'isDuplicate') return isDungeonMap(map) || villaMaps.rows().some((row) => row.map === map);
  return trait === 'isCopyMap' && isDungeonMap(map);
}

/** The features that show something on a map: its own, and the one that has the way out and the usual panels. */
export function featuresOn(map: number): FeatureName[] {
  const own = Object.entries<Readonly<Record<string, MapForm>>>(features)
    .filter(([, kinds]) => Object.values(kinds).some(({ maps }) => isIn(maps, map)))
    .map(([name]) => name as keyof Features);
  return own.length || hasTrait('isDuplicate', map) ? ['common', ...own] : [];
}

/** The PK mode that holds on a map, whatever players have chosen. */
export const pkModeOn = (map: number): number | undefined => formsOn(map).find(({ pk }) => pk)?.pk;

/** Whose own ground a map has at a node, by what its walk grid says there; 0 for nobody's. */
export const campAt = (map: number, ground: number | undefined): number => formsOn(map).find(({ camps }) => camps)?.camps?.[ground ?? 0] ?? 0;
