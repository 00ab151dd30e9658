import { LogicBase } from '#game/LogicBase';
import { isIn, type MapTraits } from './mapForm';
import { hasTrait, innerBloodMaps, isKind, mapKinds, type MapKind } from './mapKindTable';

type Trait = Exclude<keyof MapTraits, 'isDuplicate'>;
type MapQuestion = MapKind | Trait;
type KindTests = { [K in MapQuestion]: (mapId?: number) => boolean };

const WithKindTests = class extends LogicBase {} as unknown as abstract new () => LogicBase & KindTests;

/** Answers what kind of map one is, by default the current one: `isWildBossMap()`, `isWildBossMap(31005)` and so on. */
export abstract class MapKinds extends WithKindTests {
  /** The current map's row in the `map` table. */
  abstract get mapId(): number;

  /** Whether a map is an instance; -1 is the current one. In the middle of a change it is asked about the map before. */
  isDuplicate(targetMapID = -1): boolean {
    return hasTrait('isDuplicate', targetMapID === -1 ? this.mapId : targetMapID);
  }

  /** The first and last layers of the blood bosses. */
  isFourseasonBloodBossOneAndFourMap(): boolean {
    return this.isFourseasonBloodBossMap() && !isIn(innerBloodMaps, this.mapId);
  }
}

const traits: Readonly<Record<Trait, true>> = {
  isCopyMap: true,
  isFightBossMap: true,
  isShowAllMap: true,
  isDuelMap: true,
  isWarMap: true,
  closesAtNight: true,
  isNeedAotuFightMap: true,
  isSpecialMapidShow: true,
  timeOverSuccussMap: true, isHelperMap: true,
};
/** All of them, but for `isDuplicate`. */
export const mapQuestions = [...Object.keys(mapKinds), ...Object.keys(traits)] as MapQuestion[];

for (const question of mapQuestions) {
  MapKinds.prototype[question] = function (this: MapKinds, mapId?: number): boolean {
    const map = mapId || this.mapId;
    return question in traits ? hasTrait(question as Trait, map) : isKind(question as MapKind, map);
  };
}
