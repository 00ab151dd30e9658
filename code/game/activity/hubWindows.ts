import { functionId, type FunctionKey } from '#game/data/GameFunNumber';

/** Functions of one feature that have a window of events each, and what the window is called. */
export type HubWindows = Partial<Record<FunctionKey, string>>;

export const functionsOf = (windows: HubWindows): number[] => Object.keys(windows).map(functionId);
