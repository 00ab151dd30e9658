import { simulator } from '#game/actors/actorTables';
import type { SimulatorMonster } from '#game/actors/SimulatorMonster';
import type { RowOf } from '#game/data/table';
import { LogicBase } from '#game/LogicBase';
import { Logics } from '#game/Logics';
import type { MapChangedInfo } from '#game/WorldEvent';
import { Simulator } from './Simulator';

type SimulatorRow = RowOf<typeof simulator>;

/** The monsters that the server knows nothing of: their groups come and go with the map, their deaths count for tasks. */
export class SimulationLogic extends LogicBase {
  /** The groups of the current map. */
  private _simulator: Simulator[] = [];
  private readonly _simulatorByMap = new Map<number, SimulatorRow[]>();

  override initLogin(): void {
    if (this._isInitLogin) return;
    for (const row of simulator.rows()) {
      const rows = this._simulatorByMap.get(row.mapid);
      if (rows) rows.push(row);
      else this._simulatorByMap.set(row.mapid, [row]);
    }
  }

  override onMapChanged({ mapId, pMapId }: MapChangedInfo): void {
    const rows = this._simulatorByMap.get(mapId) ?? this._simulatorByMap.get(pMapId) ?? [];
    for (const row of rows.toReversed()) {
      if (row.hidebysituation && Logics.situationsLogic.checkSituationIsComplete(row.hidebysituation)) continue;
      // A teleport within the map comes here too; the group that stands goes on.
      if (this._simulator.some((group) => group.simulatorid === row.id && !group.destroyed)) continue;
      const group = new Simulator();
      group.star(row);
      this._simulator.push(group);
    }
  }

  override preChangeMap(): void {
    for (const group of this._simulator.toReversed()) group.destroy();
    this._simulator = [];
  }

  override playerMoving(): void {
    for (const group of this._simulator) group.delayCheckIsNeedShow();
  }

  /** One of them has died by the player's hand. */
  onKill(id: number): void {
    const actor = Logics.storyLogic.getActorById(id) as SimulatorMonster | null | undefined;
    if (!actor) return;
    const { simulatorID } = actor;
    for (let i = this._simulator.length - 1; i >= 0; i--) {
      const group = this._simulator[i];
      if (group.destroyed) this._simulator.splice(i, 1);
      else if (group.simulatorid === simulatorID) {
        group.onKill(id);
        break;
      }
    }
    const row = simulator.row(simulatorID);
    if (row) Logics.taskLogic.updateTaskBySimulator(row.monster);
  }

  /** A part of the story has ended. */
  onSituationEnd(_situation?: number): void {
    for (const group of this._simulator.toReversed()) group.onSituationEnd();
    this._simulator = this._simulator.filter((group) => !group.destroyed);
  }

  /** All back to their places. */
  flashMonster(): void {
    for (const group of this._simulator.toReversed()) group.flashMonster();
  }
}
