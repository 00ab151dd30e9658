import '#core/index';
import { page } from '#core/page';
import { Button } from '#engine/Button';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { RichText } from '#engine/RichText';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Text } from '#engine/Text';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { CreatRoleLogic } from '#lander/create/CreatRoleLogic';
import { lander } from '#lander/lander';
import { LanderManager } from '#lander/LanderManager';
import { showScene } from '#lander/showScene';
import * as player from './player';

export { frames };
export { player };

/** The launcher, as its own script starts it, but without a document. */
export function startLauncher(): void {
  const manager = new LanderManager();
  page.lander = Object.assign(lander, { manager, stage, CreatRoleLogic, showScene });
}

export const loadGame = (): Promise<unknown> => import('#game/index');

/** The player stands on a map, and what he does reaches the server. */
export function isInGame(): boolean {
  return Boolean(Game.server?.connected && Logics.storyLogic?.player && !Logics.mapLogic.changeMaping && !Game.server.paused && !Logics.errorLogic.isReConnect && !Logics.errorLogic.isOutdated);
}

/** Why he is not, for whoever looks into a failure. */
export function state(): string {
  const { connected, paused, socketStatus } = Game.server ?? {};
  const { mapLogic, storyLogic, errorLogic, mainLogic } = Logics;
  return JSON.stringify({ connected, paused, socketStatus, hasRole: Boolean(storyLogic?.player), isChanging: mapLogic?.changeMaping, isReConnect: errorLogic?.isReConnect, loaded: mainLogic?._loadMask, isReady: player.isReady() });
}

/** All that can be read on the page, each with what it is written on. */
export function read(node: Sprite = stage, found: [text: string, on: Sprite][] = []): [text: string, on: Sprite][] {
  if (!node.visible || node.alpha === 0) return found;
  const text = node instanceof Button ? node.label : node instanceof Text ? node.text : node instanceof RichText ? node.innerHTML.replace(/<[^>]*>/g, '') : '';
  if (text.trim()) found.push([text.trim(), node]);
  for (const child of node.children) read(child as Sprite, found);
  return found;
}

/** A press reaches what lies around the text, too. */
export function press(node: Sprite): void {
  for (let at: Sprite | null = node; at; at = at.parent) at.event(Events.click);
}
