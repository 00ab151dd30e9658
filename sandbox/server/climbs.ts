import { prizesOf, stageOf, typeOf } from '#game/dungeon/dungeonTables';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { StepRow } from '../tables/duplicate';
import { isMet } from './conditions';
import { type DungeonRules, tellProgress } from './dungeons';
import type { Player } from './Player';

/** The highest stage that somebody has won, by type of dungeons. */
const climbs = (player: SavedPlayer): Record<number, number> => memoryOf(player, 'climbs', () => ({}));

export const floorOf = (player: SavedPlayer, type: number): number => climbs(player)[type] ?? 0;

export function setFloor(player: Player, type: number, floor: number): void {
  climbs(player.saved)[type] = floor;
  player.changed();
  tellProgress(player, type);
}

/** Stages that are won one after the other, each once. A type says what is different: `climb({ refusal: (player) => 'Đã hết lượt' })`. */
export function climb({ refusal, won, ...more }: Partial<DungeonRules> = {}): DungeonRules {
  return {
    refusal(player, row, sweeps) {
      if (sweeps || stageOf(row.id) !== floorOf(player.saved, typeOf(row.id)) + 1) return 'Hãy vượt qua ải trước';
      return isMet(player, row.openparam1 ?? 0) ? refusal?.(player, row, sweeps) : 'Chưa đủ điều kiện vào ải này';
    },
    won(player, row: StepRow, usedSeconds) {
      // What has grown until now did so by the floor before.
      const more = won?.(player, row, usedSeconds) ?? [];
      climbs(player.saved)[typeOf(row.id)] = stageOf(row.id);
      player.changed();
      return [...prizesOf(row), ...more];
    },
    progress: (player, type) => ({ values: [floorOf(player.saved, type)] }),
    ...more,
  };
}
