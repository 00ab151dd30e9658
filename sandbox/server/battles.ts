import { assign } from '#engine/assign';
import { ActionId } from '#game/net/ActionId';
import { StatusType } from '#game/status/StatusType';
import type { SavedPlayer } from '../players/PlayerFile';
import type { Fighter } from './Fighter';
import type { MapRoom } from './MapRoom';
import { dead, Player } from './Player';
import { riseFirst } from './refusals';
import { Rival } from './Rival';
import { lastFights } from './rivals';
import { longDate } from './roleOf';
import { settle, stake } from './stakes';
import { strengthLike } from './strengthOf';
import { stayRefusal } from './travel';
import type { World } from './World';

interface Node {
  column: number;
  row: number;
}

/** A connected player fights himself; for who is only named by his record, his double does. */
export type Contender = Player | SavedPlayer;

export const savedOf = (one: Contender): SavedPlayer => (one instanceof Player ? one.saved : one);

interface BattleForm {
  map: number;
  sides: readonly [readonly Contender[], readonly Contender[]];
  /** Where they stand, by side; left out: face to face in the middle of the map. */
  places?: readonly [readonly Node[], readonly Node[]];
  lives?: number;
  /** Whose match a double is, and as strong as he; left out: as who he stands for. */
  matchOf?(double: SavedPlayer): Contender;
  /** So long nobody can be hurt. */
  readyMs?: number;
  lastsMs: number;
  /** Who has won when the time is over; left out, the side that has lost less. */
  byTime?: Side;
  /** Takes what it costs a player. */
  pays?(player: Player): void;
  /** A player has come, for the first time or after a lost line: then it may be decided already. */
  came?(battle: Battle, player: Player): void;
  /** Somebody has fallen or risen, or the fight begins. */
  changed?(battle: Battle): void;
  /** It is decided; whoever is still there is brought back after a while. */
  over(battle: Battle, winner: Side): void;
}

type Side = 1 | 2;

interface Member {
  /** Under this id the map knows him. */
  id: number;
  saved: SavedPlayer;
  side: Side;
  place: Node;
  lives: number;
  kills: number;
  /** He has stood there: his life is what the fight has left him. */
  hasCome: boolean;
  /** When his line was lost last. */
  lostAtMs?: number;
  /** He has gone by his own will: that counts as lost, whatever becomes of his side. */
  hasGivenUp?: boolean;
}

/** Until the fight begins all are of one team. */
const truce = 9;
const apart = 5;
const beside = 3;
const sight = 40;
const returnsMs = 5000;
const lyingMs = 1500;
const staysMs = 25_000;
/** Whose line was lost may come back for so long. */
const awayMs = 40_000;

/** Two sides of players in a copy of a map, until one has no lives left: duels, robberies, three against three. */
export class Battle {
  readonly room: MapRoom;
  readonly members: readonly Member[];
  readonly beginsAtMs: number;
  /** Once it is decided. */
  winner: Side | undefined;
  private hasBegun = false;
  private readonly callOff: (() => void)[];

  constructor(readonly world: World, readonly form: BattleForm) {
    const { map, sides, lives = 1, readyMs = 0, lastsMs } = form;
    this.beginsAtMs = world.nowMs + readyMs;
    this.room = world.room(map, `battle${world.newActorId()}`);
    battles(world).set(this.room, this);
    this.room.goesOn = () => !this.isOver;
    this.members = sides.flatMap((side, s) => side.map((one, i): Member => {
      const saved = savedOf(one);
      return { id: saved.id, saved, side: (s + 1) as Side, place: form.places?.[s][i] ?? this.spot(s, i), lives, kills: 0, hasCome: false };
    }));
    const all = sides.flat();
    for (const one of all) if (one instanceof Player) stake(one, map, this.room.copy, () => form.pays?.(one));
    this.members.forEach((member, i) => {
      if (all[i] instanceof Player) return;
      const rival = this.room.addRival(member.saved, {
        ...member.place,
        sight,
        team: truce,
        respawnMs: lives > 1 ? returnsMs : undefined,
        strength: form.matchOf && strengthLike(savedOf(form.matchOf(member.saved)), member.saved, world),
      });
      member.id = rival.id;
      lastFights(world).set(member.saved, world.nowMs);
    });
    this.members.forEach(({ place }, i) => {
      const one = all[i];
      if (one instanceof Player) world.bring(one, this.room, place.column, place.row);
    });
    this.callOff = [world.after(readyMs, () => this.begin()), world.after(readyMs + lastsMs, () => this.timeOver())];
  }

  get isOver(): boolean {
    return this.winner !== undefined;
  }

  member(id: number): Member | undefined {
    return this.members.find((one) => one.id === id);
  }

  fighter({ id }: Member): Fighter | undefined {
    const actor = this.room.actor(id);
    return actor instanceof Player || actor instanceof Rival ? actor : undefined;
  }

  players(): Player[] {
    return [...this.room.players].filter(({ id }) => this.member(id));
  }

  /** Kills of a side. */
  score(side: Side): number {
    return this.members.reduce((sum, member) => sum + (member.side === side ? member.kills : 0), 0);
  }

  /** He comes, for the first time or after a lost line. */
  take(player: Player): void {
    const member = this.member(player.id);
    if (!member) return;
    player.team = this.hasBegun && !this.isOver ? member.side : truce;
    player.setStatus(StatusType.quietDeath, { value: 1 });
    if (!member.lives) player.setStatus(dead, { value: 1 });
    else if (!member.hasCome || !player.life) player.setLife(player.strength.life);
    member.hasCome = true;
    player.answer(ActionId.fightEnds, [longDate(this.beginsAtMs + this.form.lastsMs)]);
    this.form.came?.(this, player);
    this.form.changed?.(this);
    if (this.isOver) this.seeOff(player);
  }

  fell(victim: Fighter, killer: Fighter): void {
    const member = this.member(victim.id);
    if (!member || this.isOver) return;
    member.lives -= 1;
    const by = this.member(killer.id);
    if (by && by.side !== member.side) by.kills += 1;
    if (victim instanceof Player) {
      victim.setStatus(dead, { value: 1 });
      if (member.lives) this.room.after(returnsMs, () => this.revive(victim));
    } else if (victim instanceof Rival) {
      if (!member.lives) this.room.after(lyingMs, () => victim.remove());
      // As players do, he rises where he fell: a side whose start is nearer to the fight would win it.
      else assign(victim.facts, { column: victim.column, row: victim.row });
    }
    this.form.changed?.(this);
    this.check(member.side);
  }

  /** His line was lost: the others do not wait for him for ever. */
  lost(player: Player): void {
    const member = this.member(player.id);
    if (!member) return;
    const { nowMs } = this.world;
    member.lostAtMs = nowMs;
    // Two short breaks are no long one.
    this.world.after(awayMs, () => { if (member.lostAtMs === nowMs && !this.fighter(member)) this.strike(member); });
  }

  /** He has gone by his own will: he does not come back. */
  gaveUp(player: Player): void {
    const member = this.member(player.id);
    if (!member || this.isOver) return;
    member.hasGivenUp = true;
    this.strike(member);
  }

  /** His side goes on without him. */
  private strike(member: Member): void {
    if (this.isOver) return;
    member.lives = 0;
    this.check(member.side);
  }

  private revive(player: Player): void {
    if (player.room !== this.room || this.isOver) return;
    player.setStatus(dead);
    player.setLife(player.strength.life);
  }

  private begin(): void {
    this.hasBegun = true;
    for (const member of this.members) {
      const fighter = this.fighter(member);
      if (fighter) fighter.team = member.side;
    }
    this.form.changed?.(this);
  }

  private check(side: Side): void {
    if (this.members.every((member) => member.side !== side || member.lives === 0)) this.end(side === 1 ? 2 : 1);
  }

  private timeOver(): void {
    const left = (side: Side): number => this.members.filter((member) => member.side === side)
      .reduce((sum, member) => sum + member.lives + (this.fighter(member)?.life ?? 0) / (1 + (this.fighter(member)?.strength.life ?? 1)), 0);
    this.end(this.form.byTime ?? (left(1) > left(2) ? 1 : 2));
  }

  private end(winner: Side): void {
    if (this.isOver) return;
    this.winner = winner;
    settle(this.room);
    for (const end of this.callOff) end();
    for (const member of this.members) {
      const fighter = this.fighter(member);
      if (fighter) fighter.team = truce;
    }
    for (const player of this.players()) this.seeOff(player);
    // Where nobody tells him how it has ended, there is nothing to come back for.
    if (!this.form.came) this.world.after(staysMs, () => this.world.close(this.room));
    this.form.over(this, winner);
  }

  /** He has time to read how it has ended. */
  private seeOff(player: Player): void {
    this.room.after(staysMs, () => { if (player.room === this.room) this.world.bringBack(player); });
  }

  private spot(side: number, i: number): Node {
    const { camps: [middle], facts: { spawn } } = this.room;
    const { column, row } = middle ?? spawn;
    const away = side ? 1 : -1;
    for (let far = apart; far > 0; far--)
      if (this.room.isClear(column, row, column + away * far, row + beside * i)) return { column: column + away * far, row: row + beside * i };
    return { column, row };
  }
}

const battles = (world: World): WeakMap<MapRoom, Battle> => world.shared('battles', () => new WeakMap<MapRoom, Battle>());

/** The battle that a player or his double is in. */
export const battleOf = ({ room, world }: { room?: MapRoom; world: World }): Battle | undefined => (room ? battles(world).get(room) : undefined);

/** A player goes to rob somebody, or to win back what was robbed: he has to bring him down in time. His line may break meanwhile. */
export function raid(
  player: Player,
  foe: SavedPlayer,
  { map, lastsMs, pays }: Pick<BattleForm, 'map' | 'lastsMs' | 'pays'>,
  over: (player: Player, hasWon: boolean) => void,
): void {
  const { world } = player;
  new Battle(world, {
    map,
    lastsMs,
    pays,
    byTime: 2,
    sides: [[player], [foe]],
    over: (_battle, winner) => over(world.players.get(player.id) ?? player, winner === 1),
  });
}

/** Leads a player out of his battle, which he gives up if it is still on. */
export function leaveBattle(player: Player): void {
  player.world.bringBack(player);
}

/** Why a player cannot be taken to a fight now. */
export const fightRefusal = (player: Player): string | undefined => (!player.isAlive ? riseFirst : stayRefusal(player));
