import { vi } from 'vitest';
import { activityOf } from '#game/activity/activityTables';
import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { raiseWorldEvents } from '#game/main/worldEvents';
import { NotifyData } from '#game/mainscreen/NotifyData';
import { features } from '#game/module/features';
import { activities } from '#sandbox/server/activities';
import { startPlay, type TestPlay } from './startPlay';

/** The client at play in the local server's events. */
export interface EventPlay extends TestPlay {
  /** What the server has told the player. */
  told: string[];
  icons: ReadonlyMap<number, NotifyData>;
  iconOf(fun: number): NotifyData;
}

export const activity = (id: number): CommonActivityMainData => Logics.funnyActLogic.recordOf(id)!;

/** Begins when these activities are there. */
export async function startEvents(...ids: readonly number[]): Promise<EventPlay> { return follow(await startPlay(), ids); }

async function follow(play: TestPlay, ids: readonly number[] = []): Promise<EventPlay> {
  const told: string[] = [];
  const { there } = play;
  const tip = there.tip.bind(there);
  vi.spyOn(there, 'tip').mockImplementation((text) => {
    told.push(text);
    tip(text);
  });
  // The main screen that holds the icons is not there.
  const icons = new Map<number, NotifyData>();
  const { mainScreenLogic } = Logics;
  const before = new Map(mainScreenLogic['records']);
  const iconOf = (fun: number): NotifyData => icons.get(fun) ?? icons.set(fun, before.get(fun) ?? new NotifyData(fun)).get(fun)!;
  for (const fun of before.keys()) iconOf(fun);
  Object.assign(mainScreenLogic, { registerIcon: iconOf, getRegisterNotifyData: iconOf });
  Logics.funnyActLogic.toQueryInfo();
  await play.until(() => ids.every((id) => activity(id)));
  return Object.assign(play, { told, icons, iconOf });
}

/** Begins with a player who has everything, and with every feature's script loaded. */
export async function startWithEverything(opening?: (play: EventPlay) => void): Promise<EventPlay> {
  const play = await startEvents();
  play.cheat('everything 0');
  opening?.(play);
  return openAll(play);
}

/** All events run, the player may do whatever they offer, and has done all that they count. */
export function beginEvents({ cheat, host: { world } }: EventPlay): void {
  for (const gift of ['vip 12', 'card 1 27', 'card 2 30', 'card 3 29', 'recharge 5000000', 'active 200']) cheat(gift);
  const later = activities.all(world).filter(({ id }) => !activities.runs(world, activityOf(id)));
  for (const fun of new Set(later.map((row) => row.fun))) cheat(`event ${fun} 3000`);
}

/** The same player on a page that knows nothing yet. */
export const comeBack = async (host: unknown): Promise<EventPlay> =>
  openAll(await follow(await startPlay(undefined, undefined, undefined, host as TestPlay['host'])));

async function openAll(play: EventPlay): Promise<EventPlay> {
  await play.until(() => Game.player.level > 1000);
  return openFeatures(play);
}

/** Every feature's script is there, whether its function is open to the player or not. */
export async function openFeatures(play: EventPlay): Promise<EventPlay> {
  raiseWorldEvents();
  Object.assign(Game.jsons, { getMonsterLocation: () => undefined });
  for (const script of await Promise.all(Object.values(features).map((feature) => feature.script()))) play.open(script);
  return play;
}
