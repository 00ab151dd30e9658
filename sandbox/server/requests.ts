import type { Field } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';
import type { Player } from './Player';
import type { World } from './World';

type Reply = (player: Player, body: XByteArray, world: World) => void;

/** Reads a request's record, then answers. */
export function asks<T>(layout: Field<T>, reply: (player: Player, value: T, world: World) => void): Reply {
  return (player, body, world) => reply(player, layout.read(body), world);
}

/** Requests that an act byte tells apart. */
export function byAct(replies: Readonly<Record<number, Reply>>): Reply {
  return (player, body, world) => replies[body.readUint8()]?.(player, body, world);
}
