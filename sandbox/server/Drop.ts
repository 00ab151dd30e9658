import { BOSS_BOX } from '#game/boss/bossBox';
import type { Reward } from '#game/items/rewards';
import { Commands } from '#game/net/Commands';
import type { ServerPeer } from '#game/net/ServerPeer';
import { ActorKind, itemInView } from '#game/net/WorldRecords';
import type { Actor } from './Actor';
import type { MapRoom } from './MapRoom';

/** Monster type that stands for things on the ground. */
const droppedItem = 999;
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
  private isOwned: boolean;

  constructor(
    readonly id: number,
    { column, row }: { column: number; row: number },
    readonly type: number,
    readonly amount: number,
    /** Id of the player whose it is; 0 for anybody's. */
    readonly owner: number,
    nowMs: number,
    /** In a chest, which is opened where it stands. */
    readonly holds?: readonly Reward[],
  ) {
    this.column = column;
    this.row = row;
    this.freeAtMs = owner ? nowMs + ownedMs : nowMs;
    this.goneAtMs = this.freeAtMs + lyingMs;
    this.isOwned = owner !== 0;
  }

  /** True once: whoever sees it must learn that it is anybody's now. */
  becomesFree(nowMs: number): boolean {
    if (!this.isOwned || nowMs < this.freeAtMs) return false;
    this.isOwned = false;
    return true;
  }

  introduce(peer: ServerPeer): void {
    const { id, column, row, type, amount, owner, room } = this;
    // Later everybody on the map may have it.
    const ownerlist = room && !this.isOwned ? [...room.players].map((player) => player.id).join(' ') : '';
    peer.send(
      Commands.MSG_PLAYER,
      itemInView,
      itemInView.make({
        kind: ActorKind.monster,
        id,
        prof: this.holds ? BOSS_BOX : droppedItem,
        nodeX: column,
        nodeY: row,
        itemtype: type,
        amount,
        itemOwner: owner,
        owner,
        ownerlist,
      }),
    );
  }
}
