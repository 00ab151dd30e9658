import { num, table } from '#game/data/table';
import { numbers } from '#game/data/numbers';
import { ItemPosition } from '#game/items/ItemPosition';

/** What the machine can give, by rebirth level + 1. */
export const machineRanks = table('kerunmachinerank', { id: num, rank: num });

/** One spin takes one of these. */
export const CHEST = numbers.wheels.item + 20;
/** A spin is asked for, and its answer tells what was won: 0 nothing. That waits until it is taken. */
export const MachineAction = { spin: numbers.wheels.action, take: numbers.wheels.action + 1, state: numbers.wheels.action + 2 } as const;

export const PLACES = 6;
const TOP = 4;
const COLOR = 6;
/** Of a hundred spins, by rank; the rest bring nothing. */
const rates = [40, 18, 6, 2];

/** A little beast's piece: there are six of each rank. */
export const pieceOf = (rank: number, place: number): number =>
  100_000_000 + 100_000 * (ItemPosition.ITEMPOSITION_MINIKERUN2_SPE1 + place) + 1000 * COLOR + rank;

/** What can be won at a rank of the machine: the rarer, the better. */
export const chancesAt = (rank: number): { rank: number; rate: number }[] => rates.slice(0, Math.min(TOP, rank)).map((rate, i) => ({ rank: i + 1, rate }));
