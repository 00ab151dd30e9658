import { vi } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { Derived } from '#game/data/Derived';
import { Followed } from '#game/data/Followed';
import type { LogicBase } from '#game/LogicBase';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { WorldEvent } from '#game/WorldEvent';
import { Dots } from '#game/module/Dots';
import { functionTable } from '#game/mainscreen/functionTable';
import type { NotifyData } from '#game/mainscreen/NotifyData';
import { Hub } from '#game/module/hub';
import { Common } from '#game/Common';
import { features, type FeatureScript } from '#game/module/features';
import { AwaitedAnswer } from '#game/net/AwaitedAnswer';
import { FeatureHandler } from '#game/net/FeatureHandler';
import { HEADER_LENGTH } from '#game/net/protocol';
import { TcpClient } from '#game/net/TcpClient';
import type { Cost, Refusal } from '#game/shop/costs';
import type { Days } from '#sandbox/players/PlayerFile';
import type { Player } from '#sandbox/server/Player';
import type { EventPlay } from './startEvents';
import { collections, steps } from '../../tools/faults/families';
import { commandNames } from '../../tools/faults/requestsOf';

export type Scripts = Readonly<Record<string, FeatureScript>>;

/** What commands are called, those of features once their scripts are there. */
let names: ReadonlyMap<number, string> = commandNames({});

export async function allScripts(): Promise<Scripts> {
  const all = Object.fromEntries(await Promise.all(Object.entries(features).map(async ([name, { script }]) => [name, await script()] as const)));
  names = commandNames(all);
  return all;
}

/** For what plays with the game's families: these features are open. */
export function showFeatures(all: Scripts): void {
  Object.assign(globalThis, all);
  Object.assign(Common.moduleMgr, { hasModule: (name: string) => name in all });
}

/** What is worked out again, or counts time, nobody has to be told. */
const derived = [Sprite, FeatureHandler, BaseAttribute, Derived, Followed, Dots, Hub, AwaitedAnswer] as const;
const ownWays =
  /^(_isInitLogin|isQuery|_notifyData|pending|proxy|occasions|hub|followed|activation|entries|targets|knownTop|next\w*|timer|\w*Timer|clock|countdown|moment|reminded|edge|ending|closing|warning|countedAt|ticks|ends|changed|run|rankings|task|ripens|fellAtMs|curLifeProg|completeTimeLeft|isStale|expiryTask|hasCheckNotifyEquip|lootInfos|competitionScores|poollev|carshop|giftTask|expUseNum|toldExpUseNum|30000|hasRisen|deleteTime|inUse)$/;

/** What runs and what is open these look up anew at each moment. */
const following: readonly string[] = ['actHallLogic', 'distributeLogic', 'funnyActLogic'];
const countsByDay = ([name, { interesting }]: [string, LogicBase]): boolean => Boolean(interesting & WorldEvent.midNight) && !following.includes(name);

/** All plain values that features keep or publish, those that count by the day, and the icons that stand there, by their paths. */
function known(all: Scripts, icons: ReadonlyMap<number, NotifyData>): Map<string, unknown> {
  // An icon that gathers others follows them.
  const gathering = new Set(functionTable.rows().map(({ owner }) => owner));
  const shown = [...icons].filter(([fun, { isShow }]) => isShow && !gathering.has(fun));
  const found = new Map<string, unknown>(shown.map(([fun]) => [`icon ${fun}`, true]));
  const tell = (root: unknown, name: string): void => {
    const seen = new Set<unknown>();
    const look = (value: unknown, path: string, depth: number): void => {
      if (typeof value === 'function' || value === undefined || value === 0 || value === '' || value === false) return;
      if (typeof value !== 'object' || value === null) return void found.set(path, value);
      if (!depth || seen.has(value) || derived.some((kind) => value instanceof kind)) return;
      seen.add(value);
      const entries: Iterable<[unknown, unknown]> =
        value instanceof Map ? value : value instanceof Set ? [...value].map((one) => [one, true]) : Object.entries(value);
      for (const [key, one] of entries) if (!ownWays.test(String(key))) look(one, `${path}.${String(key)}`, depth - 1);
    };
    look(root, name, 5);
  };
  for (const [name, { module }] of Object.entries(all)) tell(module, name);
  for (const [name, logic] of Object.entries(Logics as unknown as Record<string, LogicBase>).filter(countsByDay)) tell(logic, name);
  tell(Logics.commonLogic, 'commonLogic');
  tell(Logics.notifyLogic.buyedNumMap, 'bought');
  return found;
}

/** What features call the player for by what they know at this moment. */
export const calling = (all: Scripts): string[] => Object.entries(all).flatMap(([name, { module }]) => Object.values(module).flatMap((dots) => (
  dots instanceof Dots && Logics.distributeLogic.isFunctionOpen(dots.funId)
    ? Object.keys(dots['checks']).filter((dot) => [dots['ask'](dot)].flat().some((waits) => waits !== false)).map((dot) => `${name} ${dot}`)
    : []
)));

/** Lets so much of the game's time go by at once; what is asked meanwhile is answered. */
export async function passQuickly({ answered }: EventPlay, ms: number): Promise<void> {
  for (let at = 0; at < ms; at += 100) {
    pass(100);
    await answered();
  }
}

const QUIET_MS = 1200;

/** All that features know, once nothing of it changes any more. */
export async function settled(play: EventPlay, scripts: Scripts): Promise<Map<string, unknown>> {
  for (let before = '';;) {
    await passQuickly(play, QUIET_MS);
    const all = known(scripts, play.icons);
    const now = [...all].join();
    if (now === before) return all;
    before = now;
  }
}

/** He raises each kind of look, and each way in which gear grows, by one step; what it takes he is given. */
export async function grow(give: (cost: Cost) => void, answered: () => Promise<void>): Promise<void> {
  const afford = async (refusal: () => Refusal | undefined): Promise<boolean> => {
    for (let tries = 0; tries < 6; tries++) {
      const missing = refusal();
      if (typeof missing !== 'object') return missing === undefined;
      give(missing);
      await answered();
    }
    return false;
  };
  for (const one of collections()) {
    let raised = 0;
    for (const { id } of one.listed()) if (raised < 2 && await afford(() => one.raiseRefusal(id))) {
      one.raise(id);
      raised += 1;
      await answered();
    }
  }
  for (const step of steps) for (const position of step.positions.slice(0, 2)) if (await afford(() => step.refusal(position))) {
    step.raise(position);
    await answered();
  }
}

/** What he has done by number: kills of a kind of bosses, gifts of a place. */
const numbers = Array.from({ length: 60 }, (_, i) => i);

/** He does all that is counted by the day, so often: when midnight takes the counters back, none stands at 0. */
export function useDay({ saved }: Player, times = 1): void {
  const use = (counters: Record<string, unknown>): void => {
    if (!Object.keys(counters).length) for (const id of numbers) counters[id] = times;
    for (const [name, value] of Object.entries(counters)) {
      if (value === 0 || value === false) counters[name] = value === 0 ? times : true;
      else if (typeof value === 'object' && value) use(value as Record<string, unknown>);
    }
  };
  use((saved.features.daily as Days).features);
}

/** These keep the line alive, tell the tests that all is answered, keep a text, heal the player and use what lies in his pack. */
const besides = /^(TICK|CLIENTCTRLBUF (006300|0?1)|ITEM 2 |ACTION (8|9|32) )/;

/** Notes from now on what the page asks for: "DUPLICATE 3 15", the command, its act, and the numbers that follow. */
export function noteQuestions(): Set<string> {
  const asked = new Set<string>();
  const { sendQueue } = TcpClient.prototype;
  vi.spyOn(TcpClient.prototype, 'sendQueue').mockImplementation(function (this: TcpClient, packet, needClear, length) {
    const question = wordsOf(packet.storage.slice(0, length || packet.length)).replaceAll(String(Game.player.id), 'player');
    if (!besides.test(question)) asked.add(question);
    sendQueue.call(this, packet, needClear, length);
  });
  return asked;
}

/** "DUPLICATE 3 15" of a packet. */
export function wordsOf(bytes: Uint8Array): string {
  const body = new DataView(bytes.buffer, HEADER_LENGTH);
  const head = body.byteLength % 8;
  const numbers = Array.from({ length: (body.byteLength - head) / 8 }, (_, i) => body.getBigInt64(head + 8 * i, true));
  const command = names.get(bytes[HEADER_LENGTH - 2] | (bytes[HEADER_LENGTH - 1] << 8))?.replace(/^MSG_/, '');
  if (head !== 1 && head !== 2) return `${command} ${Buffer.from(bytes.subarray(HEADER_LENGTH)).toString('hex')}`;
  return [command, head === 1 ? body.getUint8(0) : body.getUint16(0, true), ...numbers].join(' ');
}
