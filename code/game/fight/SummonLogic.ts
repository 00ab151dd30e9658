import { Game } from '#game/Game';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import { Point2DUtils } from '#game/map/Point2DUtils';
import { MsgMonsterInfo } from '#game/net/MsgMonsterInfo';
import { ActorKind } from '#game/net/WorldRecords';
import { type StatusChangedInfo, WorldEvent } from '#game/WorldEvent';
import { summons } from './summons';

const BESIDE = 5;

/** Summoned companions stand beside whoever holds their status, for as long as he does. */
export class SummonLogic extends LogicBase {
  override interesting = WorldEvent.onStatusChanged + WorldEvent.onMapChanged;

  override onStatusChanged({ roleID, changedIDs }: StatusChangedInfo): void {
    for (const { casts, times, figure } of Object.values(summons)) {
      if (figure && changedIDs.includes(casts[0][0])) this.show(roleID, times, figure, casts[0][0]);
    }
  }

  /** The player's own come along to every map. */
  override onMapChanged(): void {
    for (const { casts, times, figure } of Object.values(summons)) if (figure) this.show(Game.player.id, times, figure, casts[0][0]);
  }

  private show(ownerId: number, times: number, figure: number, status: number): void {
    const { statusLogic, storyLogic } = Logics;
    const id = times * ownerId;
    const owner = storyLogic.getActorById(ownerId);
    if (!owner || !statusLogic.hasStatus(ownerId, status)) return storyLogic.removeCallMonster(id);
    const { x, y } = Point2DUtils.getPointInDistance(owner.nodeX, owner.nodeY, BESIDE, 0);
    storyLogic.createCallMonster(Object.assign(new MsgMonsterInfo().init(id, ActorKind.monster, figure), { nodeX: Math.round(x), nodeY: Math.round(y) }));
    const monster = storyLogic.getCallMonsterById(id);
    if (monster) monster.owner = owner;
  }
}
