import { EnumActor } from '#core/EnumActor';
import { LinkListPool } from '#core/LinkListPool';
import { Common } from '#game/Common';
import type { Actor } from './Actor';
import { BloodSuck } from './BloodSuck';
import { DemonSoul } from './DemonSoul';
import { Effect } from './Effect';
import { GodAnm } from './GodAnm';
import { GodWeapon } from './GodWeapon';
import { MapGather } from './MapGather';
import { MapItem } from './MapItem';
import { Moshen } from './Moshen';
import { Mount } from './Mount';
import { NpcMonster } from './NpcMonster';
import { NPCNormal } from './NPCNormal';
import { Pet } from './Pet';
import { PlayerRole, ROLE_SCALE } from './PlayerRole';
import { SimulatorMonster } from './SimulatorMonster';
import { Weapon } from './Weapon';
import { Wing } from './Wing';
import { WuHun } from './WuHun';

/** Idle actors of one model that are kept, and for how long. */
const MOST_IDLE = 30;
const CLEAR_MS = 60_000;

type Key = number | string;

/** All pools of one kind, by model. */
class KindPools<T extends Actor> {
  private readonly pools = new Map<Key, LinkListPool<T>>();
  /** Which pool an actor came from: it may look otherwise by the time it comes back. */
  private readonly lenders = new WeakMap<T, LinkListPool<T>>();
  /** The values of a new actor of the kind. */
  private fresh: Actor['plainValues'] | null = null;

  constructor(private readonly cls: new () => T, private readonly resourceType: number) {}

  request(key: Key): T {
    const pool = this.pool(key);
    const actor = pool.request();
    this.lenders.set(actor, pool);
    return actor;
  }

  /** It is kept for the next who looks as it does now; a look that nobody asked for yet is not. */
  release(key: Key, actor: T): void {
    const lender = this.lenders.get(actor);
    if (!lender || actor.inLink !== 2) {
      // Idle already, or built by a panel for itself.
      if (actor.inLink !== 1) actor.destroy();
      return;
    }
    this.lenders.delete(actor);
    const pool = this.pools.get(key);
    if (!pool) lender.dismiss(actor);
    else {
      if (pool !== lender) pool.adopt(actor, lender);
      pool.release(actor);
      if (!actor.destroyed) actor.renew((this.fresh ??= this.lookAtNew()));
    }
  }

  private lookAtNew(): Actor['plainValues'] {
    const one = new this.cls();
    const { plainValues } = one;
    one.destroy();
    return plainValues;
  }

  private pool(key: Key): LinkListPool<T> {
    let pool = this.pools.get(key);
    if (!pool) {
      pool = new LinkListPool<T>(this.cls, MOST_IDLE, CLEAR_MS, { rid: key, resourceType: this.resourceType });
      pool.on('ClearComplete', this, this.cleared);
      this.pools.set(key, pool);
    }
    return pool;
  }

  /** Nobody shows the model any more: the pool and the model go. */
  private cleared(pool: LinkListPool<T>): void {
    const param = pool.param as { rid: Key; resourceType: number };
    this.pools.delete(param.rid);
    pool.destroy();
    Common.cacheMgr.clearMesh(param);
  }

  get size(): number { return this.pools.size; }
}

/** Keeps the actors that have left, by kind and model, for the next who look alike. */
export class ActorManager {
  private readonly _poolPlayerRole = new KindPools(PlayerRole, EnumActor.TYPE_ROLE);
  private readonly _poolSimulatorMonster = new KindPools(SimulatorMonster, EnumActor.TYPE_NPC);
  private readonly _poolNpcMonster = new KindPools(NpcMonster, EnumActor.TYPE_NPC);
  private readonly _poolEffect = new KindPools(Effect, EnumActor.TYPE_EFFECT);
  private readonly _poolNpc = new KindPools(NPCNormal, EnumActor.TYPE_NPC);
  private readonly _poolMapItem = new KindPools(MapItem, EnumActor.TYPE_NPC);
  private readonly _poolMapGather = new KindPools(MapGather, EnumActor.TYPE_NPC);
  private readonly _poolWing = new KindPools(Wing, EnumActor.TYPE_WING);
  private readonly _poolWeapon = new KindPools(Weapon, EnumActor.TYPE_WEAPON);
  private readonly _poolPet = new KindPools(Pet, EnumActor.TYPE_PET);
  private readonly _poolMount = new KindPools(Mount, EnumActor.TYPE_MOUNT);
  private readonly _poolGodAnm = new KindPools(GodAnm, EnumActor.TYPE_GOD_ANM);
  private readonly _poolDemonSoul = new KindPools(DemonSoul, EnumActor.TYPE_DEMONSOUL);
  private readonly _poolMoshen = new KindPools(Moshen, EnumActor.TYPE_MOSHEN);
  private readonly _poolWuHun = new KindPools(WuHun, EnumActor.TYPE_WUHUN);
  private readonly _poolGodWeapon = new KindPools(GodWeapon, EnumActor.TYPE_GODWEAPON);
  private readonly _poolBloodSuck = new KindPools(BloodSuck, EnumActor.TYPE_BLOODSUCK);

  /** By the number that each actor carries of its kind. 8 is not used. */
  private readonly byLinkType: Readonly<Record<number, { release(key: Key, actor: never): void; readonly size: number }>> = {
    1: this._poolPlayerRole, 2: this._poolSimulatorMonster, 3: this._poolNpcMonster, 4: this._poolEffect, 5: this._poolNpc,
    6: this._poolMapItem, 7: this._poolMapGather, 9: this._poolWing, 10: this._poolWeapon, 11: this._poolPet, 12: this._poolMount,
    13: this._poolGodAnm, 14: this._poolDemonSoul, 15: this._poolMoshen, 16: this._poolWuHun, 17: this._poolGodWeapon, 18: this._poolBloodSuck,
  };

  /** A role of a profession in its clothes. What it wears besides is up to the caller. */
  requestPlayerRole(profession: number, clothes = 0): PlayerRole {
    // Later professions have a digit for their rank in front; figures go by the last one.
    const role = this._poolPlayerRole.request(10_000 * (profession % 10) + clothes);
    role.resourceId = profession;
    role.scale = ROLE_SCALE;
    role.changeClothes(clothes);
    return role;
  }

  requestNpcMonster(rid: number): NpcMonster { return this._poolNpcMonster.request(rid); }
  requestSimulatorMonster(rid: number): SimulatorMonster { return this._poolSimulatorMonster.request(rid); }
  requestNpc(rid: number): NPCNormal { return this._poolNpc.request(rid); }
  requestMapItem(rid: number): MapItem { return this._poolMapItem.request(rid); }
  requestMapGather(rid: number): MapGather { return this._poolMapGather.request(rid); }
  requestEffect(name: Key): Effect { return this._poolEffect.request(name); }
  requestWing(rid: number): Wing { return this._poolWing.request(rid); }
  requestWeapon(rid: number): Weapon { return this._poolWeapon.request(rid); }
  requestGodWeapon(rid: number): GodWeapon { return this._poolGodWeapon.request(rid); }
  requestMount(rid: number): Mount { return this._poolMount.request(rid); }
  requestPet(rid: number): Pet { return this._poolPet.request(rid); }
  requestGodAnm(rid: number): GodAnm { return this._poolGodAnm.request(rid); }
  requestDemonSoul(rid: number): DemonSoul { return this._poolDemonSoul.request(rid); }
  requestMoshen(rid: number): Moshen { return this._poolMoshen.request(rid); }
  requestWuHun(rid: number): WuHun { return this._poolWuHun.request(rid); }
  requestBloodSuck(rid: number): BloodSuck { return this._poolBloodSuck.request(rid); }

  /** Gives an actor back. Twice is harmless. One that no pool has handed out is destroyed. */
  release(actor: Actor | null | undefined): void {
    if (!actor) return;
    const pools = this.byLinkType[actor.linkType];
    if (!pools) throw new Error(`pool item no linktype:${actor}`);
    pools.release(actor.linkType === 1 ? actor.currentResourceId : actor.resourceId, actor as never);
  }

  /** Pools that stand, for checks that nothing piles up. */
  get poolCount(): number {
    return Object.values(this.byLinkType).reduce((sum, pools) => sum + pools.size, 0);
  }
}
