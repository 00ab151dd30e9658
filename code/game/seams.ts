import type { BaseAttribute } from './data/BaseAttribute';
import type { EquipPartInfo } from './data/EquipPartInfo';
// What the game already calls on and nobody has built yet. One operation a line, as
//   export interface BuffLogic { hasBuff(id: number): boolean }
// Interfaces of one name add up. When the real class comes, its lines go.
export interface None { nothing(): void }
export interface WalkLogic { onOverNode(column: number, row: number, direction: number, isLast: boolean): void }
export interface WalkLogic { onJumpHandler(started: boolean): void }
export interface StoryLogic { iscannotKerun(): boolean }
export interface StoryLogic { iscannotMoShen(): boolean }
export interface StoryLogic { iscannotDemonSoul(): boolean }
export interface StoryLogic { iscannotBloosKR(): boolean }
export interface StoryLogic { changeAllCallerPos(ownerId: number): void }
export interface ChangeBodyLogic { hasyuanshenBuff(roleId?: number): number }
export interface ProfileLogic { otherPlayerBaseInfo: Readonly<Record<number, { fashionType: number; wingType: number; godArmType: number } | undefined>> }
export interface MapLogic { isInshanhai(): boolean }
export interface MapLogic { isinCampWarfareMap(): boolean }
export interface MapLogic { isinCrossServerCampMap(): boolean }
export interface MapLogic { isinDunmereMap(): boolean }
export interface MapLogic { isAbilitiesBossMap(): boolean }
export interface MapLogic { myCampWarfare: number }
export interface MapLogic { frontflag: number }
export interface MessageLogic { platform: number }
export interface BossLogic { getBossFightbPower(monsterType: number): number }
export interface SoundManager { playSound(id: number | string): void }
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
export interface StoryLogic { player?: { resourceId: number | string; actor2dName: { pkValue: number } } }
