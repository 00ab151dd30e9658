import type { BaseAttribute } from './data/BaseAttribute';
import type { EquipPartInfo } from './data/EquipPartInfo';
import type { Sprite } from '#engine/Sprite';
import type { ActionAnswer } from './net/ActionAnswer';
import type { RankList, SeekHelp, TeamUpInfo } from './net/FeatureRecords';
import type { MagicEffect } from './net/MagicEffect';
import type { MsgInfoBase } from './net/MsgInfoBase';
import type { OtherBaseInfoAction, OtherEquips, OtherJinShenEquips } from './net/OtherRecords';
import type { SkinAction } from './net/SkinCommand';
import type { StatusAction } from './net/StatusAction';
import type { TaskAction } from './net/TaskAction';
import type { TaskNPCAction } from './net/TaskRecords';
import type { XByteArray } from './net/XByteArray';

// What the game already calls on and nobody has built yet. One operation a line, as
//   export interface BuffLogic { hasBuff(id: number): boolean }
// Interfaces of one name add up. When the real class comes, its lines go.
export interface None { nothing(): void }
export interface PartLogic { getEquipPart(position: number): EquipPartInfo | undefined }
export interface GEquipActLogic { getPositionType: Record<number, number> }
export interface GEquipActLogic { getTypeActLev(position: number): number }
export interface GEquipActLogic { getActLev(record: unknown): number }
export interface GEquipActLogic { activationInfoAttr: Record<number, { sum: number }> }
export interface ForgeLogic { forgeBless?: BaseAttribute }
export interface StatusLogic { getStatus(roleId: number, type: number): { value: number; param: number } | undefined }
export interface StatusLogic { hasStatus(roleId: number, type: number): boolean }
export interface MainScreenLogic { showExpFly(): void }
export interface ProfileLogic { updatePkValue(): void }
export interface PlayerLogic { recoverBlood(gain: number): void }
export interface PlayerLogic { updateCombatPower(): void }
export interface RechargeLogic { dailyRecharge2: number }
export interface StoryLogic { player?: { nodeX: number; nodeY: number; moving: boolean; jumping: boolean; stopMoving(): void; actor2dName: { pkValue: number; crossServer3v3Life: number } } }
export interface MainScreenLogic { addViewClean(view: Sprite): void }
export interface SystemSetLogic { needFightSound: boolean }
export interface SystemSetLogic { needGameSound: boolean }
export interface MapLogic { mapId: number }
export interface MapLogic { lastMapId: number }
export interface MapLogic { isDuplicate(mapId: number): boolean }
export interface MapLogic { autoRunToMpos(mapId: number, nodeX: number, nodeY: number, checkMount: boolean, npcId: number): void }
export interface MessageLogic { showSystemTips(text: string, seconds?: number): void }
export interface MainScreenLogic { registerIcon(functionId: number): { isShow: boolean } | undefined }
export interface MainScreenLogic { getRegisterNotifyData(functionId: number): { isShow: boolean; owner?: number } | undefined }
export interface DistributeLogic { isFunctionOpen(functionId: number, showTips?: boolean): boolean }
export interface TaskLogic { getAutoTask: { autoTalk(npcId: number): void } }
export interface DaBaoBiLogic { readonly curQuota: number }
export interface VipCardLogic { rmbRecharge: number }
export interface ActorInView { realVisible: boolean }
export interface ActorInView { position: unknown }
export interface ActorInView { actor2dName: { pkValue: number; crossServer3v3Life: number } }
export interface ActorInView { showPopText(flags: number, value: number, direction: number): void }
export interface MapCamera { projectToScreen(position: unknown): { x: number; y: number } }
export interface StoryLogic { hasActor(id: number): boolean }
export interface StoryLogic { hasPlayerRole(id: number): boolean }
export interface StoryLogic { isHidePlayerRole(id: number): boolean }
export interface StoryLogic { getActorById(id: number): ActorInView | undefined }
export interface StoryLogic { ignoreTargetStatus(roleId: number): boolean }
export interface StoryLogic { onActorIn(record: MsgInfoBase): void }
export interface StoryLogic { onActorOut(id: number): void }
export interface WalkLogic { onActorWalking(id: number, nodeX: number, nodeY: number, direction: number): void }
export interface WalkLogic { onKickback(id: number, nodeX: number, nodeY: number, direction: number): void }
export interface WalkLogic { onJumpTo(id: number, nodeX: number, nodeY: number, startX: number, startY: number): void }
export interface MapLogic { lineID: number }
export interface MapLogic { isCanFly(): boolean }
export interface MapLogic { isFightBossMap(mapId?: number): boolean }
export interface MapLogic { updateShengdianMode(text: string): void }
export interface MapLogic { onPreEnterMap(userId: number, mapId: number, resId: number, nodeX: number, nodeY: number, direction: number, pMapId: number): void }
export interface MapLogic { targetMapLineSelete(mapId: number, line1: number, line2: number, line3: number, line4: number, line5: number): void }
export interface StatusLogic { isSeriousStatus(type: number): boolean }
export interface StatusLogic { clearAllMyselfStatus(): void }
export interface StatusLogic { onStatusAction(action: StatusAction): void }
export interface MagicLogic { onSplitMagicEffect(effect: MagicEffect): void }
export interface EffectFont { show(value: number | string, x: number, y: number, kind: number, direction: number): void }
export interface EffectFontHanHua { show(value: number, x: number, y: number, kind: number, direction: number, skillType: number): void }
export interface MainLogic { initLogin(): void }
export interface CreatRoleLogic { createRoleToServer(): void }
export interface CreatRoleLogic { onCreateRefused(code: number, reason: string): void }
export interface MainScreenLogic { onExpChanged(gain: number): void }
export interface MainScreenLogic { addEffectFontVir(item: number, text: string, x: number, y: number): void }
export interface MessageLogic { vItemConsumeShow(channel: number, receiverId: number, text: string): void }
export interface MessageLogic { onMessage(colour: number, channel: number, style: number, time: number, senderId: number, vipLevel: number, profession: number, level: number, platformLevel: number, sendFlag: number, senderName: string, receiverId: number, online: number, message: string, marquee?: boolean, titleLevel?: number, fightPower?: number, guildName?: string, ip?: number, head?: number, headFrame?: number, headBubble?: number, pf?: number): void }
export interface SystemSetLogic { updateSystemSetting(text: string): void }
export interface SystemSetLogic { onBloodCD(answer: ActionAnswer): void }
export interface ConfirmLogic { updateStr(text: string): void }
export interface ConfirmLogic { updateSkipAnimStr(text: string): void }
export interface SkillLogic { updateHotkeySkill(text: string): void }
export interface ChangeNameLogic { onAction(body: XByteArray): void }
export interface VipLogic { onVipInfo(level: number, progress: number, awards: number): void }
export interface VipLogic { onVipLessFreeTime(count: number): void }
export interface VipCardLogic { recharge: number }
export interface VipCardLogic { onVipCardInfo(kind: number, endTime: number): void }
export interface VipCardLogic { onQueryVipCardRewardState(state: number): void }
export interface RechargeLogic { onDailyRechargeAndCost(answer: ActionAnswer): void }
export interface RechargeLogic { onOldDayRecharge(answer: ActionAnswer): void }
export interface DaBaoBiLogic { onQueryInfo(answer: ActionAnswer): void }
export interface PartLogic { onEquipPartInfo(parts: readonly EquipPartInfo[]): void }
export interface GemLogic { onGemList(body: XByteArray): void }
export interface GemLogic { onGemInlay(gem: { id: number; amount: number; position: number }): void }
export interface GemLogic { onGemUnInlay(position: number): void }
export interface GemLogic { onGemUpgrade(position: number): void }
export interface GemLogic { onGemDrop(gemId: number): void }
export interface GemLogic { onGemAddAndUpdate(gemId: number, amount: number, source: number, act: number): void }
export interface GemLogic { onQueryLock(...masks: number[]): void }
export interface GemLogic { onUnLoicslot(value: number): void }
export interface TaskLogic { onTaskAction(action: TaskAction): void }
export interface NpcLogic { onAction(action: TaskNPCAction): void }
export interface ProfileLogic { otherPlayerBaseInfo: Record<number, OtherBaseInfoAction> }
export interface ProfileLogic { getotherPlayerequipPart(playerId: number): { info: Record<number, EquipPartInfo> } }
export interface ProfileLogic { onequipPartInfo(body: XByteArray): void }
export interface ProfileLogic { onequipOhter(body: XByteArray): void }
export interface ProfileLogic { onJinShenEquipPartInfo(equips: OtherJinShenEquips): void }
export interface ProfileLogic { updateOtherPlayerEquipsInfo(equips: OtherEquips): void }
export interface ProfileLogic { onEquipPartGem(body: XByteArray): void }
export interface ProfileLogic { onDragonRingInfo(body: XByteArray): void }
export interface ProfileLogic { onEquipPartPlayInfo(body: XByteArray): void }
export interface RideLogic { onQueryStar(look: number, count: number, body: XByteArray): void }
export interface RideLogic { onPelletData(a: number, b: number, c: number): void }
export interface RideLogic { onRiding(rideId: number): void }
export interface RideLogic { onUpStep(type: number, step: number): void }
export interface RideLogic { OnMagicBack(a: number, b: number, c: number): void }
export interface RideLogic { onActive(rideId: number): void }
export interface RideLogic { onPartColorUp(part: number, colour: number): void }
export interface RideLogic { onUpStar(type: number, star: number): void }
export interface SkinLineLogic { onAction(action: SkinAction): void }
export interface FlyswordsoulLogic { onQueryInfo(part1: number, part2: number, part3: number, bigLevel: number, skill: number): void }
export interface FlyswordsoulLogic { onEvolution(part: number, level: number): void }
export interface FlyswordsoulLogic { onBigEvolution(level: number): void }
export interface FlyswordsoulLogic { onLearnMagice(level: number): void }
export interface FlyswordvillaLogic { onQueryMonsterInfo(text: string): void }
export interface FlyswordvillaLogic { onQueryKillNum(kills: readonly number[]): void }
export interface FlySwordUpLogic { flySwordStarAttri: { dataChanged(): void } | undefined }
export interface FlySwordUpLogic { onQueryStarInfo(a: number, b: number, c: number): void }
export interface FlySwordUpLogic { onUpStar(type: number, star: number): void }
export interface FlySwordUpLogic { onActiveSkill(index: number): void }
export interface FlySwordUpLogic { onUnreal(type: number, value: number): void }
export interface FightBossLogic { onQueryState(index: number, collect: number, award: number, sweep: number): void }
export interface FightBossLogic { onQueryList(body: XByteArray): void }
export interface BossRewardLogic { onBossInfo(text: string): void }
export interface BossRewardLogic { onBossIdInfo(text: string): void }
export interface CommonduplicateLogic { toExit(): void }
export interface CommonduplicateLogic { onStepInfo(configId: number, status: number, kill1: number, kill2: number, kill3: number, seconds: number): void }
export interface CommonduplicateLogic { onStepFinished(configId: number, isAll: boolean, drawTimes: number, usedSeconds: number, rewards: string): void }
export interface CommonduplicateLogic { onDuplicateFail(configId: number): void }
export interface CommonduplicateLogic { onQuickfight(type: number, difficulty: number, count: number, rewards: string): void }
export interface CommonduplicateLogic { onResource(a: number, b: number, c: number, d: number, e: number, f: number): void }
export interface TemporalmineLogic { onBattleError(a: number, b: number): void }
export interface TemporalmineLogic { onLootNotify(value: number): void }
export interface TemporalmineLogic { onBattleResult(result: number): void }
export interface TemporalmineLogic { onQueryOreSlotInfo(text: string): void }
export interface TemporalmineLogic { onQueryDiggingInfo(loot: number, dig: number, refresh: number, help: number): void }
export interface TemporalmineLogic { onQueryMyOreSlotInfo(text: string): void }
export interface TemporalmineLogic { onPrepareQuality(quality: number): void }
export interface TemporalmineLogic { onDigFeedback(): void }
export interface TemporalmineLogic { onGainRewardFeedback(text: string): void }
export interface TemporalmineLogic { onQueryLogs(text: string): void }
export interface TemporalmineLogic { onQueryHelpList(text: string): void }
export interface TemporalmineLogic { onQueryLootList(text: string): void }
export interface TemporalmineLogic { onGainTakeback(): void }
export interface ZhuanshengbossLogic { onSynchrostate(state: number, nextTime: number, value: number): void }
export interface ZhuanshengbossLogic { onSynchreMonster(text: string): void }
export interface ZhuanshengbossLogic { onQueryTopDmg(name: string): void }
export interface ZhuanshengbossLogic { notifyMap(value: number): void }
export interface WorldbossLogic { updateBossState(state: number): void }
export interface WorldbossLogic { updateBossResult(damage: number, rank: number): void }
export interface WorldbossLogic { updateAllBossState(text: string): void }
export interface RankLogic { updateMyRankInfo(type: number, place: number, score: number, extra: number): void }
export interface RankLogic { updateRankInfo(type: number, records: RankList["records"], total: number): void }
export interface TeamLogic { helpTimes: number }
export interface TeamLogic { onHelpList(entries: SeekHelp[]): void }
export interface TeamLogic { _onUpdateTeam(entry: SeekHelp): void }
export interface TeamLogic { onDeleteHelp(captainId: number): void }
export interface TeamLogic { onJoinHelp(captainId: number, result: number): void }
export interface TeamUpLogic { onQueryTeamUpInfo(info: TeamUpInfo): void }
export interface TeamUpLogic { onInviteMember(text: string): void }
export interface CrosspackLogic { onSimulatorDropItemsB(ownerId: number, dropId: number, itemTypeId: number, amount: number, position: number, seconds: number): void }
export interface TrackingManager { trackEvent(event: number, action: string, label: string, value?: number | string): void }
export interface DeathPanel { onlianxuDeathTime(time: number): void }
export interface DeathPanel { fuhuo(info: { punishtime: number; autoreborntime: number | undefined }): void }
export interface MainScreenLogic { getRegisterNotifyData(id: number): { isShow: boolean; owner?: number } | null | undefined }
export interface MainLogic { loadSecondComplete(bits: number): void }
export interface ConsumerGuideLogic { openItemResourceGuide(typeId: number): void }
