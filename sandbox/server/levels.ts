import { assign } from '#engine/assign';
import { ActionId } from '#game/net/ActionId';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';
import type { RealmRow } from '../tables/upmoxiulev';
import type { Player } from './Player';
import type { World } from './World';

/** What gates ask for besides a player's level. */
export interface Levels {
  realm: number;
  /** In stars: ten make a rebirth. */
  rebirth: number;
  gm: number;
}

/** The player may be away. */
export const levelsOf = (player: SavedPlayer): Readonly<Levels> => memoryOf(player, 'levels', () => ({ realm: 0, rebirth: 0, gm: 0 }));

export function setLevelsOf(player: SavedPlayer, changes: Partial<Levels>): void {
  assign(levelsOf(player), changes);
}

/** Whoever sees the player learns of his new realm; what else has risen, the answer to his own wish tells him. */
export function setLevels(player: Player, changes: Partial<Levels>): void {
  setLevelsOf(player.saved, changes);
  if (changes.realm === undefined) return player.changed();
  tellLevels(player);
  player.showLooks();
}

export function tellLevels(player: Player): void {
  const { realm, rebirth, gm } = levelsOf(player.saved);
  player.answer(ActionId.levels, [realm, rebirth, gm, worldLevelOf(player.world), tribulationsOf(player)]);
}

/** Each realm was reached through a tribulation. */
export const tribulationsOf = ({ saved, world }: Player): number => world.rows<RealmRow>('upmoxiulev')[levelsOf(saved).realm]?.realm ?? 0;

/** `/worldlevel` says that somebody was there who is this strong. */
export const strongest = (world: World) => world.memory('strongest', () => ({ level: 0 }));
/** The level of the strongest player that this server has ever had. */
export const worldLevelOf = (world: World): number => strongest(world).level;
