/*
 * Plays made-up players against a server world in the same process and reports requests that break
 * it, cost something for nothing or bring something without end. The client's own methods write
 * the packets, a stub connection catches them in `sent`, and `take` hands them to the world's
 * features. What the player owns and what is remembered of him is compared before and after.
 * Requests that changed something are kept and varied later, also by the players that follow.
 * These come strictly one after the other, since `sent` and the text of the current request are
 * shared.
 */
import { actionRequest } from '#game/net/ActionRecords';
import { actionRequests } from '#game/net/actionRequests';
import { Commander } from '#game/net/Commander';
import { CommandHandler } from '#game/net/CommandHandler';
import { Commands } from '#game/net/Commands';
import { features } from '#game/module/features';
import { Game } from '#game/Game';
import { ServerPeer } from '#game/net/ServerPeer';
import type { TcpClient } from '#game/net/TcpClient';
import { XByteArray } from '#game/net/XByteArray';
import { activities } from '#sandbox/server/activities';
import type { Ground } from '#sandbox/server/MapRoom';
import { Player } from '#sandbox/server/Player';
import type { Tables } from '#sandbox/tables/Tables';
import { randomOf } from '../faults/Clock';
import { startHost } from '../faults/host';
import { type Ask, asksOf, requestsOf } from '../faults/requestsOf';

/**
 * Tries per player; those that send no packet count too.
 */
const REQUESTS = 1500;
/** So often the same may be won one time after the other. */
const PATIENCE = 60;
/** Cheats come by the chat; the others leave the game or only tell of steps. */
const unasked: readonly number[] = [Commands.MSG_TALK, Commands.MSG_WALK, Commands.MSG_WALKEX, Commands.MSG_TICK, Commands.MSG_CONNECT, Commands.MSG_LOGIN];
/** Not held against anybody: life and experience come and go. */
const passing = /^attribute (1|19)$/;

interface Packet { command: number; body: Uint8Array }
/**
 * The name is a key of the askers, or `event`, whose values are the activity, the action and then
 * its numbers.
 */
interface Request { name: string; values: number[] }

/**
 * Filled by the stub connection in `askers`, emptied by `make`.
 */
const sent: Packet[] = [];

/** All that the client can ask, by its own methods. */
async function askers(): Promise<Map<string, Ask>> {
  Game.commander = new Commander();
  Game.commander.initCommands();
  Game.server = { sendQueue: (packet: XByteArray) => {
    // A copy of its own, so that the view over its buffer starts at the packet's first byte. The
    // command stands at byte 6, low byte first, and the body begins at byte 8.
    const bytes = packet.block.slice();
    sent.push({ command: new DataView(bytes.buffer).getInt16(6, true), body: bytes.slice(8) });
  } } as unknown as TcpClient;
  const found = new Map<string, Ask>();
  for (const [feature, { script }] of Object.entries(features)) for (const [name, ask] of requestsOf(await script())) found.set(`${feature}.${name}`, ask);
  // What is dropped is gone.
  const isAsked = (name: string): boolean => !/^(constructor|dropItem|execute|on|_|read|interect|isInter|queue|build)/.test(name);
  // This filter takes the place of the usual one of `asksOf`, which lets through only a few names
  // of handlers that are no proxies.
  for (const [owner, handler] of Object.entries(Game.commander))
    if (handler instanceof CommandHandler) for (const [name, ask] of asksOf(handler, isAsked)) found.set(`${owner}.${name}`, ask);
  const { msgAction } = Game.commander;
  for (const [name, { id, act }] of Object.entries(actionRequests))
    if (id && act === undefined) found.set(`msgAction.${name}`, (msgAction as unknown as Record<string, Ask>)[name].bind(msgAction));
  return found;
}

type Amounts = Record<string, number>;

/** Of everything that he can count. */
function amountsOf({ saved, bag }: Player): Amounts {
  // Stacks of one type are added up: 3 and 4 count as 7, so moving things about in the bag is no
  // change.
  const amounts: Amounts = {};
  for (const [key, amount] of Object.entries(saved.attributes)) amounts[`attribute ${key}`] = amount;
  for (const { type, amount } of bag.items) amounts[type] = (amounts[type] ?? 0) + amount;
  return amounts;
}

/** What features remember of him. */
const memoriesOf = ({ saved: { features: { bag: _, ...others } } }: Player): string => JSON.stringify(others);
/**
 * Looks at the values themselves, because in JSON a NaN would have become null.
 */
const hasNoNumber = (value: unknown): boolean =>
  typeof value === 'number' ? !Number.isFinite(value) : typeof value === 'object' && value !== null && Object.values(value).some(hasNoNumber);

/** What has become more, and what less. */
function change(before: Amounts, after: Amounts): { more: string[]; less: string[] } {
  const [more, less]: [string[], string[]] = [[], []];
  for (const name of new Set([...Object.keys(before), ...Object.keys(after)])) {
    if (passing.test(name)) continue;
    // What is missing on one side counts as 0: three of an item that are used up make -3.
    const difference = (after[name] ?? 0) - (before[name] ?? 0);
    if (difference > 0) more.push(name);
    else if (difference < 0) less.push(name);
  }
  return { more, less };
}

/** Lets players ask for everything, one after the other, and tells what was found. */
export async function askAll(tables: Tables, grounds: Ground[], players: number, first: number, tell: (text: string) => void): Promise<void> {
  const asks = await askers();
  const { world, state } = startHost({ on() {} } as never, 'http://127.0.0.1:1', tables, grounds);
  world.stop();
  const names = [...asks.keys()];
  tell(`${names.length} requests are known`);
  const finds = new Set<string>();
  // By name up to 40 requests that changed something, and the names of those that brought
  // something.
  const [corpus, winning] = [new Map<string, Request[]>(), new Set<string>()];
  let [asked, now] = [0, ''];
  // A find is told once, with the request that first led to it; that request is no part of what
  // makes finds differ.
  const find = (what: string): void => {
    if (finds.has(what)) return;
    finds.add(what);
    tell(`${what}\n    ${now}`);
  };
  // Errors that the server only logs become finds as well. The top of the stack belongs to the
  // text, so another place in the code is another find.
  console.error = (...values: unknown[]) => {
    const error = values.find((value) => value instanceof Error);
    if (error) find(`${now.split(' ', 1)[0]} stumbles: ${error.stack!.split('\n').slice(0, 5).map((line) => line.trim()).join(' < ')}`);
  };
  console.warn = () => undefined;
  // Ids stay grouped by table, so that a small table is drawn as often as a large one. Keys that
  // are no numbers turn into NaN and drop out, and so do tables left empty.
  const tableIds = Object.values({ ...tables.all('res'), ...tables.all('modules') })
    .map((table) =>
      Object.keys(table as object)
        .map(Number)
        .filter((id) => id > 0),
    )
    .filter((ids) => ids.length);
  const running = activities.all(world);

  /** As the server's own connection hands it on; tells whether it was read whole. */
  const take = (player: Player, { command, body }: Packet): boolean => {
    if (unasked.includes(command)) return true;
    asked += 1;
    let isWhole = true;
    // Features read the body from its start, each through a new reader, and one that stumbles does
    // not keep the packet from the next.
    for (const feature of world.features) {
      try {
        const bytes = new XByteArray(body);
        if (command === Commands.MSG_ACTION) {
          const { action, values } = actionRequest.read(bytes);
          feature.actions?.[action]?.(player, values, action);
        } else feature.commands?.[command]?.(player, bytes, world);
      } catch (error) {
        isWhole = false;
        // It was too short: its connection hears of that.
        if (!(error instanceof RangeError)) console.error(error);
      }
    }
    return isWhole;
  };

  // The seed settles the draws, but half of the requests may build on what earlier players left in
  // `corpus`: the same seed after other players takes another course.
  const live = async (seed: number): Promise<void> => {
    const random = randomOf(seed);
    const below = (limit: number): number => Math.floor(random() * limit);
    const oneOf = <T>(list: readonly T[]): T => list[below(list.length)];
    const player = new Player(
      state.players.create(`fuzz${seed}`, `Fuzz${seed}`, 1 + below(2)),
      new ServerPeer(
        () => undefined,
        () => undefined,
      ),
      world,
      state.players,
      () => undefined,
    );
    world.join(player);
    world.greet(player, true);
    world.enter(player);
    for (const cheat of ['everything 100', 'vip 12', 'card 3 30', 'active 200', 'hunt 500']) world.cheat(player, cheat);
    const events = Array.from({ length: 12 }, () => oneOf(running));
    for (const { id } of events) world.cheat(player, `event ${Math.floor(id / 100)} 60`);
    world.cheat(player, 'recharge 5000000');
    // Seven times in twelve a small number, else something from his bag, an id from the tables or,
    // once in twelve, a number at the edge of what 32 bits hold or far beyond.
    const value = (): number => {
      const kind = below(12);
      if (kind < 7) return below(oneOf([2, 4, 10]));
      if (kind === 7) return oneOf(player.bag.items).id;
      if (kind === 8) return oneOf(player.bag.items).type;
      if (kind === 9 || kind === 10) return oneOf(oneOf(tableIds));
      return oneOf([player.id, 2 ** 32 - 1, 2 ** 31, 2 ** 52, 100, 1000, 99999]);
    };
    // What was sent before a method threw is still handed back. `splice` empties the shared list,
    // so the packets can be taken again later.
    const make = ({ name, values }: Request): Packet[] => {
      sent.length = 0;
      if (name === 'event') {
        const [activity, action, ...rest] = values;
        Game.commander.msgAction.sendNumbers(action, [activity, ...rest.slice(0, 5), rest[5]]);
      } else try {
        asks.get(name)!(...values);
      } catch {
        // It wanted something else than numbers.
      }
      return sent.splice(0);
    };
    const fresh = (): Request => {
      const values = Array.from({ length: 6 }, value);
      if (below(3)) return { name: oneOf(names), values };
      const { id, actionid = 0 } = oneOf(events) as { id: number; actionid?: number };
      // The last value, at index 7, is the one that reports call `act`.
      return { name: 'event', values: [Math.floor(id / 100), actionid, 1 + below(8), below(3), 1 + below(3), 0, 0, below(12)] };
    };
    // Changes one value of a copy: half the time by at most 2 up or down but not below 0,
    // otherwise to a new draw.
    const like = ({ name, values }: Request): Request => {
      const next = [...values];
      const at = below(next.length);
      next[at] = below(2) ? Math.max(0, next[at] + below(5) - 2) : value();
      return { name, values: next };
    };
    for (let i = 0; i < REQUESTS; i++) {
      // The name is drawn before the request, so a name with 40 kept requests comes up no more
      // often than one with a single one.
      const request = corpus.size && below(2) ? like(oneOf(oneOf([...corpus.values()]))) : fresh();
      const packets = make(request);
      // This also passes over the time step at the end of the loop.
      if (!packets.length) continue;
      const name = request.name === 'event' ? `event type ${activities.main(world, request.values[0])?.contenttype} act ${request.values[7]}` : request.name;
      // Has to be set before the packets are taken, as finds and logged errors quote it.
      now = `${name} ${JSON.stringify(request.values)}`;
      const [before, knew] = [amountsOf(player), memoriesOf(player)];
      // Stops at the first packet that was not read whole.
      const isWhole = packets.every((packet) => take(player, packet));
      let after = amountsOf(player);
      const knows = memoriesOf(player);
      if (knows !== knew && hasNoNumber(player.saved)) find(`${name} remembers no number`);
      // Only amounts that changed are looked at, but NaN differs even from itself and so is always
      // told.
      for (const [what, amount] of Object.entries(after))
        if (amount !== before[what] && !(amount >= 0 && Number.isInteger(amount))) find(`${name} leaves ${amount} of ${what}`);
      const { more, less } = change(before, after);
      const isOther = knows !== knew;
      if (!isWhole && (more.length || less.length || isOther)) find(`${name} changes something and stumbles`);
      if (less.length && !more.length && !isOther) find(`${name} takes ${less.slice(0, 4).join(', ')} for nothing`);
      if (more.length || less.length || isOther) {
        const known = corpus.get(name) ?? [];
        corpus.set(name, known);
        // Once 40 are kept, a new one replaces any of them, so the list goes on changing.
        if (known.length < 40) known.push(request);
        else known[below(40)] = request;
        if (more.length) winning.add(name);
      }
      // The same packets again, as long as they bring something and cost nothing. A gift to be had
      // three times stops with `times` at 3; a find needs 60 wins in a row, the first one
      // included.
      if (more.length && !less.length) {
        let times = 1;
        for (; times < PATIENCE; times++) {
          // Compared with the time before, not with the start, or an old gain would count again.
          const last = after;
          for (const packet of packets) take(player, packet);
          after = amountsOf(player);
          const next = change(last, after);
          if (!next.more.length || next.less.length) break;
        }
        if (times === PATIENCE) find(`${name} brings ${more.slice(0, 4).join(', ')} without end`);
      }
      if (i % 50 === 0) {
        // Errors from here on are put down to time, not to the last request.
        now = 'time passes';
        world.skip(1000 * below(100));
        // Lets callbacks that are waiting run before the next request.
        await new Promise((done) => { setImmediate(done); });
      }
    }
    world.leave(player);
  };
  for (let seed = first; seed < first + players; seed++) {
    await live(seed);
    tell(`${seed - first + 1} players, ${asked} requests, ${finds.size} finds, ${corpus.size} kinds change something, ${winning.size} bring something`);
  }
}
