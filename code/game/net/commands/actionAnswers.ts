/*
 * Maps the id of a generic answer to what happens with it. An entry is either an event that takes
 * the whole answer along or a function that picks out parameters and calls a logic, sets values or
 * sends an event of its own. Functions work on a record that is filled again, so those that pass
 * it to listeners copy it first, as for a lost skill. Several ids may share an event: two phone
 * answers both end in `mixPhoneBind`, and three answers about platform rights end in
 * `platformAction`.
 */
import type { EName } from '#core/EName';
import { assign } from '#engine/assign';
import { tellEnd } from '#game/arena/FightMap';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { showSpecialSkill } from '#game/mainscreen/showSpecialSkill';
import { ModuleEvent } from '#game/ModuleEvent';
import type { ActionAnswer } from '#game/net/ActionAnswer';
import { ActionId } from '#game/net/ActionId';

/**
 * An event name suits listeners that want the answer as a whole. A function is needed where single
 * parameters are passed, where a logic is called directly, or where more than one thing has to
 * happen. It must take what it needs during the call, because the record does not keep its values.
 */
type Target = EName<[answer: ActionAnswer]> | ((answer: ActionAnswer) => void);

/**
 * What becomes of a generic answer: a notification that carries it, or a call. A function gets a record that the next
 * answer fills again. Ids that are missing here belong to the activities or to nobody.
 */
export const actionAnswers: ReadonlyMap<number, Target> = new Map<number, Target>([
  // The world.
  [ActionId.leaveView, (a) => Logics.storyLogic.onActorOut(a.userID)],
  [ActionId.kickback, (a) => Logics.walkLogic.onKickback(a.userID, a.param1, a.param2, a.param3)],
  [ActionId.jumpTo, (a) => Logics.walkLogic.onJumpTo(a.userID, a.param1, a.param2, a.param3, a.param4)],
  [ActionId.actorKill, (a) => Common.evtMgr.dispatch(ModuleEvent.actor_kill, a.userID, a.param1)],
  [ActionId.requestTrans, (a) => Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessed, a.param1, a.param2)],
  [ActionId.queryMapLinePlayerCount, (a) => Logics.mapLogic.targetMapLineSelete(a.param1, a.param2, a.param3, a.param4, a.param5, a.param6)],
  [ActionId.serverTimes, onServerTimes],
  [ActionId.queryBloodCD, (a) => Logics.systemSetLogic.onBloodCD(a)],

  [ActionId.fightEnds, (a) => tellEnd(a.param1)],

  // The player.
  [ActionId.changePkMode, (a) => Logics.battleLogic.onPkMode(a.param1)],
  [ActionId.specialSkill, (a) => showSpecialSkill(a.param1, a.param2 === 1)],
  [ActionId.skillLost, (a) => Common.evtMgr.dispatch(ModuleEvent.magic_drop, a.copy())],
  [ActionId.toOpenProf, (a) => Logics.playerLogic.switchProf(a.param1, a.param2, a.param3)],
  [
    ActionId.levels,
    (a) =>
      void assign(Logics.commonLogic, {
        realmlevel: a.param1,
        reincarnationLevel: a.param2,
        gmlev: a.param3,
        wordexplev: a.param4,
        thunderLev: a.param5,
      }),
  ],
  [ActionId.vipInfo, (a) => Logics.vipLogic.onVipInfo(a.param1, a.param2, a.param3)],
  [ActionId.freeDeathTimes, (a) => Logics.vipLogic.onVipLessFreeTime(a.param1)],
  [ActionId.vipCard, (a) => Logics.vipCardLogic.onVipCardInfo(a.param1, a.param2)],
  [ActionId.monthAndSeasonCard, ModuleEvent.monthandseasoncardinfo],
  [ActionId.toQueryDailyRechargeAndCost, (a) => Logics.rechargeLogic.onDailyRechargeAndCost(a)],
  [ActionId.toQueryOldDailyRechargeAndCost, onOldRecharge],
  [ActionId.queryBought, (a) => Logics.rechargeLogic.onBought(a)],
  [ActionId.toDaBaoBi, (a) => Logics.daBaoBiLogic.onQueryInfo(a)],
  [ActionId.sendQueryBuyPakage, ModuleEvent.onBuyPackageQuery],
  [ActionId.myRank, (a) => Logics.rankLogic.updateMyRankInfo(a.param1, a.param2, a.param3, a.param4)],
  [ActionId.toQueryPrivilege, ModuleEvent.onqueryprivilegeinfo],
  [ActionId.toQueryDaoDaoTodayDrop, ModuleEvent.onquerydaodaotodaydrop],
  [ActionId.toQueryExpItemNum, ModuleEvent.expitemusenum],
  [ActionId.specialElixir_Msg, ModuleEvent.specialelixirmsginfo],
  [ActionId.limitBox, ModuleEvent.limitboxmsginfo],

  // Offers.
  [ActionId.meiRiShouChong_Msg, ModuleEvent.meirishouchongmsginfo],
  [ActionId.toChanceBuy, ModuleEvent.onQueryChanceBuy],
  [ActionId.toQueryExpFlashBuy, ModuleEvent.expFlashBuy_onQuery],
  [ActionId.toQueryCuteAnimalInfo, ModuleEvent.cutequeryinfo],

  // Activities with answers of their own.
  [ActionId.toBeastKing, ModuleEvent.beastKingInfo],
  [ActionId.springBZ, ModuleEvent.springBZ],
  [ActionId.toSendPyramid, ModuleEvent.onPyramidQuery],
  [ActionId.idleUserToBusy, ModuleEvent.actionIdleUserToBusy],
  [ActionId.toPromoteTarget, ModuleEvent.promoteTargetInfo],
  [ActionId.sevenDayGift_queryTarget, ModuleEvent.sevenDayGiftTarget_onQuery],
  [ActionId.sevenDayGift_queryTask, ModuleEvent.sevenDayGiftTask_onQuery],
  [ActionId.sevenDayLuxGiftMsg, ModuleEvent.onQuerySevenDayLuxGift],
  [ActionId.timelimitTarget_queryInfo, ModuleEvent.timeLimitTarget_onQuery],
  [ActionId.toAwardJuBaoDingPrizeAll, ModuleEvent.onJuBaoDingActMsg],

  // Dungeons, bosses and tasks.
  [ActionId.toQueryExpBottle, ModuleEvent.onExpBottleQuery],
  [ActionId.bountyBoxMSG, ModuleEvent.onbountyboxmsginfo],
  [ActionId.valdBottleMSG, ModuleEvent.valdbottleact],
  [ActionId.toQueryHelperInfo, ModuleEvent.smallhelperinfo],
  [ActionId.toQueryKillTask, ModuleEvent.onDaHuangKillTask],
  [ActionId.toQueryMijuanShow, ModuleEvent.mijuaninfo],
  [ActionId.vlTaskFun, ModuleEvent.vlqueryinfo],
  [ActionId.sendReinGiftQuery, ModuleEvent.reingift],

  // The guild.
  [ActionId.toXianmengBoxQuery, ModuleEvent.XianMengBox],
  [ActionId.sendXianmengJoin, ModuleEvent.XianMengSgin],

  // Channels and welfare.
  [ActionId.phoneBindQuery, ModuleEvent.mixPhone],
  [ActionId.toQueryPhonebindNoActivation, ModuleEvent.mixPhoneBind],
  [ActionId.toGainPhoneNoActivation, ModuleEvent.mixPhoneBind],
  [ActionId.sendSanDuan, ModuleEvent.sanduangiftaward],
  [ActionId.sendWeiduanLoad, onWeiduan],
  [ActionId.sendOviqVip, ModuleEvent.oviqvipaction],
  [ActionId.versionSign, (a) => Common.evtMgr.dispatch(ModuleEvent.onQueryVersionNotice, a.param1)],
  [ActionId.sendPlatFormRight, ModuleEvent.platformAction],
  [ActionId.sendQeloAward, ModuleEvent.platformAction],
]);

/** Its time zone was read before: `DataCommand`. */
function onServerTimes({ param1, param2 }: ActionAnswer): void {
  // The function stands below the map that names it. That works because function declarations are
  // hoisted; a `const` with an arrow function would not be initialised yet when the map is built.
  const { timMgr, evtMgr } = Common;
  // The first parameter fills both opening times; the second is the time of the merge field.
  timMgr.openServerTime = param1;
  timMgr.openServerHourTime = param1;
  timMgr.mixServerTime = param2;
  // Comes last, because the event carries no values: listeners read them from `timMgr`, where they
  // must already stand.
  evtMgr.dispatch(ModuleEvent.server_time_init);
}

function onOldRecharge(answer: ActionAnswer): void {
  // The logic takes in the answer before the event goes out. The event carries nothing, so
  // listeners that look into the logic find the new state.
  Logics.rechargeLogic.onOldDayRecharge(answer);
  Common.evtMgr.dispatch(ModuleEvent.queryoldmoney);
}

/** The micro-client gift has a screen of its own and stands among the platform's rights too. */
function onWeiduan(answer: ActionAnswer): void {
  // Listeners may hold on to what they get, and the record itself is refilled by the next answer.
  // One copy serves both events, so its receivers share one object and a change made by one shows
  // up in the other.
  const kept = answer.copy();
  Common.evtMgr.dispatch(ModuleEvent.weiduanaward, kept);
  // The same event also comes from `sendPlatFormRight` and `sendQeloAward`, so its listeners meet
  // answers of different ids.
  Common.evtMgr.dispatch(ModuleEvent.platformAction, kept);
}
