import { Commands } from '#game/net/Commands';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, itemInView } from '#game/net/WorldRecords';
import type { Actor } from './Actor';
import type { MapRoom } from './MapRoom';

/** Monster type that stands for things on the ground. */
const droppedItem = 21;
const ownedMs = 20_000;
const lyingMs = 60_000;

/** Something on the ground; for a while only its owner may take it. */
export class Drop implements Actor {
  room: MapRoom | undefined;
  readonly column: number;
  readonly row: number;
  readonly steps = 0;
  /** From then on anybody may take it. */
  readonly freeAtMs: number;
  readonly goneAtMs: number;

  constructor(
    readonly id: number,
    { column, row }: { column: number; row: number },
    readonly type: number,
    readonly amount: number,
    /** Id of the player whose it is; 0 for anybody's. */
    readonly owner: number,
    nowMs: number,
  ) {
    this.column = column;
    this.row = row;
    this.freeAtMs = owner ? nowMs + ownedMs : nowMs;
    this.goneAtMs = this.freeAtMs + lyingMs;
  }

  introduce(peer: ServerPeer): void {
    const { id, column, row, type, amount, owner } = this;
    peer.send(Commands.MSG_PLAYER, itemInView, itemInView.make({ kind: ActorKind.monster, id, prof: droppedItem, nodeX: column, nodeY: row, itemtype: type, amount, itemOwner: owner, owner }));
  }
}
