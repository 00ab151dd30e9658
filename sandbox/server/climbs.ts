import { prizesOf, stageOf, typeOf } from '#game/dungeon/dungeonTables';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { StepRow } from '../tables/duplicate';
import { isMet } from './conditions';
import { type DungeonRules, tellCleared, tellProgress } from './dungeons';
import type { Player } from './Player';

/** The highest stage that somebody has won, by type of dungeons. */
const climbs = (player: SavedPlayer): Record<number, number> => memoryOf(player, 'climbs', () => ({}));

export const floorOf = (player: SavedPlayer, type: number): number => climbs(player)[type] ?? 0;

export function setFloor(player: Player, type: number, floor: number): void {
  climbs(player.saved)[type] = floor;
  player.changed();
}

/** For cheats: after a fight the client asks by itself. */
export function moveToFloor(player: Player, type: number, floor: number): void {
  setFloor(player, type, floor);
  tellProgress(player, type);
  tellCleared(player, type);
}

/** Where it stands how far somebody is, if not for good: with what he has done in an event. */
interface Kept {
  kept?(player: Player, type: number): { cleared?: number };
}

/** Stages that are won one after the other, each once. A type says what is different: `climb({ refusal: (player) => 'Đã hết lượt' })`. */
export function climb({ refusal, won, kept, ...more }: Partial<DungeonRules> & Kept = {}): DungeonRules {
  const clearedOf = (player: Player, type: number): number => (kept ? (kept(player, type).cleared ?? 0) : floorOf(player.saved, type));
  return {
    refusal(player, row, sweeps) {
      const type = typeOf(row.id);
      if (sweeps || stageOf(row.id) !== clearedOf(player, type) + 1) return 'Hãy vượt qua ải trước';
      return isMet(player, row.openparam1 ?? 0) ? refusal?.(player, row, sweeps) : 'Chưa đủ điều kiện vào ải này';
    },
    won(player, row: StepRow, usedSeconds) {
      // What has grown until now did so by the floor before.
      const rewards = won?.(player, row, usedSeconds) ?? [];
      const [type, stage] = [typeOf(row.id), stageOf(row.id)];
      if (kept) kept(player, type).cleared = stage;
      else climbs(player.saved)[type] = stage;
      player.changed();
      return [...prizesOf(row), ...rewards];
    },
    progress: (player, type) => ({ values: [clearedOf(player, type)] }),
    ...more,
  };
}
