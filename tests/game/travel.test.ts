/*
 * Checks the rules of getting about over whole tables of maps, bosses, dungeons and events, not
 * over single examples. Handlers of the server's features are called directly with the player, and
 * the room where he then stands is the answer. Most checks gather what is wrong in a list that
 * must end empty, so one run names all the faulty places. Every test begins in the main city, but
 * level, server day and clock stay as the tests before left them.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { DRAGON_ITEM } from '#game/boss/temples';
import { hasTrait, isKind } from '#game/map/mapKindTable';
import { TransferKind } from '#game/map/TransferKind';
import { ActionId } from '#game/net/ActionId';
import { XByteArray } from '#game/net/XByteArray';
import { groundOf, grounds, mainCity } from '#sandbox/maps';
import { bossesOf, fieldSort } from '#sandbox/server/bosses';
import { eventsOf } from '#sandbox/server/events';
import { closedReason, hasUseFor } from '#sandbox/server/functions';
import type { Player } from '#sandbox/server/Player';
import type { World } from '#sandbox/server/World';
import type { BossRow } from '#sandbox/tables/configboss';
import type { StepRow } from '#sandbox/tables/duplicate';
import type { MapRow } from '#sandbox/tables/map';
import { beforeEach, test } from '../play/inOrder';
import { startPlay, type TestPlay } from '../play/startPlay';
import { testPatienceMs } from '../../tools/testPatience';

let play: TestPlay;
let player: Player;
let world: World;
let maps: number[];
const told: string[] = [];
beforeAll(async () => {
  play = await startPlay();
  player = play.there;
  ({ world } = play.host);
  maps = Object.keys(world.rows('map')).map(Number);
  // Tips are caught here and not sent on, so a test can see whether a refusal was explained.
  vi.spyOn(player, 'tip').mockImplementation((text) => void told.push(text));
});
afterAll(() => play.stop());
beforeEach(() => {
  // The way home comes first, since it may bring tips of its own.
  home();
  told.length = 0;
});

function home(): void {
  world.bring(player, world.room(mainCity), undefined, undefined, true);
  // A player who fell would otherwise take his death along into the next check.
  if (!player.isAlive) player.setLife(player.strength.life);
}

/**
 * One row stands for each sort: later rows of the same sort replace the earlier one in the map.
 */
const sortsOf = () => [...new Map(bossesOf(world).rows.map((row) => [bossesOf(world).sortOf(row), row])).values()];
const steps = (): StepRow[] => Object.values(world.rows<StepRow>('duplicate'));
/**
 * A map without a level in its row counts as 0 and is open to all.
 */
const levelOf = (map: number): number => world.rows<MapRow>('map')[map].level ?? 0;
const spotOf = (map: number): [number, number] => [world.room(map).facts.spawn.column, world.room(map).facts.spawn.row];

test('whoever is let in to bosses has the window that shows them, and the way out; there and at events he may walk', () => {
  const blind: unknown[] = [];
  for (const level of [1, 20, 40, 51, 60, 70, 80, 100, 130, 150, 180, 200, 300]) {
    play.cheat(`level ${level}`);
    for (const row of bossesOf(world).rows) {
      const sort = bossesOf(world).sortOf(row);
      const family = world.features.find(({ bosses }) => bosses?.[sort]);
      // Only bosses that let him in are looked at; where he is refused he needs neither window nor
      // way.
      if (bossesOf(world).refusal(player, row)) continue;
      // This is false when the feature has a use for him, otherwise the words for the report. A
      // sort that no feature names is a fault of its own.
      const lack = family ? !hasUseFor(player, family) && 'no window' : `no feature names its sort, ${sort}, under "bosses"`;
      // Field bosses need no window, but the level of their map is checked like that of the
      // others.
      if (sort !== fieldSort && lack) blind.push([level, row.id, lack]);
      if (level < levelOf(row.refreshmap!)) blind.push([level, row.id, 'may not walk there']);
    }
    for (const { fun, maps: own } of eventsOf(world).values()) {
      // A closedReason means that the event is shut to him, so its maps are left out.
      if (!closedReason(player, fun)) for (const map of own) if (level < levelOf(map)) blind.push([level, map, 'may not walk there']);
    }
  }
  expect(blind).toEqual([]);
});

test('every place lies on a painted ground', () => {
  expect(maps.filter((map) => !grounds[groundOf(map)]).map((map) => world.rows<MapRow>('map')[map].name)).toEqual([]);
});

test('maps are what happens on them', () => {
  const wrong: unknown[] = [];
  const check = (what: string, all: Iterable<number>, trait: Parameters<typeof hasTrait>[0]): void => {
    // Several rows may name the same map; the set keeps it from being reported more than once.
    for (const map of new Set(all)) if (!hasTrait(trait, map)) wrong.push([map, what, trait]);
  };
  const events = [...eventsOf(world).values()];
  check('event', events.flatMap((event) => event.maps), 'isCopyMap');
  check('event', events.flatMap((event) => event.maps), 'isDuplicate');
  check('fights between players', events.filter(({ rules }) => rules.rivals && !rules.hunts).flatMap((event) => event.maps), 'isShowAllMap');
  check('dungeon', steps().map(({ mapid }) => mapid), 'isCopyMap');
  check('bosses', bossesOf(world).rows.filter((row) => bossesOf(world).sortOf(row) !== fieldSort).map(({ refreshmap }) => refreshmap!), 'isFightBossMap');
  expect(wrong).toEqual([]);
});

test('to a map of which there are only copies no open way leads, and who stands there without one is out at the next login', () => {
  play.cheat('everything 0');
  const inside: unknown[] = [];
  for (const map of maps) {
    home();
    told.length = 0;
    request(ActionId.requestTrans, TransferKind.fly, map, ...spotOf(map));
    const isThere = player.room!.id === map;
    // If he got there, it is wrong when the room is a copy or the map exists only as copies. If he
    // did not, it is wrong when nobody told him why.
    if (isThere ? player.room!.copy || hasTrait('isCopyMap', map) : !told.length) inside.push([map, 'flight', ...told]);
    home();
    // This is what a player's file would hold if he had left from there with no copy and no way
    // back. Entering the world must then put him somewhere else.
    Object.assign(player.saved, { map, copy: 0, back: undefined });
    world.enter(player);
    if (hasTrait('isCopyMap', map) && player.room!.id === map) inside.push([map, 'login']);
  }
  expect(inside).toEqual([]);
});

test('midnight sends nobody away from bosses though other lands open; those that close for the night count down', () => {
  const HOUR_MS = 3_600_000;
  play.cheat(`give ${DRAGON_ITEM} 100`);
  const bosses = bossesOf(world);
  const mayStay = (): BossRow[] =>
    bosses.rows.filter((row) => !bosses.refusal(Object.create(player, { room: { value: world.room(row.refreshmap!) } }) as Player, row));
  play.cheat('serverday 2');
  const before = mayStay();
  // With an empty list the comparisons below would hold without showing anything.
  expect(before.length).toBeGreaterThan(100);
  play.cheat('serverday 21');
  // Gives the maps, each once, of bosses that let him stay before and no longer do. It asks anew
  // on each call, because day and hour have moved.
  const sentOut = (): number[] => {
    const stay = new Set(mayStay());
    return [...new Set(before.filter((row) => !stay.has(row)).map(({ refreshmap }) => refreshmap!))];
  };
  // The holy lands tell of it themselves.
  expect(sentOut().filter((map) => !isKind('isUpLevBossMap', map))).toEqual([]);
  world.skip(2 * HOUR_MS);
  expect(sentOut().filter((map) => !hasTrait('closesAtNight', map) && !isKind('isUpLevBossMap', map))).toEqual([]);
  // Some map must really have closed by now, or the line above would have had nothing to check.
  expect(sentOut().length).toBeGreaterThan(0);
});

/**
 * Hands the action to each feature that has a handler for it, without a trip through the network;
 * features without one are passed over.
 */
function request(action: number, ...values: number[]): void {
  for (const { actions } of world.features) actions?.[action]?.(player, values, action);
}

/** A request as clients send them: an act, then numbers. What is none, its feature does not read. */
interface Request {
  name: string;
  send(): void;
}

/** Room for an act, then the numbers, and nothing for whoever reads on. */
function bodyOf(values: readonly number[]): XByteArray {
  // The twenty zeros at the end serve handlers that read more numbers than were given.
  const body = new XByteArray();
  body.writeByte(0);
  for (const value of [...values, ...Array.from({ length: 20 }, () => 0)]) body.writeInt64(value);
  return body;
}

/** Everything that a client could ask for: all commands and acts of all features, about bosses, dungeons, places and people. */
function* requests(): Iterable<Request> {
  // The requests come one at a time, and the bodies are shared between them, so each must be sent
  // before the next is asked for. Those that differ only in their numbers bear the same name, by
  // which the caller groups them.
  const [dungeon] = steps();
  const values = [...sortsOf().map(({ id }) => [id]), [dungeon.duplicateid, 1], [1], [113], [TransferKind.fly, 1104, ...spotOf(1104)]].map((some) => ({
    some,
    body: bodyOf(some),
  }));
  for (const { actions = {}, commands = {} } of world.features) {
    for (const action of Object.keys(actions).map(Number))
      for (const { some } of values) yield { name: `action ${action}`, send: () => actions[action](player, some, action) };
    for (const command of Object.keys(commands).map(Number)) {
      for (let act = 0; act < 50; act++) for (const { body } of values) yield {
        name: `${command}/${act}`,
        send() {
          // The act is written over the first byte of the shared body, then the position goes back
          // again so that the handler reads from the start.
          body.pos = 0;
          body.writeByte(act);
          body.pos = 0;
          try {
            commands[command](player, body, world);
          } catch (error) {
            // These bodies are guesses, and one may not fit what a handler reads. Errors of that
            // kind are let pass; all others fail the test.
            if (!(error instanceof RangeError)) throw error;
          }
        },
      };
    }
  }
}

test('nothing that he or others ask for leads a player out of a fight, wherever it goes on, and he reads why', () => {
  for (const event of eventsOf(world).values()) {
    // Events are set going first, so that a request to enter one is not turned away merely because
    // it is not its hour.
    event.force(event.rules.phases?.[0][0] ?? 2, 600);
    event.live();
  }
  // First all requests are tried from the main city, and those that move him are kept. Only these
  // are repeated in each fight, which spares the fights a great number of requests that lead
  // nowhere.
  const ways = new Map<string, Request>();
  for (const one of requests()) {
    if (ways.has(one.name)) continue;
    const { room } = player;
    one.send();
    if (player.room !== room) ways.set(one.name, one);
    // A request may also kill him without moving him; he goes home alive either way, so that the
    // next one starts from the same state.
    if (player.room !== room || !player.isAlive) home();
  }
  expect(ways.size).toBeGreaterThan(10);
  const led: unknown[] = [];
  for (const map of maps.filter((one) => hasTrait('isCopyMap', one))) {
    const fight = world.room(map, 'fight');
    world.bring(player, fight, undefined, undefined, true);
    for (const { name, send } of ways.values()) {
      told.length = 0;
      send();
      // Staying is not enough: he must also have been told something. If he did leave, he is
      // brought back so that the next request is tried in the fight too.
      if (player.room !== fight || !told.length) led.push([map, name, player.room!.id]);
      if (player.room !== fight) world.bring(player, fight, undefined, undefined, true);
    }
    // He falls, and rises where he was.
    player.hurt(player.life, player);
    request(ActionId.quickReborn, 1);
    if (player.room !== fight) led.push([map, 'revival']);
    // Now the fight says that it is over. The same flight that was refused must work, or the rule
    // would hold him there for good.
    fight.goesOn = () => false;
    request(ActionId.requestTrans, TransferKind.fly, 1104, ...spotOf(1104));
    if (player.room === fight) led.push([map, 'stays when it is over']);
  }
  expect(led).toEqual([]);
  // Some hundred thousand requests take a busy machine its time.
}, 5 * testPatienceMs);
