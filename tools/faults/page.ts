import '#core/index';
import { page } from '#core/page';
import { frames } from '#engine/frames';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { TextInput } from '#engine/TextInput';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { CreatRoleLogic } from '#lander/create/CreatRoleLogic';
import { lander } from '#lander/lander';
import { LanderManager } from '#lander/LanderManager';
import { showScene } from '#lander/showScene';
import * as player from './player';
import { read } from './reading';

export { evening } from './evening';
export { frames, player };
export { canPress, oddTexts, press, read } from './reading';
export { closeWindows, stays } from './windows';

/** The launcher, as its own script starts it, but without a document. */
export function startLauncher(): void {
  const manager = new LanderManager();
  page.lander = Object.assign(lander, { manager, stage, CreatRoleLogic, showScene });
}

/** What lies over the game, and whether the main screen can be seen below. */
export function readCovers(): string {
  const covers = stage.children.filter((child) => child !== Game.uiSprite) as Sprite[];
  const texts = covers.flatMap((cover) => read(cover)).map(([text, on]) => (on instanceof TextInput ? 'his name' : text));
  return [...texts, ...(Game.uiSprite?.visible ? ['(the main screen)'] : [])].join(' | ');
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
