import type { Standing } from '#game/data/conditions';
import type { Gain } from '#game/data/gains';
import type { Reward } from '#game/items/rewards';
import type { RankRecord } from '#game/net/FeatureRecords';
import type { otherRequest } from '#game/net/OtherRecords';
import type { ValueOf } from '#game/net/record';
import type { ServerPeer } from '#game/net/ServerPeer';
import type { XByteArray } from '#game/net/XByteArray';
import type { Emblem } from '../art/look/emblems';
import type { Tone } from '../art/look/pieces';
import type { PictureRecipe } from '../pictures';
import type { SavedPlayer } from '../players/PlayerFile';
import type { BossRow } from '../tables/configboss';
import type { Functions } from '../tables/distribute';
import type { Counted, Deeds, Served } from './activities';
import type { DailyTasks } from './activeness';
import type { BossRules } from './bosses';
import type { DungeonRules } from './dungeons';
import type { EventRules } from './events';
import type { Fighter, Strength } from './Fighter';
import type { Group } from './groups';
import type { Guild } from './guilds';
import type { MapRoom } from './MapRoom';
import type { Monster } from './Monster';
import type { Passive } from './passives';
import type { Player } from './Player';
import type { Products } from './purchases';
import type { World } from './World';

/** What happens in the world, told to every feature that has a listener of that name. */
export interface Happenings {
  /** A player's role is known and his client has been told; he stands on no map yet. */
  login(player: Player, isFirst: boolean): void;
  /** A player has left the game. */
  leave(player: Player): void;
  /** A new day has begun. */
  midnight(world: World): void;
  /** The same for each who plays; and for whoever logs in, as one may have begun while he was away. */
  newDay(player: Player): void;
  /** A map or a copy of one has been opened, for whoever comes: the place for its monsters. */
  opened(room: MapRoom): void;
  /** A player has entered a map, the first one or another, and left one; a lost line leaves it too. */
  entered(player: Player, room: MapRoom): void;
  left(player: Player, room: MapRoom): void;
  /** `victim` has just died. Either may be a player or a monster: `victim instanceof Monster`. */
  killed(killer: Fighter, victim: Fighter): void;
  /** A player who lay there lives again. */
  revived(player: Player): void;
  /**
   * A monster has fallen and leaves spoils: `lay` puts so many of an item there, for the winner, or answers that he has no use for it yet. Who
   * has none of the feature's functions finds nothing of it. A boss brings things of few features at a time, and more of each: heaps, whose
   * amount is named, are larger then.
   */
  fell(monster: Monster, lay: (item: number, amount?: number) => boolean, isBoss: boolean, winner: Fighter): void;
  /** The sale or event of a function was begun or ended by hand. */
  begun(world: World, fun: number): void;
  /** Somebody was hurt, by so much life. It happens many times a second: who only wants to know at the end who did what asks `monster.harm`. */
  struck(attacker: Fighter, victim: Fighter, damage: number): void;
  levelled(player: Player, from: number): void;
  /** A task is complete, and its prize given. */
  taskDone(player: Player, task: number): void;
  /** A piece of gear was put on or taken off, or has become another one. */
  dressed(player: Player, position: number): void;
  /** An item has come into the player's pack. `isOld`: it comes back, or from another player. */
  gained(player: Player, type: number, amount: number, isOld: boolean): void;
  /** Something was won that the player's pack has no room for. */
  overflowed(player: Player, type: number, amount: number): void;
  /** Spoils of somebody, who may be away, lay on the ground until they faded, or until he left the map. */
  leftBehind(world: World, player: SavedPlayer, spoils: readonly Reward[]): void;
  /** An event has brought somebody something that he did not take himself; he may be away. */
  earned(world: World, player: SavedPlayer, rewards: readonly Reward[], title: string): void;
  /** An event on a map of its own is over: the place of somebody who took part, from 1; he may be away. */
  placed(world: World, player: SavedPlayer, fun: number, place: number): void;
  /** A day of a guild is over, perhaps long ago: what its features kept for it. */
  guildDayOver(world: World, guild: Guild, day: number, kept: Record<string, unknown>): void;
  /** Somebody, who may be away, is no longer in a guild, which may be at its end. */
  leftGuild(world: World, guild: Guild, id: number): void;
  /** All members of a guild are in another one now, and it is at its end: what it had is the other's. */
  merged(world: World, from: Guild, into: Guild): void;
  /** A group has another leader, or another aim. */
  led(group: Group, world: World): void;
  /** A player has made so many of a type, by a recipe. */
  made(player: Player, type: number, amount: number): void;
  /** Money or cultivation has come to a player, by its type. */
  enriched(player: Player, type: number, amount: number): void;
  /** Money or items by their type were taken as a price. What goes to another player or comes back is none (`Bag.hand`). */
  spent(player: Player, type: number, amount: number): void;
  /** A player has become more active today; his activeness is now `points`. */
  livened(player: Player, points: number): void;
  /** So many draws of a hunt or spins of a wheel were made; `fun` is the function that it belongs to. */
  drew(player: Player, count: number, fun: number): void;
  /** Something that events count and nothing else tells of: a duel, a star of whatever he collects, a step of the divine ring. */
  did(player: Player, what: Counted, count: number): void;
  /** An activity is over for a player, or begins anew: what he had done in it, when he has done something. */
  ended(player: Player, activity: number, deeds: Deeds): void;
  /** A privilege has become his. */
  privileged(player: Player, id: number): void;
  /** KNB came in for money or spirit jade. */
  recharged(player: Player, amount: number): void;
  /** A product has been paid for, by whatever means, and what it gives has been given. */
  bought(player: Player, product: number): void;
}

/** `raises`: by how many 1/10000 a player's own strength counts more there, and what is of the mountain sea. */
interface MountainSeaGains {
  gains: readonly Gain[];
  raises?: { own?: number; there?: number };
}

/**
 * What a feature's file in `sandbox/features/` exports as `feature`. The server finds the files by itself.
 *
 *   export const feature: Feature = {
 *     commands: { [Commands.MSG_ABATTOIR]: (player, body) => player.send(Commands.MSG_ABATTOIR, abattoirInfo, { ... }, 1) },
 *     actions: { [ActionId.toVipAward]: (player, [level]) => player.answer(ActionId.vipInfo, [level]) },
 *   };
 */
export interface Feature extends Partial<Happenings> {
  /** Its functions: name, icon and from when they are open. */
  functions?: Functions;
  /** Whose materials its `fell` lays, where the function is not its own: nobody finds them before it is open to him. */
  spoilsOf?: keyof Functions;
  /** Maps whose bosses always leave something of it. */
  spoilsAt?(map: number): boolean;
  /** What it lists on the page of the day's activities, by the function that the row leads to. */
  daily?: DailyTasks;
  /** How the host paints pictures that only code names. */
  pictures?: Record<string, PictureRecipe>;
  /** What icons of items and skills show, by the number that tables name: `'item/301': ['ore', 'steel']`. */
  icons?: Record<string, readonly [emblem: Emblem, tone: Tone]>;
  /** Answers to whole commands; the body is good during the call only. */
  commands?: Record<number, (player: Player, body: XByteArray, world: World) => void>;
  /** Answers to clients that play on another server and come here only to ask. */
  visitors?: Record<number, (peer: ServerPeer, body: XByteArray, world: World) => void>;
  /** Answers to the generic requests, by action id; what was not sent reads as 0. */
  actions?: Record<number, (player: Player, values: number[], action: number) => void>;
  /** How timed activities are served, by their content type, where it is not as usual. */
  activities?: Record<number, Served>;
  /** What is sold for money, by product; a function where it stands in tables. All else is worth its KNB alone. */
  products?: Products | ((world: World) => Products);
  /** Rules of dungeons, by their type. */
  dungeons?: Record<number, DungeonRules>;
  /** Rules of boss families, by the sort of their monsters; and bosses that stand in another table than `configboss`. */
  bosses?: Record<number, BossRules>;
  bossRows?(world: World): readonly BossRow[];
  /** Rules of event maps, by their function. */
  events?: Record<number, EventRules>;
  /** What using items of a type brings; they are taken from the pack before. */
  uses?: Record<number, (player: Player, amount: number) => void>;
  /** Why so many of a type cannot be used now: the player reads it, and keeps them. */
  unusable?: Record<number, (player: Player, amount: number) => string | undefined>;
  /** Things of which one is enough for good: who has it, or what it brings, is sold no more (`onceRefusal`). */
  usedOnce?: readonly number[];
  /** What conditions ask of a player, under the names by which the client's features publish it. */
  publishes?: { [Name in keyof Standing]?: (player: Player) => Standing[Name] };
  /** The world has been built: the place for timers and shared state of one's own. */
  start?(world: World): void;
  /** Why a player may not go to a map by himself: he reads it. */
  bars?(player: Player, map: number): string | undefined;
  /** Skills of the player that work by themselves, by their row of `magiceffecttype`: what they do stands there (`passive`). */
  skills?(player: Player): readonly number[];
  /** Skills that he can cast for now, by their row. */
  lends?(player: Player): readonly number[];
  /** What else works by itself in his fights, where no skill brings it. */
  passive?(player: Player): Passive;
  /** How much more a player earns of experience, money or cultivation, by item type, in 1/10000 (`Bag.earn`). */
  earnsMore?(player: Player, type: number): number;
  /** What the feature gives a player, who may be away. Attack, defence and life count here. */
  strengthens?(player: SavedPlayer, world: World): readonly Gain[];
  /** What he has let lie of all that would make him stronger: used little of what he owns, or come with far less than others of his level. So a lord who beat him would put it, and what to do about it. */
  idle?(player: Player): string | undefined;
  /** What of it, or besides it, counts on the mountain-sea maps, where his other strength is worth little. */
  strengthensInMountainSea?(player: SavedPlayer, world: World): MountainSeaGains;
  /** By how many hundredths the feature raises all that he has. */
  raises?(player: SavedPlayer): Partial<Strength>;
  /** What a player may leave undone in a day, by the ids of `findresources`: how often he did, and what each time would have brought. */
  missed?: Record<number, { times(player: Player): number; worth?(player: Player): readonly Reward[] }>;
  /** Scores of rankings, by their type; the player may be away. Who has none is not listed. */
  ranks?: Record<number, (player: SavedPlayer, world: World) => number>;
  /** Rankings that list others than players, the best first: servers, for one. `ranks` still tells a player his own place. */
  rankLists?: Record<number, (world: World) => readonly Pick<RankRecord, 'idKey' | 'name' | 'u64Info1' | 'dwData1'>[]>;
  /** What players may learn of another one, who may be away, by `OtherPlayerAct`. */
  profiles?: Record<number, (peer: ServerPeer, player: SavedPlayer, world: World, asked: ValueOf<typeof otherRequest>) => void>;
  /** Gives a made-up player who has come far, to a level, what such players have of the feature. */
  endows?(rival: SavedPlayer, level: number): void;
  /** Who hears a player on a channel of the chat; nothing: he has nobody to speak to there. */
  hears?: Record<number, (speaker: Player) => Iterable<Player> | undefined>;
  /** What can be tried out at will: "/level 100" in the chat, or the page `/host`. */
  cheats?: Record<string, { about: string; run(player: Player, values: number[], words: string[]): void }>;
  /** Ten times a second. */
  tick?(world: World, nowMs: number): void;
}
