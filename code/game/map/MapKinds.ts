import { LogicBase } from '#game/LogicBase';
import { innerBloodMaps, isIn, mapKinds, type MapKind } from './mapKindTable';
import { villaMaps } from './mapTables';

type KindTests = { [K in Exclude<MapKind, 'isDuplicate'>]: (mapId?: number) => boolean };

const WithKindTests = class extends LogicBase {} as unknown as abstract new () => LogicBase & KindTests;

/** Answers what kind of map one is, by default the current one: `isWildBossMap()`, `isWildBossMap(31005)` and so on. */
export abstract class MapKinds extends WithKindTests {
  /** The current map's row in the `map` table. */
  abstract get mapId(): number;

  /** Whether a map is an instance; -1 is the current one. In the middle of a change it is asked about the map before. */
  isDuplicate(targetMapID = -1): boolean {
    const id = targetMapID === -1 ? this.mapId : targetMapID;
    return isIn(mapKinds.isDuplicate, id) || villaMaps.rows().some(({ map }) => map === id);
  }

  /** The first and last layers of the blood bosses. */
  isFourseasonBloodBossOneAndFourMap(): boolean {
    return this.isFourseasonBloodBossMap() && !isIn(innerBloodMaps, this.mapId);
  }
}

for (const kind of Object.keys(mapKinds) as MapKind[]) {
  if (kind === 'isDuplicate') continue;
  MapKinds.prototype[kind] = function (this: MapKinds, mapId?: number): boolean {
    return isIn(mapKinds[kind], mapId || this.mapId);
  };
}
