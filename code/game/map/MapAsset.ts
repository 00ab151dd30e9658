import { smallMapPath } from './loadMap';
import type { MapMasks } from './MapMasks';

/** The map that is loaded. Maps may share what they are drawn from: `rid` names that, `mapId` the map's table row. */
export class MapAsset {
  mapId = 0;
  rid = 0;
  maskData: MapMasks | null = null;

  /** The picture of the whole map. */
  get smallMap(): string { return smallMapPath(this.rid); }

  /** Takes over a newly loaded map; the grid of the one before is gone. */
  take(mapId: number, rid: number, masks: MapMasks): void {
    this.maskData?.destroy();
    this.mapId = mapId;
    this.rid = rid;
    this.maskData = masks;
  }
}
