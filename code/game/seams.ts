// What the game already calls on and nobody has built yet, one operation a line: interfaces of one name add up. When the
// real class comes, its lines go.
export interface PetBattleLogic { onPetIn(): void }
export interface TrovePaperLogic { isBox(typeId: number): boolean }
export interface TrovePaperLogic { onTimerBar(id: number): void }
