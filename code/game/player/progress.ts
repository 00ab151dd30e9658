/** How far a player and his server have come: what functions, pages and places ask before they open. */
export interface Progress {
  readonly level: number;
  /** The map that he is on, as far as it is known. */
  readonly map?: number;
  readonly realm: number;
  readonly rebirth: number;
  readonly gmLevel: number;
  /** Days since the server opened. */
  readonly serverDay: number;
  /** Whether the revelation line is open to him. */
  readonly isRevealed: boolean;
  /** Whether a privilege opens the legendary lord earlier. */
  readonly isLordEarly: boolean;
  hasDone(task: number): boolean;
  /** Whether a function is open to him. */
  opens(fun: number): boolean;
}
