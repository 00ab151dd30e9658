import { popupManager } from '#engine/PopupManager';
import { Logics } from '#game/Logics';

/** Whoever has pressed nothing for so long does not read what he has open: the story goes on without him. */
const AWAY_MS = 180_000;

/** Whether the player has the map before him: what is told there waits while he is in a window, or looks through a collection. */
export function isStorySeen(): boolean {
  const { mainScreenLogic, systemSetLogic } = Logics;
  return (popupManager.mask.parent === null && !mainScreenLogic.isCollectionOpen) || systemSetLogic.idle.idleMs > AWAY_MS;
}
