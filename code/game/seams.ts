// What the game already calls on and nobody has built yet. One operation a line, as
//   export interface BuffLogic { hasBuff(id: number): boolean }
// Interfaces of one name add up. When the real class comes, its lines go.
export interface None { nothing(): void }
export interface TimerManager { setTimeout(caller: object | null, handler: (...values: never[]) => unknown, ms: number, ...args: unknown[]): number }
export interface TimerManager { setInterval(caller: object | null, handler: (...values: never[]) => unknown, ms: number, ...args: unknown[]): number }
export interface TimerManager { clearTask(id: number): void }
export interface TimerManager { clearAll(caller: object): void }
export interface TimerManager { serverTime: number }
export interface EventManager { listen(name: string, caller: object | null, handler: (...values: never[]) => unknown): void }
export interface EventManager { cancel(name: string, caller: object | null, handler: (...values: never[]) => unknown): void }
export interface EventManager { dispatch(name: string, ...values: unknown[]): void }
export interface StatusLogic { hasStatus(actorId: number, status: number): boolean }
export interface WalkLogic { onOverNode(column: number, row: number, direction: number, isLast: boolean): void }
export interface WalkLogic { onJumpHandler(started: boolean): void }
export interface StoryLogic { iscannotKerun(): boolean }
export interface StoryLogic { iscannotMoShen(): boolean }
export interface StoryLogic { iscannotDemonSoul(): boolean }
export interface StoryLogic { iscannotBloosKR(): boolean }
export interface StoryLogic { changeAllCallerPos(ownerId: number): void }
export interface ChangeBodyLogic { hasyuanshenBuff(roleId?: number): number }
export interface CommonLogic { rid3dInfo: Readonly<Record<number, { color?: number } | undefined>> }
export interface CommonLogic { factionid: number }
export interface ProfileLogic { otherPlayerBaseInfo: Readonly<Record<number, { fashionType: number; wingType: number; godArmType: number } | undefined>> }
export interface CommonLogic { crossserver3v3prepare: boolean }
export interface CommonLogic { crossserver3v3Camp: { get(roleId: number): number | undefined } | undefined }
export interface CommonLogic { killBossTime: Readonly<Record<number, number | undefined>> | undefined }
export interface MapLogic { isInshanhai(): boolean }
export interface MapLogic { isinCampWarfareMap(): boolean }
export interface MapLogic { isinCrossServerCampMap(): boolean }
export interface MapLogic { isinDunmereMap(): boolean }
export interface MapLogic { isAbilitiesBossMap(): boolean }
export interface MapLogic { myCampWarfare: number }
export interface MapLogic { frontflag: number }
export interface MessageLogic { platform: number }
export interface BossLogic { getBossFightbPower(monsterType: number): number }
export interface StoryLogic { player: object | null }
export interface SoundManager { playSound(id: number | string): void }
