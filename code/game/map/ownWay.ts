import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { MapIdConst } from './MapIdConst';
import { isBound } from './stay';

/**
 * Whether the player is where he chose to fight, or in a fight: nothing may lead him away, lie over it or ask him for money
 * until it is over.
 */
export function isEngaged(): boolean {
  const { autoFightLogic, mapLogic, statusLogic } = Logics;
  return isBound() || mapLogic.isFightBossMap() || autoFightLogic.autoFighting || statusLogic.isPVPAttackStatus(Game.player.id);
}

/** The player fights a boss, others fight him, he is where they come to do so, or lightning tries him for a new realm: nothing that can wait is seen before it is over. */
export function isAmongFoes(): boolean {
  const { magicLogic, mapLogic, targetLogic } = Logics;
  return targetLogic.boss !== null || mapLogic.isWarMap() || mapLogic.mapId === MapIdConst.REALMDUJIEMAP || magicLogic.getEnermyList().length > 0;
}
