import { GameFunNumber } from '#game/data/GameFunNumber';

/** Functions of one feature that have a window of events each, and what the window is called. */
export type HubWindows = Partial<Record<keyof typeof GameFunNumber, string>>;

export const functionsOf = (windows: HubWindows): number[] => (Object.keys(windows) as (keyof typeof GameFunNumber)[]).map((name) => GameFunNumber[name]);
