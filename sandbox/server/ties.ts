import { Relation } from '#modules/friends/FriendsRecords';
import type { SavedPlayer } from '../players/PlayerFile';

/** A player's relations to others, by their ids. */
export const tiesOf = (player: SavedPlayer): Record<number, number> => (player.features.friends ??= {}) as Record<number, number>;

/** Whether a player wants to hear nothing of another: neither what he says nor what he asks. The other one does not learn of it. */
export const shuns = (player: SavedPlayer, other: number): boolean => tiesOf(player)[other] === Relation.blacklist;
