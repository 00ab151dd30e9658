import { Commands } from '#game/net/Commands';
import { timedPieces } from '#game/net/ItemRecords';
import type { Player } from './Player';
import { longDate } from './roleOf';

/** A piece comes so much later than the player is told. */
const LATE_MS = 45_000;

/** Pieces of a line that come at their time: `name` keeps when, `act` tells the player, and `pieceAt` is what comes to a place. */
export function timedGear(name: string, act: number, pieceAt: (position: number) => number) {
  const coming = (player: Player): Record<number, number> => player.memory(name, () => ({}));

  function land(player: Player, position: number): void {
    if (!coming(player)[position]) return;
    delete coming(player)[position];
    player.bag.award([pieceAt(position), 1]);
  }

  /** Tells of those that are still to come; the others are there. */
  function tell(player: Player): void {
    const { nowMs } = player.world;
    for (const [position, atMs] of Object.entries(coming(player))) if (atMs <= nowMs) land(player, Number(position));
    const ahead = Object.entries(coming(player)).map(([position, atMs]) => ({
      position: Number(position),
      downTime: longDate(atMs - LATE_MS),
      itemType: pieceAt(Number(position)),
    }));
    if (ahead.length) player.send(Commands.MSG_EQUIPFORGE, timedPieces, ahead, act);
  }

  return {
    tell,
    begin(player: Player, position: number, afterMs: number): void {
      coming(player)[position] = player.world.nowMs + afterMs;
      player.changed();
      tell(player);
      // Whoever has lost the line since is another one now; who is away finds it when he comes back.
      player.world.after(afterMs, () => {
        const there = player.world.players.get(player.id);
        if (there) land(there, position);
      });
    },
  };
}
