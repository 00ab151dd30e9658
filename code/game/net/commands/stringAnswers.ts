/*
 * Says for each id of a text answer where its text goes. An entry is either the name of a
 * notification that carries the text as it came, or a function that gets the text and passes it
 * on. The functions look their logic up when a text arrives, so the table can be built before the
 * logics exist. Texts for the boss reward are dropped while its logic is missing.
 */
import type { EName } from '#core/EName';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringId } from '#game/net/StringId';

/**
 * Who uses an entry has to tell a function from a name first. The function form also serves texts
 * that must be changed on the way, such as one split at each | into a list.
 */
type Target = EName<[text: string]> | ((text: string) => void);

/** What becomes of a text answer: a notification that carries it, or a call. */
export const stringAnswers: ReadonlyMap<number, Target> = new Map<number, Target>([
  [StringId.actInfo, ModuleEvent.actinfostring],
  [StringId.actTimes, ModuleEvent.acttimeopen],
  [StringId.sharedActTimes, ModuleEvent.kuafuActivityRankTime],
  [StringId.commonData, (text) => Logics.commonLogic.onQueryAllData(text)],
  [StringId.killed, (text) => Logics.battleLogic.onKilled(text)],
  [StringId.promote, ModuleEvent.promotemsgstring],
  [StringId.idleUser, ModuleEvent.STRING_TYPE_IDLEUSER],
  [StringId.juBaoDing, ModuleEvent.onJuBaoDingStrMsg],
  [StringId.specialElixir, ModuleEvent.specialelixirstrinfo],
  [StringId.bountyBox, ModuleEvent.onbountyboxstrinfo],
  [StringId.firstKillBoss, ModuleEvent.firstkillbossstring],
  [StringId.xianMengBox, ModuleEvent.XianMengBoxString],
  [StringId.rechargeGift, ModuleEvent.rechargeGiftLc_onStr],
  [StringId.firstJinShen, ModuleEvent.firstjinshenAct_onOpen],
  [StringId.divination, (text) => Logics.xunBaoLogic.onDivinationString(text)],
  [StringId.divinationShop, (text) => Logics.xunBaoLogic.onShop(text)],
  [StringId.vlXunBao, ModuleEvent.vlxunbaoquerystr],
  [StringId.divinityAct, ModuleEvent.divinityactbuymsginfo],
  [StringId.fengshenRoad, ModuleEvent.fengshenroad_msgback],
  [StringId.valdBottle, ModuleEvent.valdbottlestr],
  [StringId.beastKingTarget, (text) => Common.evtMgr.dispatch(ModuleEvent.beastKingTarget, text.split('|'))],
  [StringId.bossReward, (text) => Logics.bossRewardLogic?.onBossInfo(text)],
  [StringId.bossRewardKillers, (text) => Logics.bossRewardLogic?.onBossIdInfo(text)],
  [StringId.rankFamed, ModuleEvent.onRankFamedData],
]);
