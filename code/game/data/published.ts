import type { EName } from '#core/EName';
import { listOf } from '#engine/counts';
import { ModuleEvent } from '#game/ModuleEvent';
import type { BaseAttribute } from './BaseAttribute';
import { numbers } from './numbers';

/** A value that one feature keeps up to date for all others. */
interface Published<T> {
  start(): T;
  /** The kinds of unlock conditions that read it. */
  kinds?: readonly number[];
  /** Notifications that carry each new value. Whoever hears one finds it stored already: features set the value, and raise none of these themselves. */
  raises?: readonly EName[];
}

type Rules<T> = Omit<Published<T>, 'start'>;

const number = (rules: Rules<number> = {}): Published<number> => ({ start: () => 0, ...rules });
const flag = (rules: Rules<boolean> = {}): Published<boolean> => ({ start: () => false, ...rules });
const word = (rules: Rules<string> = {}): Published<string> => ({ start: () => '', ...rules });
const list = <T>(rules: Rules<T[]> = {}): Published<T[]> => ({ start: () => [], ...rules });
const map = <T>(rules: Rules<Record<number, T>> = {}): Published<Record<number, T>> => ({ start: () => ({}), ...rules });
const maybe = <T>(rules: Rules<T | undefined> = {}): Published<T | undefined> => ({ start: () => undefined, ...rules });

const counts = (length: number, rules: Rules<number[]> = {}): Published<number[]> => ({ start: () => listOf(length, () => 0), ...rules });

export interface BeastInfo {
  id: number;
  isActive: boolean;
  /** Learned skill levels, 0 to 5. */
  skilllev: number;
  /** Its type row: shards that activate it, and the shard item. */
  oConfig: { debrisnum: number; debris: number };
}

interface TreasureInfo {
  level: number;
  star: number;
  step: number;
  skillTypeArr?: number[];
}

export interface LookGrade {
  /** The player has it: divine ones must be won first. */
  isActivite?: boolean;
  star: number;
  fightPower: number;
  /** Common and god pellets eaten. */
  pelletArr: number[];
}

/** A transformation look that the player owns. */
export interface OwnedLook {
  /** The look itself: 100 x part + number; 1 mount, 2 weapon, 3 wing, 4 clothes. */
  type?: number;
  star: number;
  /** 1 for the one shown. */
  isVision?: number;
  // Levels of its veins.
  lingmai1?: number;
  lingmai2?: number;
  lingmai3?: number;
  lingmai4?: number;
}

/** The beast that the sponsors raise, and how often it has drunk. */
export interface BloodSuckingBeast {
  lev: number;
  todayMonsterTimes: number;
  todayPlayerTimes: number;
  allMonsterTimes: number;
  allPlayerTimes: number;
}

export interface GoldenBodies {
  qLevel: number;
  bLevel: number;
  zLevel: number;
  xLevel: number;
  qPellelt: number;
  bPellelt: number;
  zPellelt: number;
  xPellelt: number;
}

interface BossOwner {
  mapId: number;
  monsterType: number;
  playerId: number;
  playerName: string;
}

/** What others see of a friend. */
interface Friend {
  name?: string;
  level?: number;
  /** 1 while the friend plays. */
  online?: number;
  sex?: number;
  headunreal?: number;
  headframeunreal?: number;
}

export interface GuildMember {
  id: number;
  name: string;
  /** 1 while the member plays. */
  online: number;
  /** 1 the leader. */
  post: number;
  hasTeam: number;
  level: number;
  fightPower: number;
  realm: number;
  profession: number;
  headunreal: number;
  headframeunreal: number;
}

interface RealmDemand {
  /** What is left of it: it shrinks by the day, and with each player who has met it. */
  share: number;
  /** The figure at which the player has handed the task in. */
  claimedAt: number;
}

interface Powered {
  fightPower: number;
}

/**
 * What features tell one another through the common logic: one row a value. Each is a member of the common logic;
 * setting it raises what its row names. A new value starts empty, never undefined, unless its row says so.
 */
export const published = {
  // ---- Realm, rebirth, privileges
  /** Also read as `moxiuLev`. */
  realmlevel: number({ kinds: [6], raises: [ModuleEvent.player_moxiulevel_change, ModuleEvent.realmchange] }),
  /** Which of the realm's tasks were handed in, a bit each. */
  moxiuMask: maybe<number>(),
  realmTaskIsCompelete: flag(),
  /** Cultivation: what rebirths are paid with. */
  realmXiuWie: number({ raises: [ModuleEvent.onReincarnationXiuWei] }),
  realmMedecine: number(),
  /** The realm tasks' demands on combat power, by condition. */
  realmDemands: map<RealmDemand>({ kinds: [11] }),
  /** Stars; ten make a rebirth level. */
  reincarnationLevel: number({ kinds: [5, 31], raises: [ModuleEvent.onReincarnationLevUp] }),
  reincarnationShowItem: list<number>(),
  todayXiuwei: number({ kinds: [20] }),
  zsXiuWeiByAct: number({ kinds: [27] }),
  /** What the player has reached in each subject of the competition, by its theme. */
  competitionScores: map<number>({ kinds: [numbers.competition.other] }),
  gmlev: number({ kinds: [19], raises: [ModuleEvent.gmLevChange] }),
  viplev: number(),
  huoyuePoint: number({ kinds: [21] }),
  huoyueTaskInfo: maybe<object>(),
  huoyueBoxIndex: maybe<number | string>(),
  valdPrivilege: list<number>(),
  opBossPrivilege: { start: () => [false, false, false], raises: [ModuleEvent.ysBossPrivilegeChange] } as Published<boolean[]>,
  shengDianPrivilegeIDs: { start: () => [4011, 4021, 4031, 4032, 4033, 4034, 4035] } as Published<number[]>,
  godPrivilege: list<number>(),
  legendaryPrivilege1: flag(),
  autoShengShouDianPrivilege: flag(),

  // ---- Money
  /** Gained KNB fly into the purse: from the first red packets on that have become KNB. */
  isShowFlyYuanBao: flag(),
  totalrecharge: number(),
  totalrecharge_only: number(),
  isPreRechargeOpen: flag(),
  ybRedPacketUseCount: number(),
  /** When the bonus of red packets ends, in milliseconds. */
  ybRedPacketEndTime: number(),
  /** What a sponsor gives to all are red packets too: some can be had. */
  bossRedPacketBubble: flag({ raises: [ModuleEvent.bossredpacketactbubble] }),
  jinLingYinYuanBao: number(),
  jinYuDingYinDing: number(),

  // ---- Rare beasts, treasures, titles, looks
  kerunInfo: map<BeastInfo>({ kinds: [4, 8], raises: [ModuleEvent.kerunInfo] }),
  kerunPower: number({ kinds: [8], raises: [ModuleEvent.kerunPower] }),
  kerunPelletNum: number({ raises: [ModuleEvent.kerunPellet] }),
  isCoreKrActBuyOut: flag(),
  fabaoInfo: map<TreasureInfo>({ kinds: [16] }),
  fabaoCsTypeInfoArr: map<{ getClipIsActive(index: number): boolean }>(),
  fabaoPelletNum: number(),
  fabaoSkillLev: map<number>(),
  fabaoAttackCD: number(),
  fabaoNormalSkillBuyNum: number({ kinds: [30] }),
  fabaoAllAttr: maybe<Powered>({ kinds: [11, 18] }),
  tittleMap: map<{ star: number }>({ kinds: [25], raises: [ModuleEvent.updateCommonTitle] }),
  waiGuanHxInfo: map<OwnedLook>({ kinds: [26], raises: [ModuleEvent.hxupdainfo] }),
  /** By kind - 1: mount, weapon, wing, fashion, divine weapon, divine mount. */
  waiGuanUpInfo: list<LookGrade>({ kinds: [3, 11, 18], raises: [ModuleEvent.WaiGuanUpdate] }),
  waiguanEquipInfo: list<{ equip: Powered; godEquip: Powered }>({ kinds: [11, 18] }),
  waiGuanEquipPosInfo: map<{ startPos: number; endPos: number }>(),
  waiguanComPellet: list<number>(),
  waiguanGodPellet: list<number>(),
  /** What each owned look gives, by look id. */
  hXAttributeInfo: map<BaseAttribute>({ kinds: [11] }),
  /** The same of each owned mount, by its number. */
  rideSkins: map<BaseAttribute>(),
  /** How many pellets of each type mounts and the umbrella have eaten. */
  lookPellets: map<number>(),
  hxskill: map<number>(),
  headUnreal: number(),
  headFrameUnreal: number(),
  headBubbleUnreal: number(),
  rid3dInfo: map<{ color: number }>(),
  godrideInfo: map<{ step: number; star?: number }>({ kinds: [26] }),
  moshenInfo: map<{ attStep?: Powered; attStar?: Powered }>(),
  /** Learned skills of each group, a bit each. */
  demonSoulSkills: map<number>(),
  /** What a heart method adds to maximum life, in 1/10000. */
  xinFaLifePre: number(),
  moshenQiYueAttr: maybe<{ moshenskill: Powered }>(),
  EquipXueMai: map<{ page: number; pinzhi: number; oConfig: { raretype?: number } }>(),
  hasGetSingleMask: list<number>(),

  // ---- Things
  /** What letters hold that nobody has taken yet, by its type. */
  inLetters: map<number>(),

  // ---- Equipment lines
  attributeMap: map<BaseAttribute>(),
  touxianInfo: maybe<{ degree: number }>({ kinds: [12], raises: [ModuleEvent.touxianInfo] }),
  taskProInfo: map<{ comnum: number; todaynum: number }>({ kinds: [32] }),
  jinShenInfo: maybe<GoldenBodies>({ kinds: [13] }),
  yuanshenInfo: map<{ degree: number }>({ kinds: [24], raises: [ModuleEvent.yuanshenInfo] }),
  dragonRingType: map<{ star: number; castLev: number }>({ kinds: [14, 23], raises: [ModuleEvent.dragonRingInfo] }),
  realmEquipAttr: maybe<Powered>({ kinds: [18] }),
  /** How many pages of realm gear the server lets shine. */
  realmEquipMagic: number(),
  ValdorEquipFightPower: number({ kinds: [18] }),
  heavenVLEquipSkill: map<number>(),
  godEquipInfo: map<{ level: number }>(),
  GodEquipPosition: list<number>(),
  turnLev: number(),
  equipSynTimes: map<number>({ kinds: [39] }),
  overlordBatiValue: number(),
  bawangBadge: number(),
  blessLev: number(),
  minikerunEquipPill: counts(3),
  minikerunPageOpen: list<boolean>(),
  miniKerunEquipDownInfo: map<unknown>(),
  fengShenEquipPill: counts(4),
  zodiacBlessLev: map<number>(),
  snakeEquipSkillLev: counts(2),
  snakeEquipPill: number(),
  snakeEquipPageOpen: list<boolean>(),
  snakeSkillValue: number(),
  legendPillPellet: map<number>(),
  skyPelletCount: number(),
  throughPelletCount: number(),
  usePelletItemTypeId: number(),
  specialUseItem: list<number>(),
  /** 1 for a place whose timed piece is about to fall off. */
  downEquipPositionStatus: map<number>(),
  ringWraithsLock: { start: () => listOf(7, () => false) } as Published<boolean[]>,
  /** The day of the server on which each bodhi place opens, as long as it is closed; else 0. */
  bodhiPlaces: list<number>(),
  wukuLevel: number(),
  wuKuEquipDownInfo: map<unknown>(),
  swordLevel: number(),
  beltLevel: number(),
  /** By dream line, from 1: its token works today. */
  highYieldToken: list<boolean>({ raises: [ModuleEvent.shengjieChallenge_refreshHighYieldToken] }),
  bloodSuckingBeastInfo: maybe<BloodSuckingBeast>(),
  immortalTreeLev: number(),
  /** How many tribulations the player has survived. */
  thunderLev: number({ raises: [ModuleEvent.buffChangeMobile] }),
  /** The level of the strongest player of the server. */
  wordexplev: number({ raises: [ModuleEvent.wordexpchange] }),
  expjwery: flag(),
  bestexpjwery: flag(),
  istreecard1: flag(),
  istreecard2: flag(),
  istreecard3: flag(),

  // ---- The mountain-sea continent
  shanhaiProLevel: number({ kinds: [46] }),
  shanhaiprovalue: number(),
  shanhaiProBaseFightPower: number({ kinds: [44] }),
  shanhaiProAttr: maybe<BaseAttribute>({ kinds: [44] }),
  // Percentages on the power there.
  shanhaiProPre: number({ kinds: [44] }),
  shanhaiZengFuPre: number({ kinds: [44] }),
  shanhaiZhuanPre: number({ kinds: [44] }),
  shanhaiTitleLevel: number(),
  shanhaiJukunStar: number(),
  shanhaiPillId: list<number>(),
  shanhaiPillUseNum: list<number>(),
  shanhaiZhanLingInfos: map<{ isOpen: boolean; mask: number }>(),
  shanHaiEquipMakeOver: list<number>(),
  shanhaigodChallengeTime: number(),
  shanhaigodLeftTime: number(),
  shanhailingjieLeftTimes: number(),
  isNeedShanhaiDupJump: flag(),

  // ---- Bosses
  /** When a boss comes back, YYYYMMDDhhmmss; 0 while it is alive. */
  killBossTime: map<number>(),
  ownerInfo: map<BossOwner>(),
  /** Who stands in the place of a boss's row, where that is another one. */
  grownBosses: map<number>(),
  bossaffiliation: word(),
  realmbossMaxMap: number({ raises: [ModuleEvent.comrealmbossmaxmap] }),
  artifactbossMaxMap: number({ raises: [ModuleEvent.comaffifactbossmaxmap] }),
  artifactbossnum: number(),
  artbosscanfightnum: number(),
  realmbossnum: number(),
  relmbosscanfightnum: number(),
  reamlsmallboss: list<number>(),
  realmbigboss: list<number>(),
  kerunBossCurLayer: number(),
  kerunBossTimes: number(),
  krBossInfo: list<number>(),
  valdBossCurLayer: number(),
  valdBossSurvivalCount: number(),
  valdBossFightCount: number(),
  swordArmorBoss_curLayer: number(),
  swordArmorBossInfo: list<number>(),
  swordArmorBossInfo_CurMap: list<number>(),
  swordArmorBossAliveNum: number(),
  swordArmorBossCanFightBossNum: number(),
  guixuboss: list<number>(),
  wildBossRecommend: maybe<{ id: number }>(),
  wildBossMapRecommend: maybe<{ id: number; name: string }>(),
  godIslandBossRecommend: maybe<{ id: number }>(),
  godIslandBossMapRecommend: maybe<{ id: number; name: string }>(),
  shenJTowerTili: number(),
  holyLandOpenIndex: number(),
  sjsdhasChallege: number({ kinds: [38] }),
  /** Fights that are left against bosses of whom one may fight so many; until it is told nobody is refused. */
  hysFightTimes: maybe<number>(),
  hasJyNum: number(),
  hpjyDropItem: number(),
  bountyTaskBosses: list<number>(),
  bossRewardTime: { start: () => ({ start: 0, end: 0 }) } as Published<{ start: number; end: number }>,
  divinityFlyLevel: number(),
  /** Which of the four seasons are on, and the effect of each over its islands. */
  fourSeasonIndex: list<boolean>(),
  fourseasonEffectId: map<number>(),

  // ---- The paid helper and the daily kill task
  helperRuning: flag(),
  helperEndTime: number(),
  helperInitState: flag(),
  isExpireHelper: { start: () => true } as Published<boolean>,
  vltask: flag(),
  vlTaskInfo: maybe<{ taskTotalTime: number; todayFinished: number; currTaskBossID: number }>(),
  isvlfly: flag({ raises: [ModuleEvent.isvlfly] }),
  chessboardtaskauto: flag(),

  /** Places in the order of work, each a boss family or -1, and the bosses of each family, best first. */
  helperBossMap: list<number>(),
  helperBossArr: map<number[]>(),

  // ---- Dungeons and arenas
  exptestPro: number(),
  sjslTimes: number(),
  sjsl_awardNumByType: map<number>(),
  limitStep: number(),
  fengshenRoadFreeSkillIndex: number(),
  abattoirSweepTimes: maybe<number>(),
  singleCrossBattleTodayJoin: number({ kinds: [35], raises: [ModuleEvent.singleCrossBattleTodayJoin] }),
  arenaPlayerInfo: maybe<{ name: string; fashionType: number; godArmsType: number; wingType: number }>(),
  /** The camp of each player in the arena. */
  crossserver3v3Camp: { start: () => new Map() } as Published<Map<number, number>>,
  crossServer3v3IsMatching: flag(),
  crossserver3v3prepare: flag(),
  kingsgloryLifeChange: list<number>(),

  // Counts of today, by kind.
  diffInfo: map<number>({ kinds: [15] }),
  dropEquipInfo: map<number>({ kinds: [29] }),
  todayAwardJubaoding: map<number>({ kinds: [33] }),
  _todayDuplicateNum: map<number>({ kinds: [34] }),
  _todayBossKillNum: map<number>({ kinds: [36] }),
  bossFightNum: map<number>({ kinds: [45] }),

  // ---- Guild, friends, team
  myxianmengInfo: maybe<{ id: number; name: string }>(),
  xianmengMember: map<GuildMember>(),
  /** The guild's name, empty without one; nothing until the server has told which. */
  xianmengName: maybe<string>({ raises: [ModuleEvent.XianMengName] }),
  xianmengSameNameNum: number(),
  xianmengHasSameName: flag(),
  xianmengHeFuAct_changeNameNum: number(),
  xianmengHeFuAct_chuangongBubble: flag(),
  xianmengMergePrizeBubble: flag(),
  chuangong_num: number(),
  zhanMengBossStatus: number(),
  mozunBossFirstXianmengID: number({ raises: [ModuleEvent.mozunbossxianmengfirstid] }),
  factionid: number({ raises: [ModuleEvent.tocommonfactionid] }),
  factiomonsterInfo: number(),
  factionFlagInfo: number(),
  friendsInfo: map<Friend>(),
  /** Where camps fight, the own one; and how their war stands. */
  myCamp: number(),
  campWarfareState: number(),
  /** The own team by role id: whether that one leads. */
  myTroopInfoMap: map<boolean>(),
  red: number(),

  // ---- Activities
  activityId: list<number>(),
  actopenday: number(),
  // Which of several reward lists an activity's rows mean; the first until it is known.
  actKrSuit: number(),
  actKrTitleSuit: number(),
  fsActivityType: number(),
  fsActivityDayType: number(),
  actnoticeVisible: flag(),
  bwTurnTimes: number({ kinds: [41] }),
  krTurnTimes: number({ kinds: [42] }),
  shengshouTurnTimes: number({ kinds: [49] }),
  poollev: number(),
  bwbag: flag(),
  carshop: list<number>(),
  hxkh_turn: number(),
  huiminGiftBubble: flag(),
  mrscBubble: flag(),
  qmzzGiftIsBuy: flag(),
  isJuBaoDingShow: flag(),
  isShenQiMaskOpen: flag(),
  skillViewHeavenPowerGiftOpen: flag({ raises: [ModuleEvent.heavenPowerGift_timeChange] }),
  mgshopPage: flag(),
  vlXunBaoScore: number(),
  /** Points of fights between players, and of events on maps of their own. */
  fightScore: number(),
  eventScore: number(),
  /** Points of the treasure hunt. */
  xunBaoScore: number(),
  promoteFightActId: number(),
  promoteConditionId: number(),
  promoteAllBigAwardIsGet: flag(),
  sevdayGift_todayTaskFinishNum: number(),
  sevdayGift_todayTaskHasBigAward: flag(),
  sevenDayLuxActMask: number(),
  sevenDayLuxActEndTime: number(),

  // ---- The rest
  freeDeathTimes: number({ raises: [ModuleEvent.freeRevivalsChange] }),
  lianxuDeath: number(),
  /** What the one hint bubble of the main screen is about; 0 for nothing. */
  hintBubble: number(),
  openjyd: flag(),
  buff1: flag(),
  buff2: flag(),
  buff3: flag(),
  platFormBuff: flag(),
  showPlatFormBuff: flag(),
};

export type PublishedName = keyof typeof published;
export type PublishedValues = { [K in PublishedName]: (typeof published)[K] extends Published<infer T> ? T : never };
