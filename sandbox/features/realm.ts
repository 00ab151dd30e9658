/*
 * Leads a player from level to level: the tasks of the level are handed in, then he breaks
 * through, at once within a realm or by lasting out a timed room into the next one. His record
 * covers the current level only and is renewed by realmOf when the level differs. The world
 * remembers who has passed which task, and those counts, together with the days gone by, lower the
 * demand on power. Pellets are counted apart and give strength.
 */
import { assign } from '#engine/assign';
import { ItemConst } from '#game/items/ItemConst';
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { MapIdConst } from '#game/map/MapIdConst';
import { conditionRows } from '#game/data/conditions';
import { PropertyEnum as P } from '#game/data/PropertyEnum';
import { Commands } from '#game/net/Commands';
import { int64, uint32 } from '#game/net/record';
import { claimedPowers, otherPellets, passedCount, pelletCounts, RealmAct, realmLevel, realmState } from '#modules/realm/RealmRecords';
import { realmNames, type RealmRow } from '../tables/upmoxiulev';
import { isMet } from '../server/conditions';
import type { Feature } from '../server/Feature';
import { levelsOf, setLevels } from '../server/levels';
import type { Player } from '../server/Player';
import { asks, byAct } from '../server/requests';
import { packedDate } from '../server/roleOf';
import { stayRefusal } from '../server/travel';
import type { World } from '../server/World';
import { demandLeft } from '../server/yields';
import { demandOf } from '../tables/conditionalunlocking.realm';

const { MSG_MOXIULEVEL } = Commands;
const map = MapIdConst.REALMDUJIEMAP;
const dayMs = 86_400_000;
/** Six strikes of lightning, and the way there. */
const tribulationMs = 18_000;
/** Who has stood it reads what he has won. */
const restMs = 30_000;
/**
 * Slot n belongs to bit n - 1 of the mask and to index n - 1 of claimedAt.
 */
const slots = [1, 2, 3, 4] as const;

interface Realm {
  level: number;
  /** A bit for each task that was handed in. */
  mask: number;
  /**
   * When this record was begun, which is when realmOf first met the level. The days that ease a
   * demand count from here.
   */
  openedMs: number;
  /** What was asked of his power then. */
  claimedAt: number[];
}
/**
 * Counts of pellets eaten. The field names double as the kinds that eat accepts, and only `realm`
 * enters into strengthens.
 */
interface Eaten {
  realm: number;
  sky: number;
  through: number;
}
const eatenBy = (player: Player): Eaten => player.memory('realmpellets', () => ({ realm: 0, sky: 0, through: 0 }));
/** Who has passed a task, by 10 x level + task. */
const passed = (world: World) => world.memory('realm', () => ({ passed: {} as Record<number, number[]> })).passed;

/** How far a player is on his level; another level begins anew, wherever it has come from. */
function realmOf(player: Player): Realm {
  const level = levelsOf(player.saved).realm;
  const fresh = (): Realm => ({ level, mask: 0, openedMs: player.world.nowMs, claimedAt: [0, 0, 0, 0] });
  const mine = player.memory('realm', fresh);
  // The object in the player's memory is refilled, not swapped. Mask and claimed demands are
  // cleared with it, so tasks of one level do not count for another.
  if (mine.level !== level) assign(mine, fresh());
  return mine;
}

/**
 * Beyond the last level there is no row, by which breakRefusal knows the top.
 */
const rowOf = ({ world }: Player, level: number): RealmRow | undefined => world.rows<RealmRow>('upmoxiulev')[level];
/**
 * 0 means that the slot has no task: handIn refuses it, and breaking through does not wait for it.
 */
const conditionOf = (player: Player, slot: number): number => rowOf(player, realmOf(player).level)?.[`cond${slot as 1}`] ?? 0;
/**
 * Level 12 and slot 3 make key 123. Slots stay below 10, so two levels cannot share a key.
 */
const countOf = (world: World, level: number, slot: number): number => passed(world)[10 * level + slot]?.length ?? 0;

/** What is left of a demand on power: less with each player who has met it, and with each day. */
function shareOf(player: Player, slot: number): number {
  const { level, openedMs } = realmOf(player);
  const { world } = player;
  // Measured to the world's midnight instead of to now, so the demand changes with the day and not
  // with the hour. Parts of a day are dropped.
  const days = Math.floor((world.midnightMs - openedMs) / dayMs);
  return demandLeft(countOf(world, level, slot), days);
}

/** The player's realm, and the lightning between two of them. */
export const feature: Feature = {
  functions: { MOXIU: { name: 'Cảnh Giới', place: 'grid', level: 30, icon: ['meditation', 'gold'], celebrated: true } },
  icons: {
    'guideicon/18': ['dragon-orb', 'jade'],
    'guideicon/30': ['anvil-impact', 'steel'],
    'guideicon/59': ['horse-head', 'gold'],
    'guideicon/60': ['dress', 'violet'],
    'guideicon/80': ['fairy-wings', 'pink'],
    'guideicon/81': ['ribbon-medal', 'gold'],
    'guideicon/90': ['emerald', 'jade'],
    'guideicon/91': ['spell-book', 'violet'],
    'guideicon/92': ['moon', 'violet'],
    'guideicon/93': ['meditation', 'gold'],
  },
  pictures: {
    ...Object.fromEntries(
      realmNames.flatMap((text, realm) => [
        [`realmbreak/img_sjcg_jd${realm}.png`, { w: 320, h: 100, text }],
        [`realmopen/img_jj_jd${realm}.png`, { w: 320, h: 72, text }],
        [`common/img_jj_ch${realm}.png`, { w: 92, h: 28, text }],
      ]),
    ),
    ...Object.fromEntries(
      [
        ['qq', 'Tầng 1'],
        ['zq', 'Tầng 2'],
        ['hq', 'Tầng 3'],
      ].map(([name, text]) => [`realmbreak/img_sjcg_${name}.png`, { w: 140, h: 44, text }]),
    ),
  },

  commands: {
    [MSG_MOXIULEVEL]: byAct({
      [RealmAct.query]: tellState,
      [RealmAct.task]: asks(int64, handIn),
      // The way within a realm. When the next level belongs to another realm this is refused, and
      // the player has to go through enter.
      [RealmAct.level]: (player) => { if (mayBreakThrough(player, false)) reach(player, realmOf(player).level + 1); },
      [RealmAct.allPassed]: (player) => { for (const slot of slots) tellPassed(player, slot, RealmAct.allPassed); },
      [RealmAct.pellets]: tellPellets,
      // Paying comes first, so without a pellet nothing is counted. Using the item from the bag
      // takes the other way, through `uses`.
      [RealmAct.eat]: (player) => { if (player.bag.pay([{ item: ItemConst.REALMMEDECINE, num: 1 }])) eat(player, 'realm', 1); },
      [RealmAct.claimed]: (player) => player.send(MSG_MOXIULEVEL, claimedPowers, realmOf(player).claimedAt, RealmAct.claimed),
      [RealmAct.eatOther]: asks(otherPellets, (player, { type, count }) => {
        // Any type other than 1 counts as the through pellet. The next line makes the same test
        // for the counter, and the two must stay in step.
        const item = type === 1 ? SPECIALITEM.SKYPELLET : SPECIALITEM.THROUGHPELLET;
        // The count must be positive, because eat adds it as it stands.
        if (count > 0 && player.bag.pay([{ item, num: count }])) eat(player, type === 1 ? 'sky' : 'through', count);
      }),
      [RealmAct.enter]: enter,
    }),
  },
  uses: { [ItemConst.REALMMEDECINE]: (player, amount) => eat(player, 'realm', amount) },

  publishes: {
    moxiuMask: (player) => realmOf(player).mask,
    // Keyed by condition and not by slot, so a reader needs only the condition's number. Slots
    // without a task fall together under 0.
    realmDemands: (player) =>
      Object.fromEntries(slots.map((slot) => [conditionOf(player, slot), { share: shareOf(player, slot), claimedAt: realmOf(player).claimedAt[slot - 1] }])),
  },

  // The record may be missing on a saved player, which counts as no pellets. Ten realm pellets
  // give 25 000, 25 000 and 250 000.
  strengthens({ features }) {
    const { realm = 0 } = (features.realmpellets ?? {}) as Partial<Eaten>;
    return [[P.PROPERTY_ATK, 2500 * realm], [P.PROPERTY_PHYDEF, 2500 * realm], [P.PROPERTY_LIFE, 25_000 * realm]];
  },

  fell(_monster, lay, isBoss) {
    if (isBoss) lay(ItemConst.REALMMEDECINE);
  },

  /** Whoever loses his line there is outside again: no way leads out but the window at its end. */
  leave(player) {
    const { saved, world } = player;
    if (saved.map === map && saved.copy) world.close(world.room(map, saved.copy));
  },

  cheats: {
    realmtasks: {
      about: 'nộp mọi nhiệm vụ cảnh giới',
      run(player) {
        // Goes straight to claim, so neither the condition nor an earlier handing in is checked.
        for (const slot of slots) if (conditionOf(player, slot)) claim(player, slot);
      },
    },
    realmfaster: {
      about: 'số người đã vượt nhiệm vụ thứ n trước bạn (2 2)',
      run(player, [count = 2, slot = 2]) {
        const key = 10 * realmOf(player).level + slot;
        // Zeros take the place of player ids, since countOf looks only at the length of the list.
        // One run adds at most 100.
        passed(player.world)[key] = [...(passed(player.world)[key] ?? []), ...Array.from({ length: Math.min(100, count) }, () => 0)];
        player.world.changed();
        tellAllPassed(player.world, realmOf(player).level, slot);
      },
    },
    realmpellets: { about: 'số Thần Đan Cảnh Giới', run: (player, [amount = 10]) => player.bag.award([ItemConst.REALMMEDECINE, amount]) },
  },
};

function tellState(player: Player): void {
  const { level, mask, openedMs } = realmOf(player);
  // The last four digits of the packed date are cut off: 1 234 567 890 would become 123 456.
  player.send(MSG_MOXIULEVEL, realmState, { level, taskMask: mask, openTime: Math.floor(packedDate(new Date(openedMs)) / 10_000) }, RealmAct.query);
}

const tellLevel = (player: Player, level: number, taskMask: number): void => player.send(MSG_MOXIULEVEL, realmLevel, { level, taskMask }, RealmAct.level);

/**
 * Sends the count for the player's current level. The act comes from the caller: allPassed answers
 * a question, passed reports a change.
 */
function tellPassed(player: Player, slot: number, act: number): void {
  const { level } = realmOf(player);
  player.send(MSG_MOXIULEVEL, passedCount, { key: 10 * level + slot, count: countOf(player.world, level, slot) }, act);
}

/** Whoever still works on it has it easier now. */
function tellAllPassed(world: World, level: number, slot: number): void {
  // The level is compared first because tellPassed counts for the receiver's own level; on another
  // level the news would be about the wrong task.
  for (const other of world.players.values()) if (levelsOf(other.saved).realm === level) tellPassed(other, slot, RealmAct.passed);
}

/**
 * The task must exist, must not have been handed in and must be met. claim repeats none of this,
 * so other callers go without these checks.
 */
function handIn(player: Player, slot: number): void {
  const condition = conditionOf(player, slot);
  if (!condition) return player.tip('Cảnh giới này không có nhiệm vụ đó');
  if (realmOf(player).mask & (1 << (slot - 1))) return player.tip('Nhiệm vụ này đã nộp rồi');
  if (!isMet(player, condition)) return player.tip('Nhiệm vụ chưa hoàn thành');
  claim(player, slot);
}

function claim(player: Player, slot: number): void {
  const { world } = player;
  const mine = realmOf(player);
  const { param2 = 0, param3 = 0 } = conditionRows.row(conditionOf(player, slot)) ?? {};
  // Keeps what was asked at this moment, and only for the condition that demands power; others
  // store 0. With param2 1000, a share of 0.6 and param3 700, the 600 is raised to 700. This must
  // come before the player joins the list below, or his own pass would enter into his demand.
  mine.claimedAt[slot - 1] = conditionOf(player, slot) === demandOf(mine.level) ? Math.max(Math.floor(param2 * shareOf(player, slot)), param3) : 0;
  mine.mask |= 1 << (slot - 1);
  player.changed();
  const key = 10 * mine.level + slot;
  const before = passed(world)[key] ?? [];
  // A player already on the list is not added again, so a repeated claim does not ease the demand
  // for others.
  if (!before.includes(player.id)) passed(world)[key] = [...before, player.id];
  world.changed();
  player.send(MSG_MOXIULEVEL, uint32, slot, RealmAct.task);
  // Comes after the list was stored, so the count sent out includes this pass.
  tellAllPassed(world, mine.level, slot);
}

/** Whether nothing speaks against it; else the player is told. `isFar`: into the next realm. */
function mayBreakThrough(player: Player, isFar: boolean): boolean {
  const refusal = breakRefusal(player, isFar);
  if (refusal) player.tip(refusal);
  return !refusal;
}

/**
 * Gives the first reason against breaking through, or undefined if there is none. It changes
 * nothing and tells nobody; mayBreakThrough passes the text on.
 */
function breakRefusal(player: Player, isFar: boolean): string | undefined {
  const { level, mask } = realmOf(player);
  const [row, next] = [rowOf(player, level), rowOf(player, level + 1)];
  if (!row || !next) return 'Đã đạt Cảnh Giới cao nhất';
  // Slots without a task are passed over: with tasks only in slots 1 and 3, mask 5 is enough.
  if (slots.some((slot) => conditionOf(player, slot) && !(mask & (1 << (slot - 1))))) return 'Hãy nộp đủ nhiệm vụ cảnh giới trước';
  if (player.level < (row.needlev ?? 0)) return `Cần đạt cấp ${row.needlev}`;
  const leadsFar = next.realm !== row.realm;
  // The way chosen must fit the step. A near request cannot cross into another realm, and the
  // lightning cannot be used for a step within one.
  if (leadsFar === isFar) return undefined;
  return isFar ? 'Chưa đến lúc độ kiếp' : 'Cảnh giới kế tiếp phải độ kiếp';
}

function reach(player: Player, level: number): void {
  // Told before the level itself: the window at the end shows what has changed.
  tellLevel(player, level, 0);
  // The mask is not cleared here: the next call of realmOf finds another level and begins a new
  // record.
  setLevels(player, { realm: level });
}

function enter(player: Player): void {
  const { world } = player;
  const busy = stayRefusal(player);
  if (busy) return player.tip(busy);
  if (!player.isAlive || !mayBreakThrough(player, true)) return;
  const { level } = realmOf(player);
  // The room goes by the player's id, so players do not share one.
  const room = world.room(map, player.id);
  const endsMs = world.nowMs + tribulationMs;
  room.goesOn = () => world.nowMs < endsMs;
  world.bring(player, room);
  // Whoever is no longer in this very room when the time is up does not rise. The level is the one
  // read on entering, so the step is a single one.
  room.after(tribulationMs, () => { if (player.room === room) reach(player, level + 1); });
  // 18 000 + 30 000 ms: the room closes 48 seconds after entering, whether or not the level was
  // reached.
  room.after(tribulationMs + restMs, () => world.close(room));
}

/**
 * Only counts and marks the player as changed. Taking the pellets out of the bag is not done here.
 */
function eat(player: Player, kind: keyof Eaten, amount: number): void {
  eatenBy(player)[kind] += amount;
  player.changed();
}

function tellPellets(player: Player): void {
  // The stored object is sent as it is, so the fields of Eaten have to suit the pelletCounts
  // record.
  player.send(MSG_MOXIULEVEL, pelletCounts, eatenBy(player), RealmAct.pellets);
}
