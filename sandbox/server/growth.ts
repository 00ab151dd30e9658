import { awakeningGains, levelsUpTo, type privileges } from '#game/items/activationTables';
import { EProperty } from '#game/data/attributes';
import { type Gain, gainsOf as valuesOf } from '#game/data/gains';
import { skills } from '#game/data/skills';
import { type EquipLine, equipLines, mainAttribute } from '#game/items/equipLines';
import { learnRefusal } from '#game/items/gearSkills';
import { askedFor, type Gear, gainsOf, growthRefusal, type GrowthStep, nextRow, setGainsOf } from '#game/items/growthSteps';
import { ItemPosition } from '#game/items/ItemPosition';
import { bodySetGains } from '#game/items/suitPieces';
import { Commands } from '#game/net/Commands';
import { forgeAction } from '#game/net/ItemRecords';
import { costs } from '#game/shop/costs';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { ItemRow } from '../tables/itemtype';
import type { RowFor } from '../tables/Tables';
import type { HeldItem } from './Bag';
import type { Strength } from './Fighter';
import type { Player } from './Player';
import type { World } from './World';

/** What a player's places have grown: it stays with the place whatever is worn there. */
export interface Growth {
  /** The levels of each place. */
  places: Record<number, { param1: number; param2: number }>;
  /** Awakened body gear by the kind of its place, a bit for each level. */
  awakened: Record<number, number>;
  /** Learned skills of gear lines, by type. */
  skills?: Record<number, number>;
}

export type AwakeningRow = RowFor<typeof privileges>;

const none = { param1: 0, param2: 0 };

export const growthOf = (player: SavedPlayer): Growth => memoryOf(player, 'growth', () => ({ places: {}, awakened: {} }));

/** What a player wears, by position. */
export function wornBy(player: SavedPlayer, world: World): Map<number, ItemRow> {
  const types = world.rows<ItemRow>('itemtype');
  const { items = [] } = (player.features.bag ?? {}) as { items?: HeldItem[] };
  return new Map(items.flatMap(({ type, position }) => (position > ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE && types[type] ? [[position, types[type]]] : [])));
}

export function gearOf(player: SavedPlayer, world: World, worn = wornBy(player, world)): Gear {
  const { places } = growthOf(player);
  return { growth: (position) => places[position] ?? none, worn: (position) => worn.get(position) };
}

const lines: readonly EquipLine[] = Object.values(equipLines);

/** What the growth of his places and the sets of his gear give a player. */
export function strengthOfGrowth(player: SavedPlayer, world: World): Gain[] {
  const worn = wornBy(player, world);
  const gear = gearOf(player, world, worn);
  const { skills: learned = {}, awakened } = growthOf(player);
  return [
    ...valuesOf(gainsOf(gear, worn.keys())),
    ...Object.values(learned).flatMap((id) => valuesOf(skills.row(id))),
    ...lines.flatMap(({ sets }) => setGainsOf(gear, sets)),
    ...bodySetGains({ get: (position) => ({ itemTypeId: worn.get(position)?.id ?? 0 }) }),
    ...Object.entries(awakened).flatMap(([kind, flag]): Gain[] => {
      const levels = levelsUpTo(Number(kind), levelsDone(flag));
      const position = levels[0]?.equipposition ?? 0;
      const piece = worn.get(position);
      return piece ? awakeningGains(levels, piece[EProperty[mainAttribute(position)] as keyof Strength] ?? 0) : [];
    }),
  ];
}

export const levelsDone = (flag: number): number => flag.toString(2).replaceAll('0', '').length;

/** Raises a place or the piece in it by one step, and gives back what was reached; or tells the player why not: nothing is taken then. */
export function raisePlace(player: Player, step: GrowthStep, position: number): number | undefined {
  const { bag, saved, world } = player;
  const gear = gearOf(saved, world);
  const next = nextRow(step, position, gear);
  const refusal = growthRefusal(step, position, gear);
  if (refusal) return void player.tip(refusal);
  if (!bag.pay(costs(next))) return undefined;
  if (step.level === 'type') {
    const { targetequip } = next as { targetequip: number };
    bag.turn(bag.worn(position)!, targetequip);
    return targetequip;
  }
  const reached = gear.growth(position)[step.level] + 1;
  growthOf(saved).places[position] = { ...gear.growth(position), [step.level]: reached };
  player.changed();
  return reached;
}

/** The same, asked on the forge channel. */
export function forge(player: Player, step: GrowthStep, position: number): void {
  const reached = raisePlace(player, step, position);
  if (reached === undefined) return;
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
  const type = Math.floor(id / 1000);
  const isNext = known.types.includes(type) && id === (learned[type] ?? 1000 * type) + 1;
  const refusal = isNext ? learnRefusal(skills.row(id), gearOf(player.saved, player.world)) : 'Kỹ năng này chưa học được';
  if (act === known.query) tell(...known.types.map((one) => learned[one] ?? 0));
  else if (refusal) player.tip(refusal);
  else {
    learned[type] = id;
    player.changed();
    tell(id);
  }
  return true;
}
