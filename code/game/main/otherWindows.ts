import { storage } from '#engine/storage';
import { Game } from '#game/Game';

/** This window among those of the browser. */
const own = String(Math.random());
/** Roles of several servers may have one id. */
const key = (): string => `playedIn:${Game.webParam.server}:${Game.player?.id}`;

/** The role has come into this window: the server has closed the line of any other one, which then lets it be. */
export function playHere(): void {
  storage.set(key(), own);
  globalThis.addEventListener?.('pagehide', leaveHere);
}

/** The window closes. Its mark would tell the one where the player goes on that he plays elsewhere. */
export function leaveHere(): void {
  if (storage.get(key()) === own) storage.remove(key());
}

/** Another window of this browser has the role now. Both trying again would take it from each other for ever. */
export const isPlayedElsewhere = (): boolean => (storage.get(key()) ?? own) !== own;
