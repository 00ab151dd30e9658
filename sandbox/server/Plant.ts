import { Commands } from '#game/net/Commands';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, monsterInView } from '#game/net/WorldRecords';
import type { Actor } from './Actor';
import type { MapRoom } from './MapRoom';

/** Something that stands where it stands: to be gathered, or the stone of a dead boss. */
export class Plant implements Actor {
  room: MapRoom | undefined;
  readonly steps = 0;

  constructor(
    readonly id: number,
    /** Row of the monster table. */
    readonly type: number,
    readonly column: number,
    readonly row: number,
    /** On a stone: the boss it stands for. */
    private readonly boss = 0,
  ) {}

  introduce(peer: ServerPeer): void {
    const { id, type, column, row, boss } = this;
    peer.send(
      Commands.MSG_PLAYER,
      monsterInView,
      monsterInView.make({ kind: ActorKind.monster, id, prof: type, nodeX: column, nodeY: row, maxLife: 1, life: 1, level: 1, playerID: boss }),
    );
  }
}
