import { assign } from '#engine/assign';
import { skills } from '#game/fight/skills';
import { ItemPosition } from '#game/items/ItemPosition';
import type { EquipLine } from '#game/items/EquipLine';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { learnRefusal } from '#game/items/gearSkills';
import { type Gear, grownTo, growthRefusal, levelOf, stepsOf } from '#game/items/growthSteps';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { powerIn } from '../powerIn';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import { rows as soldForMoney } from '../tables/itemtype.giftpacks';
import type { ItemRow } from '../tables/itemtype';
import type { HeldItem } from './Bag';
import { oneOf } from './chance';
import { gearOf, growthOf } from './growth';
import { powerOf } from './strengthOf';
import type { World } from './World';

/** Whether the server has made a player up. */
export const isRival = ({ server }: SavedPlayer): boolean => server !== undefined;
/** Whether a player belongs to this server: all do but some of those who are made up. */
export const isOfHere = ({ server = 1 }: SavedPlayer): boolean => server === 1;

/** How unlike somebody is to one of this power. */
const away = (world: World, power: number, one: SavedPlayer): number => Math.abs(Math.log(Math.max(1, powerOf(one, world)) / Math.max(1, power)));

/** Those come first against whom somebody of this power would fight best. */
export function nearestFirst(world: World, power: number, all: readonly SavedPlayer[], foeOf = (one: SavedPlayer): SavedPlayer => one): SavedPlayer[] {
  return all.map((one) => ({ one, away: away(world, power, foeOf(one)) }))
    .sort((a, b) => a.away - b.away).map(({ one }) => one);
}

/** Made-up players whose power is nearest to one, the nearest first. `suits` leaves some out. */
export const rivalsNear = (world: World, power: number, count: number, suits: (rival: SavedPlayer) => boolean = () => true): SavedPlayer[] =>
  nearestFirst(world, power, world.file.all().filter((one) => isRival(one) && suits(one))).slice(0, count);

/** When made-up players have fought in an arena last. */
export const lastFights = (world: World): Map<SavedPlayer, number> => world.shared('lastfights', () => new Map<SavedPlayer, number>());
const restMs = 900_000;
const tired = Math.log(1.3);

/** Whom somebody of this power meets in an arena. Who has just fought comes again only where all others are far less his like: nobody meets the same faces all evening. */
export function nextRival(world: World, power: number, suits: (rival: SavedPlayer) => boolean = () => true): SavedPlayer | undefined {
  const last = lastFights(world);
  const rests = (one: SavedPlayer): boolean => world.nowMs - (last.get(one) ?? -restMs) < restMs;
  return world.file.all().filter((one) => isRival(one) && suits(one))
    .map((one) => ({ one, away: away(world, power, one) + (rests(one) ? tired : 0) }))
    .sort((a, b) => a.away - b.away)[0]?.one;
}

/** Now and then one of them does something, while anybody plays: sells, digs, signs in. `suits` leaves some out. Answers what ends it. */
export function nowAndThen(world: World, everyMs: number, act: (rival: SavedPlayer) => void, suits: (rival: SavedPlayer) => boolean = () => true): () => void {
  let end: () => void;
  const wait = (): void => {
    end = world.after(everyMs, () => {
      wait();
      if (!world.players.size) return;
      const rival = oneOf(world.file.all().filter((one) => isRival(one) && suits(one)));
      act(rival);
      world.file.changed(rival);
    });
  };
  wait();
  return () => end();
}

/** Of each line they wear what this much power allows, by their level. */
const allowance = (level: number): number => 10 * level ** 2;
const levelsPerStep = 30;
const [leastSteps, mostSteps] = [2, 10];
const mostSkillLevels = 3;
const pieces = new WeakMap<World, Map<number, Piece[]>>();

/** What can be worn, and how much power it gives. */
interface Piece {
  row: ItemRow;
  power: number;
}

/** Gives a made-up player gear of a line, as good as his level, and lets its places grow. What he wears there already stays. `share`: who has many lines has less of each. */
export function equip(rival: SavedPlayer, world: World, line: EquipLineName, share = 1): void {
  const { first, last } = equipLines[line];
  const { items } = memoryOf(rival, 'bag', () => ({ items: [] as HeldItem[] }));
  const level = rival.attributes[PlayerAttrib.ATTRIB_LEV];
  const allowed = line === 'isPlayerEquip' ? Infinity : (share * allowance(level)) / (last - first + 1);
  const filled = new Set(items.map(({ position }) => position));
  const fresh: number[] = [];
  for (let position = first; position <= last; position++) {
    if (filled.has(position)) continue;
    const piece = piecesFor(world, (equipLines[line] as EquipLine).takes?.(position) ?? position).findLast(
      ({ row, power }) => (row.reqlevel ?? 0) <= level && power <= allowed,
    );
    if (!piece) continue;
    items.push({ id: position, type: piece.row.id, amount: 1, position });
    fresh.push(position);
  }
  if (!fresh.length) return;
  const { places } = growthOf(rival);
  const gear = gearOf(rival, world);
  const most = Math.min(Math.max(leastSteps, share * mostSteps), level / levelsPerStep);
  for (const [, step] of stepsOf(line)) {
    if (step.level === 'type') continue;
    for (const position of fresh) {
      for (let i = 0; i < most && !growthRefusal(step, position, gear); i++) {
        const grown = (places[position] ??= { param1: 0, param2: 0 });
        assign(grown, grownTo(step, grown, levelOf(step, grown) + 1));
      }
    }
  }
  learnSkills(rival, gear, line);
  world.file.changed(rival);
}

/** The first levels of the line's skills, as far as he meets what they ask for. */
function learnSkills(rival: SavedPlayer, gear: Gear, line: EquipLineName): void {
  const learned = (growthOf(rival).skills ??= {});
  for (const skill of (equipLines[line] as EquipLine).skills?.each ?? []) {
    if (skill.isGranted) continue;
    for (let level = 1; level <= mostSkillLevels; level++) {
      const next = skills.row(1000 * skill.type + level);
      if (!next || learnRefusal(next, gear, skill)) break;
      learned[skill.type] = next.id;
    }
  }
}

/** What can be worn in a place, the weakest first; nobody has bought anything for money. */
function piecesFor(world: World, position: number): readonly Piece[] {
  let known = pieces.get(world);
  if (!known) {
    pieces.set(world, (known = new Map()));
    for (const row of Object.values(world.rows<ItemRow>('itemtype'))) {
      const place = row.equipposition ?? 0;
      if (place <= ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE || row.id in soldForMoney) continue;
      const there = known.get(place);
      const piece = { row, power: powerIn(row) };
      if (there) there.push(piece);
      else known.set(place, [piece]);
    }
    for (const there of known.values()) there.sort((a, b) => a.power - b.power);
  }
  return known.get(position) ?? [];
}
