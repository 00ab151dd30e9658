import type { BaseAttribute } from './data/BaseAttribute';
import type { EquipPartInfo } from './data/EquipPartInfo';
import type { Sprite } from '#engine/Sprite';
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
export interface StoryLogic { player?: { nodeX: number; nodeY: number; moving: boolean; jumping: boolean; stopMoving(): void; actor2dName: { pkValue: number } } }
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
