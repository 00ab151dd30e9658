import { EnumActor } from '#core/EnumActor';
import { Follower } from './Follower';
import type { ActName } from './names/ActName';
import { MoshenName } from './names/MoshenName';
import type { PlayerBase } from './PlayerBase';

/** A demon soul: a spirit weapon that floats beside its owner. */
export class DemonSoul extends Follower {
  /** Which line of souls it is of. */
  type = 1;

  constructor() {
    super();
    this.linkType = 14;
  }

  override get resourceType(): number { return EnumActor.TYPE_DEMONSOUL; }

  protected override get hidesRed(): boolean { return true; }

  override get actor2dName(): MoshenName | null { return super.actor2dName as MoshenName | null; }

  protected override makePlate(holder: ActName): MoshenName {
    return new MoshenName(holder, this.id, '');
  }

  reload(type: number, resource: number, owner: PlayerBase | null = null): void {
    this.type = type;
    this.follow(resource, owner);
  }
}
