import { beforeAll, expect, test } from 'vitest';
import { Sprite } from '#engine/Sprite';
import { pass } from '#engine/testTime';
import type { Actor } from '#game/actors/Actor';
import { ActorManager } from '#game/actors/ActorManager';
import { monstertype } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { itemTypes } from '#game/items/itemTables';
import { MsgItemInfo } from '#game/net/MsgItemInfo';
import { MsgPlayerInfo } from '#game/net/MsgPlayerInfo';
import { ActorKind } from '#game/net/WorldRecords';
import { StatusType } from '#game/status/StatusType';
import { isSpoil } from '#game/story/MonsterSort';
import { carry, comeTo, FIELD, game, HERE, meet, meetMonster, openWorld, quietly } from '../play/inWorld';

/*
 * Who leaves gives his figure back, and somebody else comes in it: nothing of the one before may be left on it.
 */

const DEPTH = 4;
const SEEN_MS = 400;
const [FIRST, NEXT] = [100_000_061, 100_000_062];
/** What a part says that has nothing to do: it may not be there at all. */
const isAtRest = /^(-1|0|false|)$/;
/** The model stays with the figure, and the pool has marks of its own. */
const isOfPool = /^(_mesh|mesh|headJoint|_jointPoseCache|_animator|_mouseComponent|poses|inLink|inLinkTime|nextLink)$/;

/** All that a figure and its parts hold, by their paths. */
function held(figure: Actor): Map<string, string> {
  const found = new Map<string, string>();
  const seen = new Set<unknown>();
  const look = (one: object, path: string, depth: number): void => {
    if (seen.has(one) || one instanceof Sprite) return;
    seen.add(one);
    const entries: Iterable<readonly [unknown, unknown]> =
      one instanceof Map ? one : one instanceof Set ? [...one].map((value) => [value, true]) : Object.entries(one);
    for (const [key, value] of entries) {
      if (typeof value === 'function' || value === undefined || value === null || typeof key === 'object' || isOfPool.test(String(key))) continue;
      const place = path + String(key);
      if (typeof value !== 'object') found.set(place, String(value));
      else if (depth) look(value, `${place}.`, depth - 1);
    }
  };
  look(figure, '', DEPTH);
  return found;
}

type Figure = Actor | undefined;
/** What may happen to somebody before he leaves. */
type Deeds = Readonly<Record<string, (figure: Actor) => void>>;

/** Deeds that take numbers: what he wears, who goes with him, where he goes. */
const isDeed = /^(change(?!Action)|makeOver|letFall|showPopText|runTo|force|selected|turn)/;

/** Whatever can be told to a figure, one thing after the other. */
function changes(figure: Actor): Deeds {
  const found: Record<string, (figure: Actor) => void> = {};
  for (let kind = Object.getPrototypeOf(figure) as object; kind && kind !== Object.prototype; kind = Object.getPrototypeOf(kind) as object)
    for (const [name, { set, get, value: does }] of Object.entries(Object.getOwnPropertyDescriptors(kind)))
      if (set && get) found[name] ??= (one) => {
        const value = Reflect.get(one, name) as unknown;
        if (typeof value === 'number' || typeof value === 'boolean') Reflect.set(one, name, typeof value === 'number' ? value + 1 : !value);
      };
      else if (typeof does === 'function' && isDeed.test(name))
        found[`${name}()`] ??= (one) => void (does as (...values: unknown[]) => unknown).call(one, 1, 1, 1);
  return found;
}

/** Something that lies on the ground. */
function lay(id: number, sort: number, type: number): Figure {
  const { column, row } = HERE;
  const told = { sort, itemtype: itemTypes.rows()[0].id!, amount: 5, nodeX: column + 3, nodeY: row };
  game.story.onActorIn(Object.assign(MsgItemInfo.instance.init(id, ActorKind.monster, type), told));
  return game.story.getActorById(id);
}

const statuses = Object.entries(StatusType);

/** What somebody has who comes in the figure of another, and would not have in one of his own. */
function leftOnFigures(): string[] {
  comeTo(FIELD);
  const { actorManager } = Common;
  const numbers = Object.entries(MsgPlayerInfo.instance).flatMap(([name, value]) =>
    typeof value === 'number' && !/^(id|type|key|sort|life|maxLife)$|[nN]ode/.test(name) ? [name] : [],
  );
  const lines = new Set<string>();
  const stay = (figure: Figure, deed: (figure: Actor) => void = () => undefined): Map<string, string> => {
    pass(SEEN_MS, 50);
    quietly(() => deed(figure!));
    pass(SEEN_MS, 50);
    const told = held(figure!);
    game.story.onActorOut(figure!.id);
    pass(SEEN_MS, 50);
    return told;
  };
  /** Who comes in a figure of his own is the same each time. */
  const owns = new Map<(id: number) => Figure, Map<string, string>>();
  const ownOf = (comes: (id: number) => Figure): Map<string, string> => {
    Common.actorManager = new ActorManager();
    return stay(comes(NEXT));
  };
  const compare = (what: string, comes: (id: number) => Figure, deed?: (figure: Actor) => void): void => {
    const own = owns.get(comes) ?? owns.set(comes, ownOf(comes)).get(comes)!;
    Common.actorManager = new ActorManager();
    stay(comes(FIRST), deed);
    const told = stay(comes(NEXT));
    for (const path of new Set([...own.keys(), ...told.keys()]))
      if (own.get(path) !== told.get(path) && (own.has(path) || !isAtRest.test(told.get(path)!)))
        lines.add(`${what}: ${path} ${told.get(path)} in place of ${own.get(path)}`);
  };
  const player = (id: number): Figure => meet(id);
  for (const name of numbers) compare(`a player of ${name}`, (id) => meet(id, { [name]: 1 }));
  for (const [name, type] of statuses) compare(`a player who had ${name}`, player, () => carry(FIRST, type));
  const sorts = new Map(monstertype.rows().map(({ sort, id }) => [sort, id]));
  const all: Record<string, (id: number) => Figure> = {
    'a player': player,
    ...Object.fromEntries(
      [...sorts].map(([sort, type]) => [`one of sort ${sort}`, (id: number) => (isSpoil(sort) ? lay(id, sort, type) : meetMonster(id, type))]),
    ),
  };
  for (const [kind, comes] of Object.entries(all)) {
    const figure = comes(FIRST);
    if (!figure) continue;
    const deeds = changes(figure);
    game.story.onActorOut(FIRST);
    for (const [name, deed] of Object.entries(deeds)) compare(`${kind} whose ${name} was another`, comes, deed);
  }
  Common.actorManager = actorManager;
  return [...lines];
}

beforeAll(openWorld, 100_000);

test('who comes in the figure of somebody who has left has nothing of his', () => {
  expect(leftOnFigures()).toEqual([]);
}, 100_000);
