import type { MapAsset } from '#game/map/MapAsset';
import { mapTable } from '#game/map/mapTables';
import { MapBaseEffect } from './MapBaseEffect';

/** The effects that the map table lists for a map. */
export class MapSceneEffect extends MapBaseEffect {
  override changeMap(asset: MapAsset): void {
    super.changeMap(asset);
    for (const { name, x, y, type } of mapTable.row(asset.mapId)?.effect ?? []) this.show(name, x, y, type);
  }
}
