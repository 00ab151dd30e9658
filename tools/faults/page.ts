import '#core/index';
import { page } from '#core/page';
import { frames } from '#engine/frames';
import { stage } from '#engine/Stage';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { CreatRoleLogic } from '#lander/create/CreatRoleLogic';
import { lander } from '#lander/lander';
import { LanderManager } from '#lander/LanderManager';
import { showScene } from '#lander/showScene';
import * as player from './player';

export { evening } from './evening';
export { frames, player };
export { canPress, oddTexts, press, read } from './reading';
export { closeWindows, stays } from './windows';

/** The launcher, as its own script starts it, but without a document. */
export function startLauncher(): void {
  const manager = new LanderManager();
  page.lander = Object.assign(lander, { manager, stage, CreatRoleLogic, showScene });
}

export const loadGame = (): Promise<unknown> => import('#game/index');

/** The player stands on a map, and what he does reaches the server. */
export function isInGame(): boolean {
  return Boolean(
    Game.server?.connected &&
    Logics.storyLogic?.player &&
    !Logics.mapLogic.changeMaping &&
    !Game.server.paused &&
    !Logics.errorLogic.isReConnect &&
    !Logics.errorLogic.isOutdated,
  );
}

/** The line was lost, and the page gets it back; whoever is refused asks in vain, and takes nothing from anybody. */
export const isComingBack = (): boolean => Logics.errorLogic.isReConnect && !Logics.errorLogic.isRefused;

/** Why he is not, for whoever looks into a failure. */
export function state(): string {
  const { connected, paused, socketStatus } = Game.server ?? {};
  const { mapLogic, storyLogic, errorLogic, mainLogic } = Logics;
  return JSON.stringify({
    connected,
    paused,
    socketStatus,
    hasRole: Boolean(storyLogic?.player),
    isChanging: mapLogic?.changeMaping,
    isReConnect: errorLogic?.isReConnect,
    loaded: mainLogic?._loadMask,
    isReady: player.isReady(),
  });
}
