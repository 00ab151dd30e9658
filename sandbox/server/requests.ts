import type { Field } from '#game/net/record';
import type { XByteArray } from '#game/net/XByteArray';
import type { Player } from './Player';
import type { World } from './World';

type Reply = (player: Player, body: XByteArray, world: World) => void;

/** Reads a request's record, then answers. */
export function asks<T>(layout: Field<T>, reply: (player: Player, value: T, world: World) => void): Reply {
  return (player, body, world) => reply(player, layout.read(body), world);
}

/** A list in as many packets as it takes, at least one: the first begins it anew, `more` follow. */
export function inPackets<T>(all: readonly T[], size: number): { isFirst: boolean; more: boolean; part: T[] }[] {
  const count = Math.max(1, Math.ceil(all.length / size));
  return Array.from({ length: count }, (_, i) => ({ isFirst: i === 0, more: i < count - 1, part: all.slice(size * i, size * (i + 1)) }));
}

/** Requests that an act byte tells apart. */
export function byAct(replies: Readonly<Record<number, Reply>>): Reply {
  return (player, body, world) => replies[body.readUint8()]?.(player, body, world);
}
