import type { MapAsset } from '../MapAsset';
import { MapBaseEffect } from './MapBaseEffect';
import { mapTable } from '../mapTables';

/** The effects that the map table lists for a map. */
export class MapSceneEffect extends MapBaseEffect {
  override changeMap(asset: MapAsset): void {
    super.changeMap(asset);
    for (const { name, x, y, type } of mapTable.row(asset.mapId)?.effect ?? []) this.show(name, x, y, type);
  }
}
