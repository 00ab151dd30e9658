import type { Texture } from 'three';
import type { FighterProxy } from '#game/fight/FighterProxy';
import type { Actor } from './Actor';
import type { PlayerBase } from './PlayerBase';
import type { PlayerRole } from './PlayerRole';

/** The flowing light on an actor, from a row of its table. */
export interface Streamer {
  playStreamer(id: number | string): void;
  reset(): void;
  destroy(): void;
}

/** A title over a role's head. */
export interface RoleTitle {
  /** Chooses the title to show. */
  addTitle(id: number): void;
  updateReady(): void;
  reset(): void;
  destroy(): void;
}

const nothing: Streamer & RoleTitle = {
  addTitle: () => undefined,
  playStreamer: () => undefined,
  updateReady: () => undefined,
  reset: () => undefined,
  destroy: () => undefined,
};

/**
 * Makers of what other areas of the game put on actors. Those areas build on the actors, so they hand their makers in
 * here when they start; until then an actor goes without.
 */
export const ActorParts = {
  streamer: (_actor: Actor): Streamer => nothing,
  title: (_role: PlayerRole): RoleTitle => nothing,
  fighter: (_actor: PlayerBase): FighterProxy | null => null,
  /** The head title that stars lift. */
  touxian: (_actor: Actor): RoleTitle => nothing,
};

/** Pictures that light up an actor. */
export type ActorTexture = Texture | null;
