/*
 * Raises a role inside a running host and measures how it does in fights. begin() logs in once
 * through TestClient, then takes the Player out of the host's world, so the host must run in the
 * same process; from there on requests go straight to the handlers of the world's features,
 * through act() and ask(). liveTo() turns tasks and kills into levels and goods, and grow() spends
 * the goods as the chosen way allows. fight() and hunt() only try the role out: apart() saves its
 * attributes and bag before them and puts both back.
 */
import { assign } from '#engine/assign';
import { GameFunNumber as Fun } from '#game/data/GameFunNumber';
import { equipLines } from '#game/items/equipLines';
import { type GrowthStep, growthSteps } from '#game/items/growthSteps';
import { ItemResource } from '#game/items/ItemResource';
import { between } from '#game/items/places';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { FabaoAct } from '#game/net/FabaoRecords';
import { ItemAct, resolveRequest } from '#game/net/ItemRecords';
import { KerunAct } from '#game/net/KerunRecords';
import { MagicAct, magicAction } from '#game/net/MagicRecords';
import { type Field, int64 } from '#game/net/record';
import { ServerPeer } from '#game/net/ServerPeer';
import { XByteArray } from '#game/net/XByteArray';
import { targetsOf, TaskState, TaskType } from '#game/task/taskTables';
import { HXAct } from '#modules/hxui/HXRecords';
import { RideAct } from '#modules/ride/RideProxy';
import { WaiGuanAct } from '#modules/waiguan/WaiGuanProxy';
import type { Host } from '#sandbox/Host';
import { firstField } from '#sandbox/maps';
import type { SavedPlayer } from '#sandbox/players/PlayerFile';
import { powerIn } from '#sandbox/powerIn';
import { type HeldItem, isWorn } from '#sandbox/server/Bag';
import { tasksOf } from '#sandbox/server/functions';
import { couldRaise, raisePlace } from '#sandbox/server/growth';
import type { MapRoom } from '#sandbox/server/MapRoom';
import { dead, type Player } from '#sandbox/server/Player';
import type { Roamer } from '#sandbox/server/Roamer';
import type { Camp } from '#sandbox/tables/monstersInMap';
import type { MonsterRow } from '#sandbox/tables/monstertype';
import type { TaskRow } from '#sandbox/tables/task';
import { TestClient } from './TestClient';

/** What a player does with all that he is given: he wears what is put on by itself, forges and learns some of his skills besides, or uses everything. */
type Way = 'nothing' | 'some' | 'all';

/**
 * apart() hands out a known number of these and counts what is left; grow() keeps them out of what
 * it uses up.
 */
const POTION = 960_000_601;
const body = between(equipLines.isPlayerEquip);
/** What a role casts by itself, the hardest first, and how often. */
const casts = [105, 104, 113, 106, 109, 112, 111, 107, 108, 101];
const CAST_MS = 600;
/**
 * hunt() charges walking by this: 21 nodes take 3000 ms of the world's time.
 */
const NODES_PER_SECOND = 7;
const LOOKS = [1, 2, 3, 4];
/** What is raised piece by piece beside gear and skills. */
const companions: Readonly<Record<number, { command: number; acts: readonly number[]; table?: string }>> = {
  [Fun.WAIGUAN]: { command: Commands.MSG_WAIGUAN, acts: [WaiGuanAct.upLevel] },
  [Fun.FABAO_VALDOR]: { command: Commands.MSG_FABAO, acts: [FabaoAct.upLevel, FabaoAct.upStar], table: 'magicweapontype' },
  [Fun.EXPLICIT_RIDE]: { command: Commands.MSG_RIDING, acts: [RideAct.active, RideAct.upStep, RideAct.upStar], table: 'ridingtype' },
  [Fun.KERUN]: { command: Commands.MSG_KERUN, acts: [KerunAct.active, KerunAct.upStar, KerunAct.break], table: 'rareanimalstype' },
  [Fun.NEWHUAXING]: { command: Commands.MSG_SKINSYSTEM, acts: [HXAct.upStar], table: 'skinunreal' },
};
/**
 * Tasks of these types cost real kills in doTask(); the others are simply entered as done.
 */
const hunts: readonly number[] = [TaskType.kill, TaskType.kills, TaskType.killThenTalk];

/** A role that lives through the story as its client plays it, without one and without waiting: the world's clock stands still but for its fights. */
export class TestLife {
  private kills = 0;

  private constructor(readonly me: Player, readonly way: Way) {}

  static async begin(host: Host, way: Way, name: string = way): Promise<TestLife> {
    const { role } = await TestClient.play(host.url, name);
    const life = new TestLife(host.world.players.get(role.id)!, way);
    // Nobody reads what it is told.
    assign(life.me, { peer: new ServerPeer(() => {}, () => {}) });
    life.act(ActionId.loginOK);
    return life;
  }

  get monsters(): Readonly<Record<number, MonsterRow>> { return this.me.world.rows<MonsterRow>('monstertype'); }

  /** Where whole camps live. */
  get camps(): Camp[] { return Object.values(this.me.world.rows<Camp[]>('monstersInMap')).flat().filter(({ count }) => count > 1); }

  /** Whom the role hunts when it has nothing else to do. */
  get prey(): MonsterRow {
    // The highest level not above its own, the first camp winning a tie: at level 23, among camps
    // of 10, 20, 20 and 30, the first of 20. There must be such a camp, as reduce() throws on an
    // empty list.
    return this.camps
      .map(({ monster }) => this.monsters[monster])
      .filter(({ level }) => level <= this.me.level)
      .reduce((best, one) => (one.level > best.level ? one : best));
  }

  /** Tasks first, then the fields, until it has reached a level. */
  liveTo(level: number): void {
    // A task may add several kills at once, say from 8 to 13, and so pass over the multiple of ten
    // that calls for grow(). The grow() at the end spends what was gathered since.
    while (this.me.level < level) {
      if (!this.doTask()) this.kill(this.prey.id);
      if (this.kills % 10 === 0) this.grow();
    }
    this.grow();
  }

  /** Fights one after the other until either side lies there. What it has won and lost is forgotten. */
  fight(foe: number | SavedPlayer, potions = 5): { won: boolean; blows: number; seconds: number; least: number; potions: number } {
    const { me } = this;
    const { world } = me;
    const room = world.room(firstField, me.id);
    const { column, row } = room.facts.spawn;
    let [blows, least] = [0, 1];
    return this.apart(room, column, row, potions, (left) => {
      const other: Roamer = typeof foe === 'number' ? room.addMonster({ type: foe, column, row }) : room.addRival(foe, { column, row, sight: 40, team: 2 });
      other.foe = me;
      const begun = world.nowMs;
      // After five minutes of the world's time with both still standing the fight ends as not won.
      while (other.isAlive && me.isAlive && world.nowMs - begun < 300_000) {
        blows += Number(this.cast(other));
        least = Math.min(least, this.pass(CAST_MS));
      }
      return { won: me.isAlive && !other.isAlive, blows, seconds: Math.round((world.nowMs - begun) / 1000), least, potions: potions - left() };
    });
  }

  /** Hunts in a camp by itself: what a minute brings, and takes. */
  hunt({ id }: MonsterRow, minutes = 2): { kills: number; potions: number; deaths: number } {
    const { me } = this;
    const { world } = me;
    // The monster must have a place among `camps`, which leaves out spots with a single one;
    // otherwise this throws.
    const { mapid, x, y } = this.camps.find(({ monster }) => monster === id)!;
    const room = world.room(mapid);
    let [kills, deaths] = [0, 0];
    return this.apart(room, x, y, 999, (left) => {
      const living = () => room.monsters.filter(({ isAlive, table }) => isAlive && table.id === id);
      const away = (one: Roamer): number => Math.hypot(one.column - me.column, one.row - me.row);
      const endsMs = world.nowMs + minutes * 60_000;
      while (world.nowMs < endsMs) {
        const foe = living().sort((a, b) => away(a) - away(b))[0];
        if (foe && away(foe) > 5) {
          // The walk is paid in time before the role is set down. The foe's place is read again
          // afterwards, since it may have moved meanwhile.
          this.pass((1000 * away(foe)) / NODES_PER_SECOND);
          me.place(foe.column + 2, foe.row);
        }
        // Counted after the walk, so that just the deaths from this cast are added, which may be
        // several.
        const before = living().length;
        if (foe) this.cast(foe);
        kills += before - living().length;
        this.pass(CAST_MS);
        // Being in another room counts as a death as well as lying dead. Either way the role is
        // brought back to the camp, whole.
        if (me.isAlive && me.room === room) continue;
        deaths += 1;
        world.bring(me, room, x, y, true);
        this.rise();
      }
      return { kills: kills / minutes, potions: (999 - left()) / minutes, deaths: deaths / minutes };
    });
  }

  /** Somewhere else, whole and with so many potions; then all is as before. */
  private apart<T>(room: MapRoom, column: number, row: number, potions: number, run: (left: () => number) => T): T {
    const { bag, saved, world } = this.me;
    const before = { ...saved.attributes };
    // Each item is copied by itself, because a copied list would still share the item objects and
    // their amounts.
    const items = bag.items.map((item) => ({ ...item }));
    const left = (): number => bag.count(POTION);
    // Its own potions go first, so that left() counts none but those handed out; they return with
    // the saved items.
    if (left()) bag.take(POTION, left());
    if (potions) bag.give(POTION, potions);
    world.bring(this.me, room, column, row, true);
    // Whoever fell here before has come back, and no skill rests.
    world.skip(30_000);
    this.me.team = 1;
    this.rise();
    const result = run(left);
    this.me.team = 0;
    if (room.copy) room.clear();
    assign(saved.attributes, before);
    bag.items.splice(0, Infinity, ...items);
    this.rise();
    return result;
  }

  private rise(): void {
    if (this.me.hasStatus(dead)) this.me.setStatus(dead);
    this.me.setLife(this.me.strength.life);
  }

  /** Lets time go by, with a potion where one is due. Answers the least part of its life meanwhile. */
  private pass(ms: number): number {
    const { me } = this;
    let least = 1;
    // Half a cast at a time, so that a potion is asked for at least every 300 ms: 1000 ms go by as
    // 300, 300, 300 and 100. Life is measured before the potion, which keeps the dips visible.
    for (let left = ms; left > 0; left -= CAST_MS / 2) {
      me.world.skip(Math.min(left, CAST_MS / 2));
      least = Math.min(least, me.life / me.strength.life);
      this.act(ActionId.queryBankRelife);
    }
    return least;
  }

  private cast(foe: Roamer): boolean {
    const { life, id, column, row } = foe;
    // The life from before the first try is the measure. A skill that takes none, for whatever
    // reason, leaves it to the next one; false means that none of them hurt.
    return casts.some((type) => {
      this.ask(
        Commands.MSG_MAGIC,
        magicAction,
        magicAction.make({ action: MagicAct.use, roleId: this.me.id, type, targetId: id, param1: column, param2: row }),
      );
      return foe.life < life;
    });
  }

  private act(action: number, ...values: number[]): void {
    for (const { actions } of this.me.world.features) actions?.[action]?.(this.me, values, action);
  }

  private ask<T>(command: number, layout: Field<T>, values: T, act?: number): void {
    const packet = new XByteArray();
    if (act !== undefined) packet.writeByte(act);
    layout.write(packet, values);
    for (const { commands } of this.me.world.features) {
      // The features share one packet, so each has to find it unread.
      packet.pos = 0;
      commands?.[command]?.(this.me, packet, this.me.world);
    }
  }

  private kill(type: number): void {
    const { me } = this;
    const camp = this.camps.find(({ monster }) => monster === type);
    const room = me.world.room(camp?.mapid ?? firstField);
    if (me.room !== room) me.world.bring(me, room, camp?.x, camp?.y, true);
    const one = room.addMonster({ type, column: me.column, row: me.row });
    one.hurt(one.life, me);
    one.remove();
    this.kills += 1;
    // Copied first, since the loop takes drops out of the room. Those of another owner vanish
    // without reaching the bag.
    for (const drop of [...room.drops.values()]) {
      if (drop.owner === me.id) me.bag.give(drop.type, drop.amount);
      room.take(drop);
    }
  }

  /** The next task that it can take, done on the spot. */
  private doTask(): boolean {
    const { me } = this;
    const book = tasksOf(me);
    // Open is a task that is not in the book, fits the level and whose forerunner, if it has one,
    // is in the book. The lowest `sort` comes first, then the lowest id.
    const next = Object.values(me.world.rows<TaskRow>('task'))
      .filter(({ id, minlev, pretask = 0 }) => !book[id] && minlev <= me.level && (!pretask || book[pretask]))
      .sort((a, b) => a.sort - b.sort || a.id - b.id)[0];
    if (!next) return false;
    if (hunts.includes(next.type)) for (const { kind, amount } of targetsOf(next)) for (let i = 0; i < amount; i++) this.kill(kind);
    book[next.id] = { id: next.id, state: TaskState.complete, progress1: 0, progress2: 0, progress3: 0, times: 1, remain: 0 };
    const { prizeexp = 0, prizeitem1 = 0, prizenum1 = 0 } = next;
    me.bag.award([ItemResource.SPECIAL_EXP, prizeexp], [prizeitem1, prizenum1]);
    // Last, so that whoever hears of it finds the task in the book and the prize given.
    me.world.happens('taskDone', me, next.id);
    return true;
  }

  /** Wears the best, melts the rest, and does with what it has found as its way is. */
  private grow(): void {
    const { me, way } = this;
    const { bag } = me;
    const power = ({ type }: HeldItem): number => powerIn(bag.row(type)!);
    // A function, because wearing changes the answer: it is asked again for melting, when replaced
    // pieces have become loose. Pieces above the role's level are in neither list and stay in the
    // bag.
    const loose = (): HeldItem[] => bag.items.filter(({ type, position }) => {
      const { equipposition = 0, reqlevel = 0 } = bag.row(type) ?? {};
      return !isWorn({ position } as HeldItem) && body.includes(equipposition) && reqlevel <= me.level;
    });
    // Strongest first, so a place changes at most once. With 100 worn and 150 and 120 loose, 150
    // is put on, 120 is no gain, and then 120 and 100 are melted.
    for (const item of loose().sort((a, b) => power(b) - power(a))) {
      const place = bag.row(item.type)!.equipposition!;
      const worn = bag.worn(place);
      if (!worn || power(item) > power(worn)) bag.wear(item, place);
    }
    this.ask(Commands.MSG_ITEM, resolveRequest, { act: ItemAct.resolve, kind: 0, position: 0, ids: loose().map(({ id }) => id) });
    if (way === 'nothing') return;
    const isAll = way === 'all';
    if (isAll) for (const step of Object.values<GrowthStep>(growthSteps)) this.raiseGear(step, 1);
    else this.raiseGear(growthSteps.bless, 2);
    this.learn(isAll ? casts : casts.slice(5));
    if (!isAll) return;
    for (const item of [...bag.items]) if (item.type !== POTION && !isWorn(item)) this.act(ActionId.batchUse, item.id, 0, item.amount);
    for (const fun of Object.keys(companions)) this.raise(Number(fun));
  }

  /** Spends all that it owns on what a function strengthens, and tells whether that was anything. */
  raise(fun: number): boolean {
    const before = this.owned;
    if (fun === Fun.FORGE_BLESS) this.raiseGear(growthSteps.bless, 1);
    if (fun === Fun.SKILL_BASE) this.learn(casts);
    const { command = 0, acts = [], table = '' } = companions[fun] ?? {};
    const ids = table ? Object.keys(this.me.world.rows(table)).map(Number) : LOOKS;
    for (const act of acts) for (const id of ids) this.whilePaid(() => this.ask(command, int64, id, act));
    return this.owned < before;
  }

  private raiseGear(step: GrowthStep, least: number): void {
    // The work is done in the condition itself; an undefined from raisePlace() ends a place, which
    // keeps a refused step from being tried forever.
    for (const place of body) while (couldRaise(this.me, step, place, least) && raisePlace(this.me, step, place) !== undefined);
  }

  private learn(skills: readonly number[]): void {
    for (const type of skills) this.whilePaid(() => this.ask(Commands.MSG_MAGIC, magicAction, magicAction.make({ action: MagicAct.learn, type })));
  }

  private get owned(): number { return this.me.bag.items.reduce((sum, { amount }) => sum + amount, 0); }

  /**
   * Repeats as long as the last run cost something from the bag. From 10 things, runs that leave
   * 7, 4 and 4 make three: the third cost nothing and ends it. The first run always happens, as
   * any count is below Infinity.
   */
  private whilePaid(run: () => void): void {
    for (let before = Infinity; this.owned < before; ) {
      before = this.owned;
      run();
    }
  }
}
