/*
 * Spins a machine for one chest and keeps the result in the player's memory until he takes it.
 * While won is set, another spin costs nothing and repeats the answer; taking clears it. An
 * undefined won means no spin is waiting, whereas 0 is a spin that won nothing.
 */
import { CHEST, chancesAt, MachineAction, type machineRanks, pieceOf, PLACES } from '#modules/krzzzact/machine';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { anyBelow } from '../server/chance';
import type { Feature } from '../server/Feature';
import { levelsOf } from '../server/levels';
import type { Player } from '../server/Player';
import { packIsFull } from '../server/refusals';
import { pick } from './draws';

const starsInRebirth = 10;
const machine = (player: Player): { won?: number } => player.memory('krzzzact', () => ({}));

/** The machine of the little beasts: what a spin has won waits until it is taken. */
export const feature: Feature = {
  functions: { KRZZZACT: { name: 'Quay Dị Thú', level: 50, icon: ['fox-head', 'gold'] } },
  actions: {
    [MachineAction.state]: tellWaiting,
    [MachineAction.spin](player) {
      const { bag, world } = player;
      const held = machine(player);
      if (held.won !== undefined) return tellWaiting(player);
      // Any piece serves to test for room, before the chest is gone.
      if (!bag.fits([pieceOf(1, 0), 1])) return player.tip(packIsFull);
      if (!bag.take(CHEST, 1)) return player.tip('Không đủ Rương Bí Mật');
      const rebirth = Math.floor(levelsOf(player.saved).rebirth / starsInRebirth);
      const ranks = Object.values(world.rows<ReturnType<typeof machineRanks.rows>[number]>('kerunmachinerank'));
      // 23 rebirth stars make 2 and read row 3; beyond the table the last row holds.
      const chances = chancesAt((ranks.find(({ id }) => id === rebirth + 1) ?? ranks.at(-1)!).rank);
      // What the rates leave of 100 is a blank: rates of 30 and 20 leave 50 for rank 0.
      const { rank } = pick([...chances, { rank: 0, rate: 100 - chances.reduce((sum, { rate }) => sum + rate, 0) }]);
      held.won = rank && pieceOf(rank, anyBelow(PLACES));
      player.changed();
      world.happens('drew', player, 1, GameFunNumber.KRZZZACT);
      tellWaiting(player);
    },
    [MachineAction.take](player) {
      const held = machine(player);
      if (held.won) player.bag.award([held.won, 1]);
      // Cleared for a blank too, or no further spin could start.
      delete held.won;
      player.changed();
    },
  },
  cheats: { chests: { about: 'số Rương Bí Mật', run: (player, [count = 5]) => void player.bag.give(CHEST, count) } },
};

function tellWaiting(player: Player): void {
  const { won } = machine(player);
  if (won !== undefined) player.answer(MachineAction.spin, [won]);
}
