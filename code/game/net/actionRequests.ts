import { numbers } from '#game/data/numbers';

/** A generic request of `msgAction`. */
export interface ActionRequest<Args extends readonly unknown[]> {
  /** The action id; 0 when the caller passes it first. */
  readonly id: number;
  /** What the request asks of an activity, sent as the seventh value: one action id serves many activities and requests. */
  readonly act?: number;
  /** How many values travel. */
  readonly values: 3 | 4 | 5 | 6 | 7;
  /** Never there at run time: carries the types of the arguments. */
  readonly args?: Args;
}

type Count = ActionRequest<[]>['values'];

/** `ask<[what the caller passes]>(action id, number of values)`. What the caller leaves out is sent as 0. */
function ask<Args extends readonly (number | undefined)[] = []>(id: number, values: Count = 3): ActionRequest<Args> {
  return { id, values };
}

/** A request of the activities: the caller passes the action id of the activity's row first. `act` tells them apart. */
function byAction<Args extends readonly (number | undefined)[]>(act: number): ActionRequest<[actionId: number, ...Args]> {
  return { id: 0, act, values: 7 };
}

/**
 * The named requests of `msgAction`, one a line. The server answers under the same id, and `actionAnswers` tells what
 * becomes of the answer. Ids from 2000 on also stand in the tables.
 */
export const actionRequests = {
  // Login, maps and life.
  enterMap: ask<[roleId: number]>(1),
  loginOK: ask(2),
  requestTrans: ask<[kind: number, mapId: number, nodeX: number, nodeY: number]>(3, 4),
  queryMapLinePlayerCount: ask<[mapId: number]>(4),
  changePkMode: ask<[mode: number]>(5),
  /** 1 on the spot, 2 in the city. */
  quickReborn: ask<[kind: number]>(6),
  pickupMap: ask<[mapItemId: number]>(7),
  queryBankRelife: ask(8),
  queryBloodCD: ask(9),
  queryPersonStatus: ask(10),
  queryAllCommonData: ask(11),
  toOpenProf: ask(14),
  toQueryXuanTianGong: ask(15),

  // Items and looks.
  queryMyEquip: ask(30),
  queryItemSet: ask(31),
  batchUse: ask<[itemId: number, itemTypeId: number, amount: number]>(32),
  openMasterKey: ask<[gridKind: number, keys: number]>(33),
  sendQueryBuyPakage: ask<[kind: number, amount?: number]>(34),
  toQueryExpItemNum: ask(35),
  specialElixir_Msg: ask(36),
  limitBox: ask<[act: number, boxTypeId: number]>(211),
  toActiveFashion: ask<[skinId: number]>(37),
  toActiveGodArms: ask<[skinId: number]>(38),
  toActiveHalo: ask<[skinId: number]>(39),
  toActiveWing: ask<[skinId: number]>(41),
  useCDKey: ask<[mixkeyRowId: number]>(40),

  // Money, VIP and cards.
  toDaBaoBi: ask<[act: number, target?: number, count?: number]>(50),
  toVipAward: ask<[level: number]>(51),
  sendQueryDiamondBag: ask<[act: number]>(52),
  queryRecharge: ask(53),
  toQueryDailyRechargeAndCost: ask(54),
  toQueryOldDailyRechargeAndCost: ask(55),
  toSendVipCardActions: ask<[act: number, value?: number]>(56),
  toQueryVipCardInfo: ask(57),
  toGainMonthCard: ask<[kind: number]>(numbers.additions.action + 67),
  toQueryPrivilege: ask(58),
  toQueryDaoDaoTodayDrop: ask(59),
  meiRiShouChong_Msg: ask<[act: number, tier: number, day?: number]>(60),
  toQueryRechargeGiftLc: ask(61),
  toAwardRechargeGiftLc: ask<[tier: number, day: number]>(62),
  toChanceBuy: ask<[act: number, offer?: number]>(63),
  toBuyBaoZhuXianShi: ask<[offer: number]>(64),
  queryBought: ask(71),
  toQueryExpFlashBuy: ask(65),
  expFlashBuy_awardFree: ask(66),
  expFlashBuy_toBuy: ask<[gift: number]>(67),
  GiveskillbookGetaward: ask<[act: number, step: number]>(68),
  toQueryCuteAnimalInfo: ask<[slot: number]>(69),
  toGetAwardCuteAnimal: ask<[slot: number, tier: number]>(70),

  // Activities; most carry the action id of their row, 3188 or 3195.
  toQueryActInfo: ask(80),
  toQueryCommonActInfo: byAction<[activityId: number, sub?: number]>(1),
  toGain: byAction<[activityId: number, row: number, kind?: number, count?: number]>(2),
  toGainCommonAct: byAction<[activityId: number, row: number]>(3),
  toGainCommonActWithId: byAction<[activityId: number, row: number]>(4),
  toGainXunBao: byAction<[activityId: number, sub: number, value?: number]>(5),
  bwxunbai_luckrank: byAction<[activityId: number, sub: number, list: number]>(6),
  bwxunbai_traceShopBuy: byAction<[activityId: number, sub: number, count: number]>(7),
  hxkh_traceShopBuy: byAction<[activityId: number, sub: number, row: number, count?: number]>(8),
  uppoollev: byAction<[activityId: number, sub: number]>(9),
  linlan_ShopBuy: byAction<[activityId: number, kind: number]>(10),
  toBuyShiQingHuaYiPiece: byAction<[activityId: number, act: number, row: number, kind: number]>(11),
  divinityActAction: byAction<[act: number, row?: number]>(12),
  toAskChuanGong: byAction<[activityId: number, kind: number, roleId: number]>(13),
  toHandleChuanGong: byAction<[activityId: number, roleId: number, answer: number, kind: number]>(14),
  sendTurnplate: byAction<[kind: number, row: number, code: number]>(15),
  toQueryFirstJinShenAct: ask<[activityId: number]>(81),
  toQueryFirstJinShenActOpen: ask(82),
  toBeastKing: ask<[act: number, value?: number]>(83),
  springBZ: ask<[act: number, row?: number]>(84),
  toDivination: ask<[act: number, count: number]>(85),
  /** 1 what points buy, 2 buys. */
  queryDivinationShop: ask<[kind: number, goods: number, value1: number, value2: number]>(99, 4),
  toSendPyramid: ask<[act: number]>(86),
  toVLXunBao: ask<[act: number, value?: number, count?: number]>(87),
  xianZhanXunBao_Msg: ask<[act: number, value: number]>(88),
  toQueryIdleUser: ask(89),
  toPromoteTarget: ask<[theme: number, kind: number, family?: number]>(90),
  toQueryTodayEquipNum: ask<[list: number]>(91),
  sevenDayGift_queryTarget: ask(92),
  sevenDayGift_queryTask: ask(93),
  sevenDayGiftTask_awardBigPrize: ask<[day: number]>(94),
  sevenDayLuxGiftMsg: ask<[act: number, day?: number]>(95),
  timelimitTarget_queryInfo: ask(96),
  timelimitTarget_award: ask<[act: number, day: number]>(97),
  toAwardJuBaoDingPrizeAll: ask<[cauldron: number]>(98),
  toQueryOpStartAct: ask(2019),
  toQueryOpStartAct2: ask(2025),
  toQueryOpStartAct3: ask(2026),
  toQueryOpStartAct4: ask(3287),
  toQueryOpStartAct5: ask(3312),

  // Dungeons, bosses, tasks and helpers.
  fengshenRoad_Send: ask<[act: number, value?: number]>(110),
  toQueryExpBottle: ask<[act: number]>(111),
  toAwardExp: ask<[act: number, kind: number]>(112),
  bountyBoxMSG: ask<[act: number, value?: number]>(113),
  valdBottleMSG: ask<[act: number, position?: number]>(114),
  toQueryHelperInfo: ask(115),
  toGetHelperAward: ask(116),
  toQueryKillTask: ask(117),
  toTaskAward: ask<[taskId: number]>(118),
  toQueryMijuanShow: ask<[itemTypeId: number]>(119),
  vlTaskFun: ask<[act: number, value?: number]>(120),
  sendReinGiftQuery: ask(121),
  toQueryTodayXiuWei: ask(122),

  // Guild and ranks.
  toXianmengBoxQuery: ask(130),
  sendXianmengJoin: ask(131),

  // Channels and welfare.
  phoneBindQuery: ask(140),
  toQueryPhonebindNoActivation: ask(141),
  toGainPhoneNoActivation: ask(142),
  sendSanDuan: ask<[act: number]>(143),
  sendWeiduanLoad: ask<[act: number]>(144),
  sendOviqVip: ask<[act: number, gift?: number]>(145),
  versionSign: ask(146),
  toGetVersionAward: ask(147),
  sendPlatFormRight: ask<[messageId: number, value1?: number, value2?: number]>(3179),
  sendQeloAward: ask<[messageId: number, act: number, value?: number]>(3302),
} as const;
