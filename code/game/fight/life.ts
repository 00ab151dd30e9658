import { Common } from '#game/Common';
import type { CommonBoard } from '#game/data/CommonBoard';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ModuleEvent } from '#game/ModuleEvent';
import { StatusType } from '#game/status/StatusType';
import { MathUtils } from '#game/utils/MathUtils';

export interface DeathInfo {
  /** Seconds until the role comes back by itself. */
  autoreborntime?: number;
  punishtime: number;
  isHpjy?: boolean;
  hpjyDropItem?: number;
}

/** The role's maximum life where it stands, with all that raises it. */
export function maxLife(board: CommonBoard): number {
  const { player } = Game;
  const base = Logics.mapLogic.isInshanhai() ? player.getShanHaiLife() : player.life;
  const raised = Math.floor(MathUtils.raised(base, board.xinFaLifePre / 10_000));
  const status = Logics.statusLogic.getStatus(player.id, StatusType.moreLife);
  // While features are still on their way, what they add is missing here: the player has as much as the server has told of, also once he is hurt.
  const told = Logics.distributeLogic.hasLoaded ? player.serverlife : player.mostLifeTold;
  return Math.max(told, status ? Math.floor(MathUtils.raised(raised, status.param / 10_000)) : raised);
}

/** The role has died: shows how it comes back. */
export function showRevival(board: CommonBoard, info: DeathInfo, isLoggedIn: boolean): void {
  if (!Logics.statusLogic.hasStatus(Game.player.id, StatusType.dead)) return;
  if (Logics.mapLogic.isinHePingJingYingMap()) {
    const shown: DeathInfo = { autoreborntime: 5, punishtime: 5, isHpjy: true, hpjyDropItem: Math.max(board.hpjyDropItem, 0) };
    Common.evtMgr.dispatch(ModuleEvent.showRebornView, shown);
  } else if (isLoggedIn) Common.evtMgr.dispatch(ModuleEvent.showReborn, info);
}
