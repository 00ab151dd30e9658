import { Logics } from '#game/Logics';
import type { Actor } from './Actor';

/**
 * Whether companions have their names while they walk beside somebody. In a crowd they would hide those of people: another
 * player's have theirs while the player points at him or has chosen him.
 */
export const isNamedBeside = (owner: Actor): boolean => owner === Logics.storyLogic.player || owner.isPointedAt || owner.isChosen;
