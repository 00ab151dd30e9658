import { Commands } from '#game/net/Commands';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, monsterInView } from '#game/net/WorldRecords';
import type { Actor } from './Actor';
import type { MapRoom } from './MapRoom';

/** Something that is gathered where it stands. */
export class Plant implements Actor {
  room: MapRoom | undefined;
  readonly steps = 0;

  constructor(
    readonly id: number,
    /** Row of the monster table. */
    readonly type: number,
    readonly column: number,
    readonly row: number,
  ) {}

  introduce(peer: ServerPeer): void {
    const { id, type, column, row } = this;
    peer.send(Commands.MSG_PLAYER, monsterInView, monsterInView.make({ kind: ActorKind.monster, id, prof: type, nodeX: column, nodeY: row, maxLife: 1, life: 1, level: 1 }));
  }
}
