import type { Reward } from '#game/items/rewards';
import { ActionId } from '#game/net/ActionId';
import { actionAnswer } from '#game/net/ActionRecords';
import { Commands } from '#game/net/Commands';
import type { Field } from '#game/net/record';
import { walkAnswer } from '#game/net/WorldRecords';
import type { MapFacts } from '../art/maps/makeMap';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Actor } from './Actor';
import { Drop } from './Drop';
import { Fighter } from './Fighter';
import { isWithin } from './fighting';
import { Monster, type MonsterFacts } from './Monster';
import type { Player } from './Player';
import { Rival, type RivalFacts } from './Rival';
import { isRival } from './rivals';
import type { Roamer } from './Roamer';
import { Schedule } from './Schedule';
import type { World } from './World';

/** Distances in nodes at which others are told about and forgotten; screens show 30 x 17 at most, on phones 22 x 11. */
const sure = { columns: 20, rows: 10 };
const far = { columns: 34, rows: 20 };
const againMs = 1000;
const awaitedMs = 120_000;
/** Where things come to lie, by nodes, until there is no room: apart, so that their names can be read. */
const around = [[0, 0], [3, 1], [-3, 1], [3, -1], [-3, -1], [0, 2], [0, -2], [6, 0], [-6, 0]] as const;

/** A painted map. */
export interface Ground {
  facts: MapFacts;
  mask: Uint8Array;
}

interface Sight {
  /** The steps of both when the client was last told about the actor. */
  steps: number;
  toldAtMs: number;
}

/** One map with everybody on it. Players learn of each other and of monsters by distance. */
export class MapRoom {
  readonly players = new Set<Player>();
  /** Monsters and rivals that live here, also those that lie dead and will return. */
  readonly roamers = new Set<Roamer>();
  readonly drops = new Map<number, Drop>();
  /** Whom an attacker may not hurt here, besides the common rules. */
  spares: ((attacker: Fighter, victim: Fighter) => boolean) | undefined;
  /** Something goes on here that ends for whoever leaves: nothing fetches him away. Copies say when it is over. */
  goesOn: () => boolean = () => this.copy !== 0;
  /** A copy that stays open though nobody is there: what goes on in it belongs to all. */
  isKept = false;
  private readonly actors = new Map<number, Actor>();
  private readonly sights = new Map<Player, Map<Actor, Sight>>();

  private readonly schedule: Schedule;
  /** Who is on his way here, and until when he is waited for: 0 for the first to come, else somebody whose line was lost. */
  private readonly awaited: Map<number, number>;
  private readonly mask: Uint8Array;
  /** The painted map: many maps share one. */
  readonly facts: MapFacts;

  constructor(
    readonly world: World,
    /** Number of the map. */
    readonly id: number,
    /** 0 for the map that all share. */
    readonly copy: number | string,
    ground: Ground,
  ) {
    ({ facts: this.facts, mask: this.mask } = ground);
    this.schedule = new Schedule(world);
    this.awaited = new Map([[0, world.nowMs + awaitedMs]]);
  }

  /** Camps that can be reached on foot from where players arrive, the nearest first. */
  get camps(): MapFacts['camps'] {
    const { camps, spawn } = this.facts;
    const away = ({ column, row }: { column: number; row: number }): number => Math.hypot(column - spawn.column, row - spawn.row);
    return camps.filter(({ region }) => region === spawn.region).sort((a, b) => away(a) - away(b));
  }

  get monsters(): Monster[] {
    return [...this.roamers].filter((roamer) => roamer instanceof Monster);
  }

  /** Whether nobody is here or on his way back. */
  isDeserted(nowMs: number): boolean {
    return !this.isKept && !this.players.size && [...this.awaited.values()].every((untilMs) => untilMs <= nowMs);
  }

  /** Runs something later, as long as the room is open. Answers what calls it off. */
  after(ms: number, run: () => void): () => void {
    return this.schedule.after(ms, run);
  }

  /** Takes away all but the players: for the next floor. */
  clear(): void {
    this.schedule.clear();
    for (const roamer of this.roamers) roamer.remove();
    this.fade([...this.drops.values()]);
  }

  /** The walk grid's value: 0 blocked, else a region. */
  region(column: number, row: number): number {
    const { columns, rows } = this.facts;
    return column < 0 || row < 0 || column >= columns || row >= rows ? 0 : this.mask[4 + row * columns + column];
  }

  /** Whether an actor can walk straight from one node to another. */
  isClear(column: number, row: number, toColumn: number, toRow: number): boolean {
    const region = this.region(column, row);
    const steps = Math.max(Math.abs(toColumn - column), Math.abs(toRow - row));
    for (let i = 1; i <= steps; i++) {
      if (this.region(Math.round(column + ((toColumn - column) * i) / steps), Math.round(row + ((toRow - row) * i) / steps)) !== region) return false;
    }
    return region > 0;
  }

  /** How many nodes from here the nearest other one stands, or will stand. What lies on the ground is in nobody's way. */
  space(column: number, row: number, except: Actor): number {
    let least = Infinity;
    for (const actor of this.actors.values()) {
      const { column: x, row: y } = actor.target ?? actor;
      if (actor !== except && actor instanceof Fighter) least = Math.min(least, Math.hypot(x - column, y - row));
    }
    return least;
  }

  /** Whoever stands here under this id. */
  actor(id: number): Actor | undefined {
    return this.actors.get(id);
  }

  /** Whoever and whatever stands within some nodes of a place. */
  near(around: { column: number; row: number }, nodes: number): Actor[] {
    return [...this.actors.values()].filter((actor) => isWithin(around, actor, nodes));
  }

  /** All who can fight there. */
  fighters(around: { column: number; row: number }, nodes: number): Fighter[] {
    return this.near(around, nodes).filter((actor) => actor instanceof Fighter);
  }

  add(actor: Actor): void {
    actor.room = this;
    this.actors.set(actor.id, actor);
  }

  addMonster(facts: MonsterFacts): Monster {
    return this.settle(new Monster(this.world.newActorId(), this, facts));
  }

  /** A stored player whom nobody plays here; he himself may be anywhere, and who looks at this one learns of him. */
  addRival(player: SavedPlayer, at: RivalFacts): Rival {
    return this.settle(new Rival(this.actors.has(player.id) ? this.world.newActorId() : player.id, this, player, at));
  }

  private settle<R extends Roamer>(roamer: R): R {
    this.roamers.add(roamer);
    this.add(roamer);
    return roamer;
  }

  /** Lays something on the ground, beside what lies there: each thing can be clicked. */
  drop({ column, row }: { column: number; row: number }, type: number, amount = 1, owner = 0, holds?: readonly Reward[]): Drop {
    const lying = [...this.drops.values()];
    const [across, down] =
      around.find(([x, y]) => this.isClear(column, row, column + x, row + y) && !lying.some((one) => one.column === column + x && one.row === row + y)) ??
      around[0];
    const at = { column: column + across, row: row + down };
    const drop = new Drop(this.world.newActorId(), at, type, amount, owner, this.world.nowMs, holds);
    this.drops.set(drop.id, drop);
    this.add(drop);
    return drop;
  }

  take(drop: Drop): void {
    this.drops.delete(drop.id);
    this.remove(drop);
  }

  /** What nobody has taken goes, and whose it was hears of it. */
  private fade(drops: readonly Drop[]): void {
    for (const drop of drops) this.take(drop);
    for (const owner of new Set(drops.map((drop) => drop.owner))) {
      const player = owner ? this.world.file.withId(owner) : undefined;
      if (!player || isRival(player)) continue;
      const his = drops.filter((drop) => drop.owner === owner).flatMap(({ type, amount, holds }) => holds ?? [{ item: type, num: amount }]);
      this.world.happens('leftBehind', this.world, player, his);
    }
  }

  addPlayer(player: Player): void {
    this.awaited.delete(0);
    this.awaited.delete(player.id);
    // He plays himself again.
    const double = this.actors.get(player.id);
    if (double instanceof Rival) double.remove();
    this.players.add(player);
    this.sights.set(player, new Map());
    this.add(player);
  }

  /** Takes an actor off the map; whoever saw it is told. */
  remove(actor: Actor): void {
    this.actors.delete(actor.id);
    actor.room = undefined;
    for (const [player, seen] of this.sights) if (seen.delete(actor)) this.tellGone(player, actor);
  }

  /** `isLost`: his line was, and he may come back. */
  removePlayer(player: Player, isLost = false): void {
    if (isLost) this.awaited.set(player.id, this.world.nowMs + awaitedMs);
    this.players.delete(player);
    this.sights.delete(player);
    this.remove(player);
  }

  /** A player has left for another map, or the game: what is his here goes after him, and nobody here is after him any more. */
  bringAfter(player: Player): void {
    this.fade([...this.drops.values()].filter(({ owner }) => owner === player.id));
    // Nothing moves here once the last one has left: whoever came back soon would be set upon at once.
    for (const roamer of this.roamers) if (roamer.foe === player) roamer.foe = undefined;
  }

  onlookers(actor: Actor): Player[] {
    return [...this.sights].filter(([, seen]) => seen.has(actor)).map(([player]) => player);
  }

  /** Calls for everybody who sees an actor, and for the actor itself if it is a player. */
  tellAll(actor: Actor, tell: (player: Player) => void): void {
    for (const [player, seen] of this.sights) if (player === actor || seen.has(actor)) tell(player);
  }

  /** Sends a record about an actor to everybody who sees it, and to the actor itself if it is a player. */
  show<T>(actor: Actor, command: number, layout: Field<T>, values: T, act?: number): void {
    this.tellAll(actor, (player) => player.send(command, layout, values, act));
  }

  /** An actor walks to a node; it may still be on its way there. */
  walk(actor: Actor, column: number, row: number): void {
    actor.steps++;
    const step = walkAnswer.make({ id: actor.id, nodeX: column, nodeY: row });
    for (const [player, seen] of this.sights) if (player !== actor && seen.has(actor)) player.send(Commands.MSG_WALKEX, walkAnswer, step);
  }

  live(nowMs: number): void {
    this.schedule.live(nowMs);
    for (const roamer of this.roamers) roamer.live(nowMs);
    const gone = [...this.drops.values()].filter(({ goneAtMs }) => nowMs >= goneAtMs);
    if (gone.length) this.fade(gone);
    for (const drop of this.drops.values()) {
      if (drop.becomesFree(nowMs)) for (const { peer } of this.onlookers(drop)) drop.introduce(peer);
    }
    if (this.players.size) this.look(nowMs);
  }

  /** Brings what every player sees up to date. */
  private look(nowMs: number): void {
    for (const [player, seen] of this.sights) {
      for (const actor of this.actors.values()) {
        if (actor === player) continue;
        const columns = Math.abs(actor.column - player.column);
        const rows = Math.abs(actor.row - player.row);
        const sight = seen.get(actor);
        if (columns > far.columns || rows > far.rows) {
          if (sight) {
            seen.delete(actor);
            this.tellGone(player, actor);
          }
          continue;
        }
        // A client forgets by itself what leaves its screen, and screens differ in size. So near the rims of
        // the screens an actor is told about again while one of the two moves, and once more when it comes close.
        const steps = actor.steps + player.steps;
        const isSure = columns <= sure.columns && rows <= sure.rows;
        if (!sight || (isSure ? sight.toldAtMs !== Infinity : sight.steps !== steps && (sight.toldAtMs === Infinity || nowMs - sight.toldAtMs >= againMs))) {
          seen.set(actor, { steps, toldAtMs: isSure ? Infinity : nowMs });
          actor.introduce(player.peer);
          if (actor.target)
            player.send(Commands.MSG_WALKEX, walkAnswer, walkAnswer.make({ id: actor.id, nodeX: actor.target.column, nodeY: actor.target.row }));
        }
      }
    }
  }

  private tellGone(player: Player, actor: Actor): void {
    player.send(Commands.MSG_ACTION, actionAnswer, actionAnswer.make({ action: ActionId.leaveView, userID: actor.id }));
  }
}
