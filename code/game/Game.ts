import type { AssetLoad } from './cache/AssetLoad';

/** What the whole client shares. Filled at start; read it inside methods only. */
export interface GameMembers {
  debug: boolean;
  debugWeb: boolean;
  // One member a line.
  assetLoad: AssetLoad;
  jsons: Record<string, unknown>;
}

export const Game = { debug: false, debugWeb: false } as GameMembers;
