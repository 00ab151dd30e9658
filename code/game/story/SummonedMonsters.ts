import { monstertype } from '#game/actors/actorTables';
import type { MoveActor } from '#game/actors/MoveActor';
import type { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { MsgInfoBase } from '#game/net/MsgInfoBase';
import { introduce, place, tellLife } from './newcomer';

/** They keep so near to their owner, in nodes, and are put beside him when they are left behind. */
const NEAR = 5;
const LOST = 25;

/** Monsters that roles have summoned, by id. They stand in the scene, but are nobody's aim. */
export class SummonedMonsters {
  private readonly monsters = new Map<number, NpcMonster>();

  get size(): number { return this.monsters.size; }
  get(id: number): NpcMonster | undefined { return this.monsters.get(id); }

  create(record: MsgInfoBase): void {
    const row = monstertype.row(record.prof);
    if (!row || this.monsters.has(record.id)) return;
    const monster = Common.actorManager.requestNpcMonster(row.rid);
    introduce(monster, record, row);
    monster.mouseEnabled = false;
    monster.isSummoned = true;
    monster.needRedBar = false;
    monster.moveStopHandler = (stopped: MoveActor) => Logics.walkLogic.chechActorDistance(stopped);
    monster.updateLife = tellLife;
    monster.load();
    place(monster, record);
    Common.scene3D.addChild(monster.mesh);
    this.monsters.set(record.id, monster);
  }

  /** Those of one owner, or all. */
  remove(ownerId?: number): void {
    for (const [id, monster] of this.monsters) if (ownerId === undefined || ownerOf(monster) === ownerId) this.dismiss(id);
  }

  dismiss(id: number): void {
    const monster = this.monsters.get(id);
    if (!monster) return;
    this.monsters.delete(id);
    monster.mesh.removeSelf();
    Common.actorManager.release(monster);
  }

  /** The player's own are always shown. */
  show(isShown: (ownerId: number) => boolean): void {
    for (const monster of this.monsters.values()) {
      const owner = ownerOf(monster);
      monster.visible = owner === Common.playerID || isShown(owner);
    }
  }

  /** An owner has moved on. */
  follow(owner: PlayerRole): void {
    for (const monster of this.monsters.values()) {
      if (ownerOf(monster) !== owner.id) continue;
      const far = Math.max(Math.abs(monster.nodeX - owner.nodeX), Math.abs(monster.nodeY - owner.nodeY));
      if (far > LOST) {
        monster.nodeX = owner.nodeX;
        monster.nodeY = owner.nodeY;
        monster.flashTo(owner.position);
      } else if (far > NEAR && !monster.moving) monster.runTo(owner.mapX, owner.mapY);
    }
  }
}

/** Features set the owner's figure or its id. */
function ownerOf(monster: NpcMonster): number {
  const { owner } = monster;
  return typeof owner === 'number' ? owner : ((owner as { id?: number } | null)?.id ?? 0);
}
