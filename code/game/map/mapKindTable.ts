import { numbers } from '#game/data/numbers';
import { MapIdConst as M } from './MapIdConst';

/** A map, or the first and last of a range. */
type Span = number | readonly [first: number, last: number];

/** All maps of a group: their ids divided by 100 are the group's number. */
const group = (number: number): Span => [number * 100, number * 100 + 99];

const cities: Span[] = [M.TWO_MAP, M.MAINCITY_MAPID];
const wilderness: Span[] = [[M.MAPID_ACTIVITY_WILDERNESSBOSSB, M.MAPID_ACTIVITY_WILDERNESSBOSSE]];
const fieldBosses: Span[] = [[M.WILDBOSS_START, M.MAPID_ACTIVITY_WILDERNESSBOSSB - 1], [M.MAPID_ACTIVITY_WILDERNESSBOSSE + 1, M.WILDBOSS_END]];
const holyLands: Span[] = [
  [M.RIDE_SHENGDI_START, M.RIDE_SHENGDI_END],
  [M.WEAPON_SHENGDI_START, M.WEAPON_SHENGDI_END],
  [M.WING_SHENGDI_START, M.WING_SHENGDI_END],
  [M.FASHION_SHENGDI_START, M.FASHION_SHENGDI_END],
];
const trials: Span[] = [
  [M.TRIALHALL_YUANBAOSTART1, M.TRIALHALL_YUANBAOEND1],
  [M.TRIALHALL_YUANBAOSTART2, M.TRIALHALL_YUANBAOEND2],
  [M.TRIALHALL_YUSTART, M.TRIALHALL_YUEND],
  [M.TRIALHALL_ZUANSHISTART1, M.TRIALHALL_ZUANSHIEND1],
  [M.TRIALHALL_ZUANSHISTART2, M.TRIALHALL_ZUANSHIEND2],
  [M.TRIALHALL_EXPSTART, M.TRIALHALL_EXPEND],
];
const dragons: Span[] = [
  [M.FS_DRAGON_START, M.FS_DAAGON_END],
  [M.DZ_DRAGON_START, M.DZ_DAAGON_END],
  [M.DL_DRAGON_START, M.DL_DAAGON_END],
  [M.JS_DRAGON_START, M.JS_DAAGON_END],
  [M.GJ_DRAGON_START, M.GJ_DAAGON_END],
  [M.QK_DRAGON_START, M.QK_DAAGON_END],
];
const commonSeasons: Span[] = [
  [M.FOURSEASON_BAIHU_START, M.FOURSEASON_BAIHU_END],
  [M.FOURSEASON_QINGLONG_START, M.FOURSEASON_QINGLONG_END],
  [M.FOURSEASON_ZHUQUE_START, M.FOURSEASON_ZHUQUE_END],
  [M.FOURSEASON_XUANWU_START, M.FOURSEASON_XUANWU_END],
];
const specialSeasons: Span[] = [[M.FOURSEASON_SPECIAL_START, M.FOURSEASON_SPECIAL_END]];
const bloodSeasons: Span[] = [[M.FOURSEASON_BLOOD_STRAT, M.FOURSEASON_BLOOD_END]];
const realmBosses: Span[] = [[M.REALMBOSS_START, M.REALMBOSS_END]];
const valdor: Span[] = [[M.VALDBOSS_START, M.VALDBOSS_END]];
const rareBosses: Span[] = [[M.RAREBOSSSTART, M.RAREBOSSEND], [M.ABILITIESBOSS_START, M.ABILITIESBOSS_END]];
const kerun: Span[] = [[M.KERUNBOSSMAP_START, M.KERUNBOSSMAP_END]];
const beastHall: Span[] = [[M.SHENGSHOUDIANBOSS, M.SHENGSHOUDIANBOSS3]];
const weaponBosses: Span[] = [[M.WEAPONBOSS_START, M.WEAPONBOSS_END]];
const dragonSlaying: Span[] = [[M.SLAYTHEDRAGON_START, M.SLAYTHEDRAGON_END]];
const ancestorBeasts: Span[] = [[M.SHOUSHIBOSS_START, M.SHOUSHIBOSS_END]];
const volcano: Span[] = [M.HYSBOSS_MAPID];
const dragonPalace: Span[] = [group(M.DRAGONPALACEMAP)];
const dunmere: Span[] = [[M.DUNMERE_ONE, M.DUNMERE_THREE]];

// Kinds whose maps nothing else names.
const immortalTree: Span[] = [[47001, 47099]];
const immortalWar: Span[] = [[47101, 47199]];
const calamityCanyon: Span[] = [[47201, 47299]];
const legendaryLords: Span[] = [[47301, 47399]];
const returningRuins: Span[] = [[47401, 47499]];
const swordArmour: Span[] = [[47601, 47699]];
const godIsland: Span[] = [[47501, 47599]];
const mountainSeaGods: Span[] = [[48001, 48099]];
const mountainSeaRegions: Span[] = [[48101, 48199]];
const mountainSea: Span[] = [[48000, 48999]];
const continentTower: Span[] = [[49001, 49099]];
const teamTower: Span[] = [[49101, 49199]];
const deityRoad: Span[] = [[49201, 49299]];
const bossChallenge: Span[] = [[49301, 49399]];
const demonGodChallenge: Span[] = [[49401, 49499]];
const stageDungeon: Span[] = [[49501, 49599]];
const bodhiTrial: Span[] = [[49601, 49699]];
const temples: Span[] = [[49701, 49799]];
const skyGorge: Span[] = [[49801, 49899]];
const rebirthBosses: Span[] = [[numbers.additions.map, numbers.additions.map + 9]];
const imperialCity: Span[] = [9309];
const serverCamps: Span[] = [9310];
const divinity: Span[] = [9314];
const moxiu: Span[] = [9407];

const bosses: Span[] = [
  ...fieldBosses, ...wilderness, ...holyLands, ...valdor, ...rareBosses, ...realmBosses, ...kerun, ...swordArmour, ...beastHall, ...weaponBosses,
  ...dragonSlaying, ...ancestorBeasts, ...commonSeasons, ...specialSeasons, ...bloodSeasons, ...dragonPalace, ...immortalTree, ...immortalWar,
  ...calamityCanyon, ...legendaryLords, ...returningRuins, ...godIsland, ...mountainSeaRegions, ...dragons, ...rebirthBosses,
  [M.HYSBOSS_MAPID, M.DLZJBOSS_MAPID], [M.SQUAREGENERAL_START, M.SQUAREGENERAL_END], [M.SQUARESENIOR_START, M.SQUARESENIOR_END],
  [M.DEMONBOSS_START, M.DEMONBOSS_END], [M.MOXIUBOSS_START, M.MOXIUBOSS_END], group(M.DRAGONCAVE_MAP), group(M.XIANMENGBOSSMAP),
  M.YUANBAOBOSS, M.ZHANMENGBOSS_MAP, M.LONGSHENTEMPLE_MAPID, M.SHENGXIAOBOSS, M.ABILITIESBOSS, M.RECHARGE_BOSS, M.WODLRBOSS_MAP,
];

/** Every kind of map the game tells apart, with its maps. The kinds are the names of the map logic's questions. */
const spans = {
  isMainCity: [M.MAINCITY_MAPID],
  isCity: cities,

  isTrialhallMap: trials,
  isUpLevBossMap: holyLands,
  isFightBossMap: bosses,
  isWildBossMap: fieldBosses,
  isDaHuangBossMap: wilderness,
  isValdBossMap: valdor,
  isArtifactBossMap: rareBosses,
  isRealmBossMap: realmBosses,
  isKRBossMap: kerun,
  isSwordArmorBossMap: swordArmour,
  isshengshoudian: beastHall,
  isInWeaponBossMap: weaponBosses,
  isInSlayTheDragonMap: dragonSlaying,
  isShoushiBoss: ancestorBeasts,
  isVolcanoBossMap: volcano,
  isZhanMengBossMap: [M.ZHANMENGBOSS_MAP, group(M.XIANMENGBOSSMAP)],
  isWorldBossMap: [M.WODLRBOSS_MAP],
  isAbilitiesBossMap: [M.ABILITIESBOSS],
  isLongShenTempleMap: [M.LONGSHENTEMPLE_MAPID],
  isDragonPalaceBossMap: dragonPalace,
  isDragonMap: dragons,
  isFourseasonComBossMap: commonSeasons,
  isFourseasonSpeBossMap: specialSeasons,
  isFourseasonBloodBossMap: bloodSeasons,
  /** Shared between servers: who is there when they close for the night is taken out. */
  closesAtNight: [...commonSeasons, ...specialSeasons, ...bloodSeasons, ...volcano, M.LONGSHENTEMPLE_MAPID, M.ABILITIESBOSS],
  isImmortalTreeFightMap: immortalTree,
  isXianZhanBossMap: immortalWar,
  isTianJieCanyonMap: calamityCanyon,
  isLegendaryLordBossMap: legendaryLords,
  isJJguixuBossMap: returningRuins,
  isGodIslandWildMap: godIsland,

  isInshanhai: mountainSea,
  isInShanHaiGodMap: mountainSeaGods,
  isShanHaiLingJieMap: mountainSeaRegions,

  isShenJTower: continentTower,
  isInTongTianTaiMap: teamTower,
  isDaHuangTowerFengShenMap: deityRoad,
  isShengjieChallengeMap: bossChallenge,
  isMoShenChallengeMap: demonGodChallenge,
  isInFaBaoDuplicateMap: stageDungeon,
  isPuTiTrailMap: bodhiTrial,
  isExpMap: [M.EXPDUPLICATE, [M.TRIALHALL_EXPSTART, M.TRIALHALL_EXPEND]],
  isYuanShenMap: temples,
  isSkyGrogeMap: skyGorge,

  isTarnholtMap: [M.TARNHOLT],
  isinCampWarfareMap: [M.CAMPWARFARE_MAP],
  isinCrossServerCampMap: serverCamps,
  isHuangChengMap: imperialCity,
  isAttackCityMap: [M.ATTACKCITY_MAPID],
  isAbattoirMap: [M.ABATTOIR_MAP],
  isOpenbaoMap: [M.OPENBAO_MAP],
  isFactionVieMap: [M.FACTIONVIE_ONE, M.FACTIONVIE_TWO],
  isinDunmereMap: dunmere,
  isinHePingJingYingMap: [[M.HEPINGJINGYING_ONE, M.HEPINGJINGYING_THREE]],
  isDivinityMap: divinity,
  /** Nobody walks there. */
  isMoxiuMap: moxiu,

  /** Fights go on there while the role runs. */
  isNeedAotuFightMap: [...trials, M.EXPDUPLICATE, M.ATTACKCITY_MAPID, ...stageDungeon, ...bodhiTrial, ...deityRoad],
  /** The trial view shows there. */
  isSpecialMapidShow: [...trials, M.EXPDUPLICATE, ...bodhiTrial],
  /** Two meet there to fight: whatever their PK modes say. */
  isDuelMap: [M.SINGLE_CROSSBATTLE_MAP, M.WESTERNHEAVEN_MAP, M.TEMPORALMINE_MAP],
  /** Nobody may be hidden there. */
  isShowAllMap: [M.SINGLE_CROSSBATTLE_MAP, M.WESTERNHEAVEN_MAP, M.TEMPORALMINE_MAP, M.MLZD_MAPID, M.CROSSSERVER3V3, M.KINGSGLORY],
  /** Who is still there when the time is over has won. */
  timeOverSuccussMap: [M.ATTACKCITY_MAPID, M.REALMDUJIEMAP],

  /** The paid helper fights there. */
  isHelperMap: [
    ...godIsland, ...swordArmour, ...returningRuins, ...realmBosses, ...rareBosses, ...holyLands, ...kerun, ...valdor, ...wilderness, M.WODLRBOSS_MAP,
    ...beastHall, ...fieldBosses, ...cities,
  ],

  /** Opened for a player or a group, and closed again. The villas of the flying swords count as well. */
  isDuplicate: [
    M.TROVEPAPER_MAPID, M.FLYSWORD_MAP1, M.FLYSWORD_MAP2, M.SINGLE_CROSSBATTLE_MAP, M.WESTERNHEAVEN_MAP, M.TEMPORALMINE_MAP, M.YUANBAOBOSS, M.ZHANMENGBOSS_MAP, M.LONGSHENTEMPLE_MAPID, M.MLZD_MAPID,
    M.TARNHOLT, ...dunmere, M.CAMPWARFARE_MAP, M.SHENGXIAOBOSS, M.ABILITIESBOSS, M.EXPDUPLICATE, M.CROSSSERVER3V3, M.ABATTOIR_MAP, M.WODLRBOSS_MAP, M.OPENBAO_MAP, M.FACTIONVIE_ONE, M.FACTIONVIE_TWO, M.RECHARGE_BOSS,
    group(M.DRAGONPALACEMAP), group(M.DRAGONCAVE_MAP), group(M.XIANMENGBOSSMAP), M.ATTACKCITY_MAPID, M.XIAOHEIWU, M.REALMDUJIEMAP,
    ...holyLands, ...wilderness, ...weaponBosses, [M.SQUAREGENERAL_START, M.SQUAREGENERAL_END], [M.SQUARESENIOR_START, M.SQUARESENIOR_END],
    [M.DEMONBOSS_START, M.DEMONBOSS_END], [M.MOXIUBOSS_START, M.MOXIUBOSS_END], [M.HYSBOSS_MAPID, M.DLZJBOSS_MAPID], ...rareBosses, ...kerun,
    ...dragonSlaying, ...bloodSeasons, ...mountainSeaGods, ...trials, ...calamityCanyon, ...ancestorBeasts, ...immortalWar, ...beastHall,
    ...demonGodChallenge, ...immortalTree, ...swordArmour, ...realmBosses, ...valdor, ...bossChallenge, ...deityRoad, ...teamTower,
    ...stageDungeon, ...bodhiTrial,
  ],
} satisfies Record<string, readonly Span[]>;

/** The inner maps of the blood bosses. */
export const innerBloodMaps: readonly Span[] = [
  [M.BLOODBH_START, M.BLOODBH_END],
  [M.BLOODQL_START, M.BLOODQL_END],
  [M.BLOODZQ_START, M.BLOODZQ_END],
  [M.BLOODXW_START, M.BLOODXW_END],
];

export type MapKind = keyof typeof spans;

export const mapKinds: Readonly<Record<MapKind, readonly Span[]>> = spans;

export function isIn(maps: readonly Span[], id: number): boolean {
  for (const span of maps) {
    if (typeof span === 'number' ? span === id : id >= span[0] && id <= span[1]) return true;
  }
  return false;
}
