// What the game already calls on and nobody has built yet. One operation a line, as
//   export interface BuffLogic { hasBuff(id: number): boolean }
// Interfaces of one name add up. When the real class comes, its lines go.
export interface None { nothing(): void }
