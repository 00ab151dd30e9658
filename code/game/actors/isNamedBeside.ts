import { Logics } from '#game/Logics';
import type { Actor } from './Actor';

/** Whom the player looks for in a crowd: himself, and whom he points at or has chosen. */
export const isLookedFor = (actor: Actor): boolean => actor === Logics.storyLogic.player || actor.isPointedAt || actor.isChosen;

/**
 * Whether companions have their names while they walk beside somebody. In a crowd they would hide those of people: another
 * player's have theirs while the player points at him or has chosen him. Before a boss that he fights no companion has one.
 */
export const isNamedBeside = (owner: Actor): boolean => isLookedFor(owner) && !Logics.targetLogic.boss;

/** So far behind everybody's names those of companions stand: where both have no place, theirs goes. */
export const BESIDE = 1e4;
