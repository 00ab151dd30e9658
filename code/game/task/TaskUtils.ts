import { npcs } from '#game/actors/actorTables';
import { PathUtils } from '#game/map/PathUtils';
import { AutoTransferInfo, TransferTarget } from './AutoTransferInfo';

export const TaskUtils = {
  /** Leads to the node `range` nodes before an NPC, and there to a talk with it. */
  createNPCTransInfo(npcId: number, range = 4): AutoTransferInfo {
    const row = npcs.row(npcId);
    if (!row) return new AutoTransferInfo();
    const { x, y } = PathUtils.getFaceTowardPoint(row.posx, row.posy, Math.round((row.dir ?? 0) / 45), range);
    return new AutoTransferInfo(x, y, row.mapid, TransferTarget.npc, npcId);
  },
};
