/** The weights in which the game's font comes. */
export type FontWeight = 400 | 600 | 700;

/** How a run of text looks. */
export interface TextStyle {
  readonly size: number;
  readonly weight: FontWeight;
  readonly color: string;
  readonly italic: boolean;
  readonly underline: boolean;
  readonly struck?: boolean;
}

export function fontWeight(wanted: number): FontWeight {
  return wanted >= 700 ? 700 : wanted >= 550 ? 600 : 400;
}
