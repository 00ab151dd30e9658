import { assign } from '#engine/assign';
import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { ActorKind } from '#game/net/WorldRecords';
import type { StatusChangedInfo } from '#game/WorldEvent';
import { companions } from './summons';

const BESIDE = 5;
/** Who is brought by which status, as whom. */
const brought = new Map(
  companions.flatMap(({ times, figures = {} }) => Object.entries(figures).map(([status, figure]) => [Number(status), { times, figure }] as const)),
);

/** Summoned companions stand beside whoever holds their status, for as long as that lasts. */
export class SummonLogic extends LogicBase {
  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    for (const status of changedIDs) {
      const one = brought.get(status);
      if (!one) continue;
      if (Logics.statusLogic.hasStatus(roleID, status)) this.show(roleID, status);
      else {
        Logics.storyLogic.removeCallMonster(one.times * roleID);
        // Another status that brings this companion may have come before this one went.
        for (const [other, { times }] of brought) if (times === one.times && Logics.statusLogic.hasStatus(roleID, other)) this.show(roleID, other);
      }
    }
  }

  /** The player's own come along to every map. */
  override onMapChanged(): void {
    for (const status of brought.keys()) if (Logics.statusLogic.hasStatus(Game.player.id, status)) this.show(Game.player.id, status);
  }

  /** A companion who stands there already stays as it is. */
  private show(ownerId: number, status: number): void {
    const { statusLogic, storyLogic } = Logics;
    const { times, figure } = brought.get(status)!;
    const owner = storyLogic.getActorById(ownerId);
    const type = typeof figure === 'function' ? figure(statusLogic.getStatus(ownerId, status)?.value ?? 0) : figure;
    if (!owner || !type) return;
    const id = times * ownerId;
    const { x, y } = Point2DUtils.getPointInDistance(owner.nodeX, owner.nodeY, BESIDE, 0);
    storyLogic.createCallMonster(assign(new MsgMonsterInfo().init(id, ActorKind.monster, type), { nodeX: Math.round(x), nodeY: Math.round(y) }));
    const monster = storyLogic.getCallMonsterById(id);
    if (monster) monster.owner = owner;
  }
}
