import type { ServerPeer } from '#game/net/ServerPeer';
import type { XByteArray } from '#game/net/XByteArray';
import type { Player } from './Player';
import type { World } from './World';

/**
 * What a feature's file in `sandbox/features/` exports as `feature`. The server finds the files by itself.
 *
 *   export const feature: Feature = {
 *     commands: { [Commands.MSG_ABATTOIR]: (player, body) => player.send(Commands.MSG_ABATTOIR, abattoirInfo, { ... }, 1) },
 *     actions: { [ActionId.toVipAward]: (player, [level]) => player.answer(ActionId.vipInfo, [level]) },
 *   };
 */
export interface Feature {
  /** Answers to whole commands; the body is good during the call only. */
  commands?: Record<number, (player: Player, body: XByteArray, world: World) => void>;
  /** Answers to clients that play on another server and come here only to ask. */
  visitors?: Record<number, (peer: ServerPeer, body: XByteArray, world: World) => void>;
  /** Answers to the generic requests, by action id; what was not sent reads as 0. */
  actions?: Record<number, (player: Player, values: number[], action: number) => void>;
  /** What using items of a type brings; they are taken from the pack before. */
  uses?: Record<number, (player: Player, amount: number) => void>;
  /** The world has been built: the place for monsters, timers and shared state of one's own. */
  start?(world: World): void;
  /** A player's role is known and his client has been told; he stands on no map yet. */
  login?(player: Player, isFirst: boolean): void;
  /** A player has entered a map, the first one or another. */
  enterMap?(player: Player): void;
  leave?(player: Player): void;
  /** Money came in from outside the game, in units; each payment is told once. */
  paid?(player: Player, money: number, product: number): void;
  /** What can be tried out at will: "/level 100" in the chat, or the page `/host`. */
  cheats?: Record<string, { about: string; run(player: Player, values: number[]): void }>;
  /** Ten times a second. */
  tick?(world: World, nowMs: number): void;
}
