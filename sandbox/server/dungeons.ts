import { clearedIn } from '#game/dungeon/dungeonTables';
import type { Reward } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import { DuplicateAnswer } from '#game/net/commands/Duplicate';
import { duplicateProgress } from '#game/net/FeatureRecords';
import { int64, times } from '#game/net/record';
import type { StepRow } from '../tables/duplicate';
import type { Monster } from './Monster';
import type { Player } from './Player';
import type { World } from './World';

/**
 * What a feature says of its dungeons; copies, steps, monsters and deadlines are the same for all:
 *
 *   dungeons: { 20: { refusal: (player, row) => …, won: (player, row, seconds) => rewards, progress: (player, type) => ({ values: [3] }) } }
 */
export interface DungeonRules {
  /** So many may go together; left out, everybody goes alone. */
  team?: number;
  /** How long a run may last. */
  seconds?: number;
  /** Who still stands there when the time is over has won. */
  lasts?: boolean;
  /** Why a player may not fight a stage, or win it so many times without a fight; 0 `sweeps` for a fight. */
  refusal(player: Player, row: StepRow, sweeps: number): string | undefined;
  /** Why somebody may not come along to a stage that would not count for him; left out, nobody may. */
  helpRefusal?(player: Player, row: StepRow): string | undefined;
  /** What he has of its win who only helped. */
  helped?(player: Player, row: StepRow): readonly Reward[];
  /** The step with which a fight begins, where type and stage do not tell it. */
  first?(player: Player, stage: number): StepRow;
  /** A monster has taken its place: what is different about it for who has begun the fight. */
  placed?(monster: Monster, player: Player): void;
  /** Takes what so many fights cost; `isLed`: another one leads him there. What is missing he is told, and nothing is taken. */
  pays?(player: Player, row: StepRow, times: number, isLed: boolean): boolean;
  /** The last step is done: what it brings. The feature notes how far he is. */
  won(player: Player, row: StepRow, usedSeconds: number): readonly Reward[];
  /** The same for stages won again without a fight. */
  swept?(player: Player, row: StepRow, times: number): readonly Reward[];
  /** How far he is: a value for each stage, or single numbers. */
  progress(player: Player, type: number): { values?: number[]; stages?: { stage: number; value: number }[] };
}

export function dungeonRules({ features }: World, type: number): DungeonRules | undefined {
  return features.map(({ dungeons }) => dungeons?.[type]).find(Boolean);
}

/** Tells a player how far he is in a type of dungeons. */
export function tellProgress(player: Player, type: number): void {
  const rules = dungeonRules(player.world, type);
  if (rules)
    player.send(Commands.MSG_DUPLICATE, duplicateProgress, duplicateProgress.make({ type, ...rules.progress(player, type) }), DuplicateAnswer.progress);
}

/** The highest stage of a type that somebody has won. */
export function clearedBy(player: Player, type: number): number {
  const { stages, values = [] } = dungeonRules(player.world, type)?.progress(player, type) ?? {};
  return clearedIn(stages ? stages.map(({ stage, value }) => [stage, value]) : values[0]);
}

/** Tells a player his highest stage alone. */
export function tellCleared(player: Player, type: number): void {
  player.send(Commands.MSG_DUPLICATE, times(2, int64), [type, clearedBy(player, type)], DuplicateAnswer.expProgress);
}

/** Puts rewards into the pack; what finds no room comes by mail. */
export function award(player: Player, rewards: readonly Reward[]): void {
  player.bag.award(...rewards.map(({ item, num }): [number, number] => [item, num]));
}
