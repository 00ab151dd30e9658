import type { MoveActor } from '#game/actors/MoveActor';
import { Info_Type } from '#game/actors/names/MonsterName';
import type { NpcMonster } from '#game/actors/NpcMonster';
import type { PlayerBase } from '#game/actors/PlayerBase';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { nodePoint } from '#game/map/nodePoint';
import { ModuleEvent } from '#game/ModuleEvent';
import type { MsgInfoBase } from '#game/net/MsgInfoBase';

/** Makes an actor the one that a record tells of, by the row of its kind. */
export function introduce(
  actor: MoveActor,
  record: MsgInfoBase,
  row: { id: number; rid: number; name: string; scale?: number },
  name = record.name || row.name,
): void {
  actor.id = record.id;
  // Before the plate is made: it colours the name by the row.
  actor.typeId = row.id;
  actor.resourceId = row.rid;
  actor.scale = row.scale || 1;
  actor.mouseEnabled = true;
  const plate = actor.actor2dName;
  if (plate) plate.actorName = name;
}

/** Puts an actor on the node of its record. */
export function place(actor: MoveActor, { nodeX, nodeY, isSimulate }: MsgInfoBase): void {
  actor.nodeX = nodeX;
  actor.nodeY = nodeY;
  actor.castShadow = true;
  actor.isSimulate = isSimulate;
  actor.position = nodePoint(nodeX, nodeY);
}

/** What a monster does when its life has changed. */
export function tellLife(monster: PlayerBase): void {
  Common.evtMgr.dispatch(ModuleEvent.monster_life_change, monster);
}

/** The bosses of some maps have a number over their names: what one needs to stand against them, or how far in they live. */
export function tellNumber({ typeId, actor2dName: plate }: NpcMonster): void {
  const { mapLogic } = Logics;
  if (mapLogic.isDaHuangBossMap()) plate?.showDaHuang(typeId);
  else if (mapLogic.isLongShenTempleMap()) plate?.setInfo(typeId, Info_Type.TYPE_LSMBOSS);
  else if (mapLogic.isImmortalTreeFightMap()) plate?.setInfo(typeId, Info_Type.TYPE_XIANSHUBOSS);
  else if (mapLogic.isXianZhanBossMap()) plate?.setInfo(typeId, Info_Type.TYPE_XIANZHANBOSS);
}
