import { skills } from '#game/fight/skills';
import { kindAt, type privileges } from '#game/items/activationTables';
import { type Gain, gainsOf as valuesOf } from '#game/data/gains';
import { askedText } from '#game/items/anyPieces';
import type { EquipLine, LineSkill, LineSkills } from '#game/items/EquipLine';
import { equipLines, lineAt } from '#game/items/equipLines';
import { grantedBy, learnRefusal, levelAfter } from '#game/items/gearSkills';
import {
  askedFor,
  type Gear,
  gainsOf,
  grownTo,
  growthRefusal,
  type GrowthStep,
  growthSteps,
  levelOf,
  nextRow,
  setGainsOf,
  withPiece,
} from '#game/items/growthSteps';
import { ItemPosition } from '#game/items/ItemPosition';
import { addToLine, type Sum } from '#game/items/itemSums';
import type { upLevels } from '#game/items/itemTables';
import { miniBeastPills } from '#game/items/lines/isMiniKerunEquip';
import { openPages } from '#game/items/places';
import { homeOf } from '#game/items/stores';
import { bodySetGains } from '#game/items/suitPieces';
import { spiritStatuses } from '#game/looks/spirits';
import { Commands } from '#game/net/Commands';
import { forgeAction } from '#game/net/ItemRecords';
import type { ArmoryLevels } from '#modules/wukusystem/levels';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { ItemRow } from '../tables/itemtype';
import type { RowFor } from '../tables/Tables';
import { type HeldItem, isWorn } from './Bag';
import { bodhiPlaceOpensOn } from './bodhiPlaces';
import { isMet } from './conditions';
import type { Player } from './Player';
import { progressOf } from './progress';
import { askedBy, askedForLevel } from './tablePrices';
import type { World } from './World';

/** What a player's places have grown: it stays with the place whatever is worn there. */
interface Growth {
  /** The levels of each place. */
  places: Record<number, { param1: number; param2: number; shenqipro?: Record<number, number>; shenqiproisMax?: Record<number, number> }>;
  /** Awakened body gear by the kind of its place, a bit for each level. */
  awakened: Record<number, number>;
  /** The armory, its sword and its belt. */
  armory?: ArmoryLevels;
  /** Pills of gear lines that were eaten, by type. */
  pills?: Record<number, number>;
  /** Learned skills of gear lines, by type. */
  skills?: Record<number, number>;
  /** Which pages of the little beasts were open as he last changed his gear: they stay so. */
  miniBeastPages?: readonly boolean[];
}

export type AwakeningRow = RowFor<typeof privileges>;

type UpRow = RowFor<typeof upLevels>;

/** Where the player chooses what pays: so many pieces of a colour, of the first rank, from some places. */
interface AnyPieces {
  isOne(type: number): boolean;
  colour: number;
  num: number;
}
/** `item1` and `num1` are the places then, `item2` a thousand times the colour. */
export function anyPieces({ materialtype, item1 = 0, num1 = 0, item2 = 0, num2 = 0 }: UpRow): AnyPieces | undefined {
  if (materialtype !== 1) return undefined;
  const colour = Math.floor(item2 / 1000);
  const isOne = (type: number): boolean => {
    const place = Math.floor((type - 100_000_000) / 100_000);
    return place >= item1 && place <= num1 && type % 100_000 === 1000 * colour;
  };
  return { isOne, colour, num: num2 };
}
const { up } = growthSteps;
const none = { param1: 0, param2: 0 };

/** How a place is told: the enchants of revelation gear in three records of three. */
export function recordsOf(
  part: number,
  grown: Growth['places'][number] = none,
): { ucPlay: number; part: number; param1: number; param2: number; param3: number }[] {
  const { param1, param2, shenqipro, shenqiproisMax = {} } = grown;
  if (!shenqipro) return [{ ucPlay: 1, part, param1, param2, param3: 0 }];
  const told = (slot: number): number => 10 * (shenqipro[slot] ?? 0) + (shenqiproisMax[slot] ?? 0);
  return [1, 2, 3].map((ucPlay) => ({ ucPlay, part, param1: told(3 * ucPlay - 2), param2: told(3 * ucPlay - 1), param3: told(3 * ucPlay) }));
}

export const growthOf = (player: SavedPlayer): Growth => memoryOf(player, 'growth', () => ({ places: {}, awakened: {} }));

/** All that lies in a player's bags, or is worn. */
export const heldBy = ({ features }: SavedPlayer): HeldItem[] => (features.bag as { items: HeldItem[] } | undefined)?.items ?? [];

/** What a player wears, by position. */
export function wornBy(player: SavedPlayer, world: World): Map<number, ItemRow> {
  const types = world.rows<ItemRow>('itemtype');
  const worn = new Map<number, ItemRow>();
  for (const { type, position } of heldBy(player)) if (position > ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE && types[type]) worn.set(position, types[type]);
  return worn;
}

/** How many of each a player has eaten. */
export const eatenOf = (player: SavedPlayer, pills: readonly number[]): number[] => pills.map((type) => growthOf(player).pills?.[type] ?? 0);

/** Pills that are eaten for good, and how their numbers are told: `act` asks for them, and answers. */
export function linePills(act: number, types: readonly number[]) {
  const tell = (player: Player): void => {
    const [data0, data1, data2, data3 = 0] = eatenOf(player.saved, types);
    player.send(Commands.MSG_EQUIPFORGE, forgeAction, { act, data0, data1, data2, data3, data4: 0, data5: 0 });
  };
  const eat = (type: number) => (player: Player, amount: number): void => {
    const pills = (growthOf(player.saved).pills ??= {});
    pills[type] = (pills[type] ?? 0) + amount;
    player.changed();
  };
  return { tell, uses: Object.fromEntries(types.map((type) => [type, eat(type)])) };
}

export function gearOf(player: SavedPlayer, world: World, worn = wornBy(player, world)): Gear {
  const { places, awakened, armory, miniBeastPages } = growthOf(player);
  return {
    armoryLevel: armory?.level,
    bodyLevel: (body) => (player.features.lineGrowth as { bodies: Record<number, { star: number } | undefined> } | undefined)?.bodies[body + 1]?.star ?? 0,
    meets(condition) {
      const here = world.players.get(player.id);
      return !here || isMet(here, condition);
    },
    spirits: {
      degree: (core) => (player.features.spirits as Record<number, { star: number } | undefined> | undefined)?.[core]?.star ?? 0,
      get isOut() { return spiritStatuses.some((status) => world.players.get(player.id)?.hasStatus(status)); },
    },
    miniBeastPills: eatenOf(player, miniBeastPills),
    miniBeastPages,
    growth: (position) => places[position] ?? none,
    worn: (position) => worn.get(position),
    owner: progressOf(player, world),
    isActivated: (position) => position in places,
    opensOn: (position) => bodhiPlaceOpensOn(world, position),
    awakening: (position) => {
      const kind = kindAt(position);
      return kind ? { kind, level: levelsDone(awakened[kind] ?? 0), gathered: 0 } : undefined;
    },
  };
}

/** Before he changes what he wears. */
export function keepPagesOpen(player: SavedPlayer, world: World): void {
  growthOf(player).miniBeastPages = openPages(equipLines.isMiniKerunEquip, gearOf(player, world));
}

const lines: readonly EquipLine[] = Object.values(equipLines);
const granted = lines.flatMap((line) => line.skills?.each.filter(({ isGranted }) => isGranted) ?? []);
const steps = Object.values<GrowthStep>(growthSteps).filter(({ isInPiece }) => !isInPiece);

/** What his gear gives a player: pieces, what their places have grown, sets and skills, all by the rules that his client counts with. */
export function strengthOfGear(player: SavedPlayer, world: World): Gain[] {
  const worn = wornBy(player, world);
  const gear = gearOf(player, world, worn);
  const { skills: learned = {} } = growthOf(player);
  return [
    ...givenByPlaces(player, gear, worn, lines),
    ...[...Object.values(learned), ...granted.map((skill) => grantedBy(gear, skill))].flatMap((id) => valuesOf(skills.row(id))),
    ...lines.flatMap((line) => line.also?.(gear) ?? []),
    ...bodySetGains({ get: (position) => ({ itemTypeId: worn.get(position)?.id ?? 0 }) }),
  ];
}

/** What of it counts on the mountain-sea maps. */
export function mountainSeaGear(player: SavedPlayer, world: World): Gain[] {
  const worn = wornBy(player, world);
  return givenByPlaces(player, gearOf(player, world, worn), worn, lines.filter(({ joins }) => joins));
}

/** Pieces, sets, and what the places have grown. */
function givenByPlaces(player: SavedPlayer, gear: Gear, worn: ReadonlyMap<number, ItemRow>, of: readonly EquipLine[]): Gain[] {
  const isOfThem = (position: number): boolean => of === lines || of.some(({ first, last }) => position >= first && position <= last);
  // Some places grow with nothing worn.
  const places = new Set([...worn.keys(), ...Object.keys(growthOf(player).places).map(Number)].filter(isOfThem));
  return [
    ...[...worn].flatMap(([position, piece]) => {
      if (!places.has(position)) return [];
      const sum = new GainSum();
      addToLine(sum, piece, gear, position);
      return [...sum.values];
    }),
    ...valuesOf(gainsOf(gear, places, steps)),
    ...of.flatMap(({ sets }) => setGainsOf(gear, sets)),
  ];
}

class GainSum implements Sum {
  readonly values = new Map<number, number>();

  addValue(type: number, value: number): void { this.values.set(type, this.getAttribute(type) + value); }
  getAttribute(type: number): number { return this.values.get(type) ?? 0; }
  addPropertyByObject(row: object | null | undefined): void { for (const [type, value] of valuesOf(row ?? undefined)) this.addValue(type, value); }
}

export const levelsDone = (flag: number): number => flag.toString(2).replaceAll('0', '').length;

const priceOfNext = (step: GrowthStep, position: number, gear: Gear) =>
  askedForLevel(step, position, step.level === 'type' ? (gear.worn(position)?.id ?? 0) : levelOf(step, gear.growth(position)) + 1);

/** Raises a place or the piece in it by one step, and gives back what was reached; or tells the player why not: nothing is taken then. */
export function raisePlace(player: Player, step: GrowthStep, position: number): number | undefined {
  const { bag, saved, world } = player;
  const gear = gearOf(saved, world);
  const refusal = growthRefusal(step, position, gear);
  if (refusal) return void player.tip(refusal);
  if (!bag.pay(priceOfNext(step, position, gear))) return undefined;
  if (step.level === 'type') {
    const { targetequip } = nextRow(step, position, gear) as { targetequip: number };
    bag.turn(bag.worn(position)!, targetequip);
    return targetequip;
  }
  const reached = levelOf(step, gear.growth(position)) + 1;
  growthOf(saved).places[position] = { ...gear.growth(position), ...grownTo(step, gear.growth(position), reached) };
  player.changed();
  return reached;
}

/** Whether a player could raise a place so many times with what he owns. */
export function couldRaise({ bag, saved, world }: Player, step: GrowthStep, position: number, times: number): boolean {
  const gear = gearOf(saved, world);
  if (!bag.worn(position) || growthRefusal(step, position, gear)) return false;
  const price = priceOfNext(step, position, gear);
  return price.length > 0 && bag.owns(price, times);
}

/** The same, asked on the forge channel. */
export function forge(player: Player, step: GrowthStep, position: number): void {
  const worn = step.level === 'type' ? player.bag.worn(position) : undefined;
  if (worn) return raisePiece(player, worn);
  const reached = raisePlace(player, step, position);
  if (reached !== undefined) tellRaised(player, step, position, reached);
}

/** Makes a piece the next one, worn or, where its line allows that, in the pack. `picked`: the ids of those that pay, where the player chooses them. */
export function raisePiece(player: Player, item: HeldItem, picked: readonly number[] = []): void {
  const { bag, saved, world } = player;
  const piece = bag.row(item.type);
  const isThere = isWorn(item);
  const position = isThere ? item.position : (piece?.equipposition ?? 0);
  if (!piece || (!isThere && !(lineAt(position)?.up?.isInPack && item.position === homeOf(item.type)))) return;
  const own = gearOf(saved, world);
  const gear = isThere ? own : withPiece(own, piece);
  const refusal = growthRefusal(up, position, gear);
  if (refusal) return player.tip(refusal);
  const next = nextRow(up, position, gear) as UpRow;
  const any = anyPieces(next);
  if (!(any ? payWith(player, any, item, picked) : bag.pay(priceOfNext(up, position, gear)))) return;
  bag.turn(item, next.targetequip!);
  tellRaised(player, up, position, next.targetequip!);
}

/** Takes the very pieces that the player has chosen, or tells him what is wrong with them. */
function payWith(player: Player, any: AnyPieces, rising: HeldItem, picked: readonly number[]): boolean {
  const { bag } = player;
  const chosen = picked.map((id) => bag.find(id));
  const refusals = chosen.map((one, i) => {
    if (!one || one === rising) return 'Nguyên liệu đã chọn không còn nữa';
    if (picked.indexOf(one.id) < i) return 'Mỗi trang bị chỉ chọn được một lần';
    if (isWorn(one)) return 'Trang bị đang mặc không thể làm nguyên liệu';
    if (one.lock) return 'Trang bị đã khóa không thể làm nguyên liệu';
    return any.isOne(one.type) && one.position === homeOf(one.type) ? undefined : askedText(any);
  });
  const refusal = refusals.find(Boolean) ?? (chosen.length === any.num ? undefined : askedText(any));
  if (refusal) player.tip(refusal);
  else for (const one of chosen) bag.drop(one!);
  return !refusal;
}

function tellRaised(player: Player, step: GrowthStep, position: number, reached: number): void {
  const [data0, data1, data2, data3] = [...askedFor(step, position), reached];
  player.send(Commands.MSG_EQUIPFORGE, forgeAction, { act: step.act!, data0, data1, data2, data3, data4: 0, data5: 0 });
}

/** Tells a player of the skills that his gear has opened, or teaches him one; false for any other request. */
export function askSkills(player: Player, act: number, [id]: readonly number[]): boolean {
  const known = lines.find((line) => line.skills?.query === act || line.skills?.learn === act)?.skills;
  if (!known) return false;
  const learned = (growthOf(player.saved).skills ??= {});
  const tell = (...ids: readonly number[]): void => {
    const [data0, data1 = 0, data2 = 0, data3 = 0, data4 = 0, data5 = 0] = ids;
    player.send(Commands.MSG_EQUIPFORGE, forgeAction, { act, data0, data1, data2, data3, data4, data5 });
  };
  const skill = known.isByPlace ? known.each[id - 1] : known.each.find(({ type }) => type === Math.floor(id / 1000));
  const next = skill && (learned[skill.type] ?? 1000 * skill.type) + 1;
  if (act === known.query) tell(...learnedOf(player.saved, known));
  else if (!skill || skill.isGranted || (!known.isByPlace && id !== next)) player.tip('Kỹ năng này chưa học được');
  else if (learnSkill(player, skill)) tell(next!);
  return true;
}

/** What a player has learned of a line's skills, in their order. */
export const learnedOf = (player: SavedPlayer, { each }: LineSkills): number[] => each.map(({ type }) => growthOf(player).skills?.[type] ?? 0);

/** Teaches a player the next level of a skill, or tells him why not: nothing is taken then. */
export function learnSkill(player: Player, skill: LineSkill): boolean {
  const learned = (growthOf(player.saved).skills ??= {});
  const next = levelAfter(learned[skill.type] ?? 1000 * skill.type);
  const refusal = learnRefusal(next, gearOf(player.saved, player.world), skill);
  if (refusal) player.tip(refusal);
  if (refusal || !player.bag.pay(skill.costs ? askedBy(next) : [])) return false;
  learned[skill.type] = next!.id;
  player.changed();
  return true;
}
