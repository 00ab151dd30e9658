import { createHash } from 'node:crypto';
import type { Server } from 'node:http';
import { Game } from '#game/Game';
import { ItemPosition } from '#game/items/ItemPosition';
import { channels, wayOf } from '#sandbox/channels';
import { activities } from '#sandbox/server/activities';
import type { Feature } from '#sandbox/server/Feature';
import { Bag } from '#sandbox/server/Bag';
import { GameServer } from '#sandbox/server/GameServer';
import { guildOf } from '#sandbox/server/guilds';
import type { Habits } from '#sandbox/server/OtherPeer';
import { Player } from '#sandbox/server/Player';
import type { Products } from '#sandbox/server/purchases';
import type { Ground } from '#sandbox/server/MapRoom';
import { World } from '#sandbox/server/World';
import { PlayerFile, type SavedPlayer } from '#sandbox/players/PlayerFile';
import { openState } from '#sandbox/services/openState';
import { launchParameters, services } from '#sandbox/services/services';
import { gearType } from '#sandbox/tables/itemtype.gear';
import type { Tables } from '#sandbox/tables/Tables';
import { hear, ledgerOfWares, meet, surplus } from './neighbour';

/** What a request took from the player, and whether he has got anything for it. */
interface Deal {
  price: string;
  isFair: boolean;
}

const features = import.meta.glob<Feature>(['../../sandbox/features/*.ts', '!**/*.test.ts'], { eager: true, import: 'feature' });
// Rules that client and server share, and on which ground each map lies.
import.meta.glob(['../../modules/*/contents.ts', '../../modules/*/conditions.ts', '../../sandbox/tables/map.*.ts'], { eager: true });

/** The local host's services and game server, without its pages and files. */
export function startHost(http: Server, origin: string, tables: Tables, grounds: Ground[], worths?: Map<string, object>, habits?: Habits) {
  if (worths) remember(worths);
  Object.assign(Game, { jsons: { ...tables.all('modules'), ...tables.all('res') } });
  const state = openState('data');
  const ledger = new Ledger();
  const world = new World(tables, grounds, [...Object.values(features), ledger.feature, ledgerOfWares], state.players, origin);
  state.habits = habits;
  const server = new GameServer(http, world, state);
  ledger.watch(server);
  world.start();
  return {
    state,
    world,
    deals: ledger.deals,
    /** `way`: a number for any channel; 0 is the host's own. */
    launch: (account: string, way = 0) =>
      launchParameters(account, origin, state, way ? Object.fromEntries(new URLSearchParams(wayOf(Number(Object.keys(channels).at(way % ALL_CHANNELS))))) : {}),
    answer: async (path: string, form: URLSearchParams) => services[path]?.({ method: 'POST', path, query: new URLSearchParams(), form, origin }, state),
    /** Gives a player something to play with: no payment of his. */
    give(player: Player, cheats: readonly string[]): void {
      const { money } = arrivals(player);
      for (const cheat of cheats) world.cheat(player, cheat);
      arrivals(player).money = money;
    },
    /** What he has been told, mostly why not, and whether anything of his has changed since it was asked last. */
    outcome(player: Player): { told: string[]; hasChanged: boolean } {
      const holdings = JSON.stringify(holdingsOf(player));
      const hasChanged = holdings !== ledger.holdings;
      ledger.holdings = holdings;
      return { told: ledger.told.splice(0), hasChanged };
    },
    /** So many cells are left in his pack. */
    fillPack({ bag }: Player, left: number): void {
      const { open, used } = bag.cells();
      for (let free = open - used; free > left; free--) bag.give(gearType(ItemPosition.ITEMPOSITION_WRISTBANDS, 1));
    },
    /** His neighbour on the server does something; tells what. */
    meet: (account: string, below: (limit: number) => number) => meet(world, state.players, account, below),
    /** Everybody with an account, and some others. */
    people: () => state.players.all().slice(0, 10).map(({ id }) => id),
    surplus: () => surplus(world, state.players),
    /** Until the next of the day's events begins or ends. */
    nextHourMs(): number {
      const functions = new Set(Object.values(world.rows<{ functionid: number }>('dailyactivities')).map(({ functionid }) => functionid));
      const hours = [...functions].flatMap((fun) => activities.hours(world, fun)).flatMap(({ from, to }) => [from, to]);
      return Math.min(...hours.filter((ms) => ms > world.nowMs)) - world.nowMs;
    },
    /** The player has paid in his shop. */
    pay(id: string): boolean {
      const order = state.orders.pay(id);
      if (order) world.pay(order.account, order.money, order.product);
      return order !== undefined;
    },
  };
}

/** What made-up players are worth is the same on each host that starts anew. */
function remember(worths: Map<string, object>): void {
  const { derived } = PlayerFile.prototype;
  PlayerFile.prototype.derived = function <T>(player: SavedPlayer, name: string, make: () => T): T {
    const isKept = name === 'strength' && !player.account;
    return derived.call<PlayerFile, [SavedPlayer, string, () => T], T>(this, player, name, isKept ? () => {
      const key = createHash('md5').update(JSON.stringify(player)).digest('base64');
      const known = worths.get(key) ?? (make() as object);
      if (worths.size > MOST_WORTHS) worths.clear();
      worths.set(key, known);
      return { ...known, atMs: Date.now() } as T;
    } : make);
  };
}

const MOST_WORTHS = 50_000;

const ALL_CHANNELS = Object.keys(channels).length;

/** Stands for money. */
const JADE = 960_000_403;

/** How many payments have reached him: forgotten with them, when the host dies. */
const arrivals = (player: Player): { money: number } => player.memory('arrivals', () => ({ money: 0 }));

/** Writes down what players pay, and for which request. */
class Ledger {
  /** By the bytes of the request. */
  readonly deals: Record<string, Deal[]> = {};
  /** Why requests were refused. */
  readonly told: string[] = [];
  holdings = '';
  private paid: string[] = [];
  private before: Record<string, unknown> | undefined;

  readonly feature: Feature = {
    // Whatever is paid for with money brings its KNB, but for what pays for later offers.
    recharged: (player) => void (arrivals(player).money += 1),
    bought: (player, product) => { if (player.world.shared<Products>('products', () => ({}))[product]?.isPrepaid) arrivals(player).money += 1; },
  };

  watch(server: GameServer): void {
    const [answer, pay, { take }] = [server['take'].bind(server), Bag.prototype.hand, activities];
    const remember = (player: Player): void => { this.before ??= holdingsOf(player); };
    const { told } = this;
    let answering: Player | undefined;
    const { tip } = Player.prototype;
    Player.prototype.tip = function (text) {
      if (answering === this) told.push(text);
      tip.call(this, text);
    };
    const note = (price: string): void => void this.paid.push(price);
    // Events write down what he has a right to now, and take its price then.
    activities.take = (player, ...taken) => {
      remember(player);
      take(player, ...taken);
    };
    Bag.prototype.hand = function (type, amount = 1, from) {
      remember(this['player']);
      const isPaid = pay.call(this, type, amount, from);
      if (isPaid) note(`${amount} x ${type}`);
      return isPaid;
    };
    server['take'] = (session, peer, socket, command, body) => {
      this.paid = [];
      this.before = undefined;
      answering = session.player;
      answer(session, peer, socket, command, body);
      answering = undefined;
      if (session.player) hear(command, body.block);
      if (!this.paid.length) return;
      if (this.paid.some((price) => price.endsWith(` x ${JADE}`)) && session.player) arrivals(session.player).money -= 1;
      const request = `${command}:${Buffer.from(body.block).toString('hex')}`;
      (this.deals[request] ??= []).push({ price: this.paid.join(', '), isFair: hasGained(this.before!, holdingsOf(session.player!)) });
    };
  }
}

/** What he has that is worth something: how much of each item, what features remember, without what merely counts his expenses, and what his guild has of him. */
function holdingsOf({ world, id, saved, bag, level }: Player): Record<string, unknown> {
  const { bag: _, arrivals: __, account, activities, daily, ...others } = saved.features as Record<string, object>;
  const today = (daily as { features?: object } | undefined)?.features;
  const items: Record<string, number> = {};
  for (const { type, amount } of bag.items) items[type] = (items[type] ?? 0) + amount;
  const rest = JSON.stringify([saved.name, others, account, activities, today, level, guildOf(world, id)], (name, value: unknown) =>
    name === 'spent' || name === 'myvalue' ? undefined : value,
  );
  return { ...saved.attributes, ...items, rest };
}

/** Something has become more, or other. */
const hasGained = (before: Record<string, unknown>, after: Record<string, unknown>): boolean =>
  before.rest !== after.rest || Object.keys(after).some((key) => Number(after[key]) > (Number(before[key]) || 0));

export type RunningHost = ReturnType<typeof startHost>;
