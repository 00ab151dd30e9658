import type { Actor } from '#game/actors/Actor';
import type { MapAsset } from '#game/map/MapAsset';
import { mapTable } from '#game/map/mapTables';
import { MapBaseEffect } from './MapBaseEffect';

/** The gates and jumps of a map: it marks them in the walk grid and shows where they are. */
export class MapTransportEffect extends MapBaseEffect {
  /** Takes the actor to measure from, unless there is one. */
  resetPlayer(actor: Actor): void {
    this._player ??= actor;
  }

  override changeMap(asset: MapAsset): void {
    super.changeMap(asset);
    asset.maskData?.clearWays();
    const row = mapTable.row(asset.mapId);
    for (const { x, y, to, needshow } of row?.transport ?? []) {
      asset.maskData?.setTransport(x, y, to);
      if (needshow) this.show('c_chuansongmen', x, y);
    }
    for (const jump of row?.jump ?? []) {
      asset.maskData?.setJump(jump);
      this.show('c_tiaoyue', jump.x, jump.y);
      if (!jump.midx || !jump.midy) continue;
      const rows = String(jump.midy).split('-');
      String(jump.midx).split('-').forEach((column, i) => this.show('c_tiaoyue', Number(column), Number(rows[i])));
    }
  }
}
