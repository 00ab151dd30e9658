import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { isBound } from './stay';

/**
 * Whether the player is where he chose to fight, or in a fight: nothing may lead him away, lie over it or ask him for money
 * until it is over.
 */
export function isEngaged(): boolean {
  const { autoFightLogic, mapLogic, statusLogic } = Logics;
  return isBound() || mapLogic.isFightBossMap() || autoFightLogic.autoFighting || statusLogic.isPVPAttackStatus(Game.player.id);
}

/** The player fights a boss, others fight him, or he is where they come to do so: nothing that can wait is seen before it is over. */
export const isAmongFoes = (): boolean => Logics.targetLogic.boss !== null || Logics.mapLogic.isWarMap() || Logics.magicLogic.getEnermyList().length > 0;
