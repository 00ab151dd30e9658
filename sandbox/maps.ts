import { ownNumbers } from '#game/data/numbers';
import { MapIdConst } from '#game/map/MapIdConst';
import type { MapChoice } from './art/maps/makeMap';

/** What belongs to the story's sleepers. */
export const sleepers = ownNumbers(36);

/** Where everybody's story begins, the main city, and the field between the two. */
export const firstMap = MapIdConst.FIRST_MAP;
export const mainCity = MapIdConst.MAINCITY_MAPID;
export const firstField = 1104;
/** Behind it, one after the other, from levels 60, 80, 100, 120 and 140 on: where the story's sleepers lie. */
export const hungryWater = sleepers.map;
export const windyLedge = hungryWater + 1;
export const snoringSlope = hungryWater + 2;
export const blanketPass = hungryWater + 3;
export const strollingIsland = hungryWater + 4;
/** Where what they have dreamt is washed up, dried and thundered about, from levels 160, 200 and 245 on. */
export const morningShore = hungryWater + 5;
export const dryTerraces = hungryWater + 6;
export const mutteringRoad = hungryWater + 7;
/** Where nobody dreams, behind the last of them. */
export const dreamlessLand = 9314;
/** The node at which new roles wake up. */
export const ferry = { map: firstMap, column: 51, row: 79 } as const;

/** The painted grounds by number. A map without one of its own shares one of the first six, which its number decides. */
export const grounds: Readonly<Record<number, MapChoice>> = {
  1: { theme: 'autumn', seed: 1 },
  2: { theme: 'cave', seed: 2 },
  3: { theme: 'ice', seed: 2 },
  4: { theme: 'fire', seed: 2 },
  5: { theme: 'desert', seed: 2 },
  6: { theme: 'shade', seed: 2 },
  // Places with a story of their own: `homes` says whose they are.
  7: { theme: 'coast', seed: 1 },
  8: { theme: 'terraces', seed: 1 },
  9: { theme: 'arena', seed: 1 },
  10: { theme: 'mine', seed: 1 },
  11: { theme: 'thunder', seed: 1 },
  12: { theme: 'hoard', seed: 1 },
  13: { theme: 'pass', seed: 1 },
  14: { theme: 'volcano', seed: 1 },
  15: { theme: 'guild', seed: 1 },
  16: { theme: 'isles', seed: 1 },
  17: { theme: 'canyon', seed: 1 },
  18: { theme: 'sunken', seed: 1 },
  // Screens tell some places of the city by their nodes; in this one all of them can be reached.
  // Three against three: all start places and those to which they run can be reached.
  19: {
    theme: 'arena', seed: 1, width: 6656, height: 6144,
    clear: [[89, 108], [93, 118], [102, 122], [107, 91], [116, 94], [121, 104], [92, 100], [101, 110], [112, 120], [99, 93], [109, 102], [118, 113]],
  },
  20: { theme: 'hornIsles', seed: 1 },
  21: { theme: 'scaleIsles', seed: 1 },
  22: { theme: 'woods', seed: 1 },
  23: { theme: 'fen', seed: 1 },
  24: { theme: 'garden', seed: 1 },
  25: { theme: 'clouds', seed: 5 },
  [mainCity]: { theme: 'town', seed: 21, width: 9216, height: 8192, clear: [[225, 225], [210, 226], [200, 196], [229, 195], [207, 203], [225, 207]] },
  [firstField]: { theme: 'field', seed: 3 },
  [firstMap]: { theme: 'clouds', seed: 3, width: 4608, height: 3584 },
};

/** Each of these in turn stands on the ground beside it. */
const inTurn = (first: number, ...lands: readonly number[]) => lands.map((land, i) => [first + i, first + i, land] as const);

/** Maps from the first to the last number that stand on one of those places: whatever has a name lies where its name says. */
const homes: readonly (readonly [first: number, last: number, ground: number])[] = [
  [hungryWater, hungryWater, 18],
  [windyLedge, windyLedge, 17],
  [snoringSlope, snoringSlope, 14],
  [blanketPass, blanketPass, 3],
  [strollingIsland, strollingIsland, 16],
  [morningShore, morningShore, 7],
  [dryTerraces, dryTerraces, 8],
  [mutteringRoad, mutteringRoad, 13],
  [MapIdConst.DRAGONPALACEMAP, MapIdConst.DRAGONPALACEMAP, 18],
  [MapIdConst.DRAGONCAVE_MAP, MapIdConst.DRAGONCAVE_MAP, 12],
  [100 * MapIdConst.XIANMENGBOSSMAP, 100 * MapIdConst.XIANMENGBOSSMAP + 99, 15],
  // The road home leads through the field before the city; one practises on an arena's floor, and for dreams above the clouds.
  [MapIdConst.ATTACKCITY_MAPID, MapIdConst.ATTACKCITY_MAPID, firstField],
  [MapIdConst.EXPDUPLICATE, MapIdConst.EXPDUPLICATE, 9],
  [MapIdConst.TRIALHALL_EXPSTART, MapIdConst.TRIALHALL_EXPEND, 25],
  [MapIdConst.CROSSSERVER3V3, MapIdConst.CROSSSERVER3V3, 19],
  [MapIdConst.SINGLE_CROSSBATTLE_MAP, MapIdConst.SINGLE_CROSSBATTLE_MAP, 9],
  [MapIdConst.WESTERNHEAVEN_MAP, MapIdConst.WESTERNHEAVEN_MAP, 13],
  [MapIdConst.TEMPORALMINE_MAP, MapIdConst.TEMPORALMINE_MAP, 10],
  [MapIdConst.CAMPWARFARE_MAP, MapIdConst.CAMPWARFARE_MAP, 15],
  [MapIdConst.ABATTOIR_MAP, MapIdConst.ABATTOIR_MAP, 9],
  [MapIdConst.WODLRBOSS_MAP, MapIdConst.WODLRBOSS_MAP, 14],
  [MapIdConst.OPENBAO_MAP, MapIdConst.OPENBAO_MAP, 12],
  [MapIdConst.FACTIONVIE_ONE, MapIdConst.FACTIONVIE_ONE, 17],
  [MapIdConst.FACTIONVIE_TWO, MapIdConst.FACTIONVIE_TWO, 15],
  [MapIdConst.ZHANMENGBOSS_MAP, MapIdConst.ZHANMENGBOSS_MAP, 13],
  [MapIdConst.REALMDUJIEMAP, MapIdConst.REALMDUJIEMAP, 11],
  [MapIdConst.LONGSHENTEMPLE_MAPID, MapIdConst.LONGSHENTEMPLE_MAPID, 8],
  [MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSB, MapIdConst.MAPID_ACTIVITY_WILDERNESSBOSSE, 17],
  [MapIdConst.RIDE_SHENGDI_START, MapIdConst.FASHION_SHENGDI_END, 16],
  [47_601, 47_699, 8],
  // Continents of the gods, the layers of their tower, and the regions of the mountain sea: each has a ground of its own.
  ...inTurn(47_501, 16, 7, 17, 13, 14, 12, 10, 18, 8),
  ...inTurn(49_001, 8, 13, 10, 12),
  ...inTurn(48_101, 17, 7, 5, 8, 18),
  // The wide land: hills, stones, the wood, a valley of shadows, the fen, an abyss, a slope under the moon, the sun's nest, the garden, a wharf, the patched sky, an alley, a well of frost.
  ...inTurn(31_001, 8, 1, 22, 6, 23, 17, 3, 5, 24, 7, 25, 2, 13),
  // Isles of feathers, of silver scales, and of the burning horn
  ...inTurn(42_701, 16, 21, 20),
  // Wharf, inn, bridge, hill of blank stones, river, market, tower and gate of those who are born again
  ...inTurn(53_400, 7, 8, 16, 6, 23, 15, 25, 14),
  // The villa of swords: whetstones, a cold forge, the quenching well, sheaths, broken blades, a red loft, graves, a stand and a summit
  ...inTurn(49_901, 8, 4, 2, 15, 12, 24, 6, 17, 13),
  // Dragons' caves, halls of cold stone and of embers, and those of the spirits
  ...inTurn(46_001, 12, 2, 10, 12, 2, 10),
  ...inTurn(46_101, 12, 10, 2, 12),
  ...inTurn(47_301, 13, 14),
  ...inTurn(49_701, 16, 6, 25, 8, 18, 24),
  // Dreams of money, fame, fear and memory; stages of straw, water and gold
  ...inTurn(49_301, 12, 15, 6, 1),
  ...inTurn(49_501, 1, 23, 12),
  // Above the clouds, and the land without dreams
  ...inTurn(9405, 25, 16),
  [dreamlessLand, dreamlessLand, 6],
  // The old treasury, the tower to the sky, the road of the gods, and the bodhi tree
  [9506, 9506, 12],
  [49_101, 49_101, 25],
  [49_201, 49_201, 16],
  [49_601, 49_601, 24],
  [48_000, 48_000, 16],
  [48_001, 48_099, 18],
  [MapIdConst.REALMBOSS_START, MapIdConst.REALMBOSS_END, 11],
  [MapIdConst.ABILITIESBOSS_START, MapIdConst.ABILITIESBOSS_END, 7],
  [MapIdConst.VALDBOSS_START, MapIdConst.VALDBOSS_END, 13],
  [MapIdConst.SLAYTHEDRAGON_START, MapIdConst.SLAYTHEDRAGON_END, 14],
  [MapIdConst.SHENGSHOUDIANBOSS, MapIdConst.SHENGSHOUDIANBOSS3, 8],
  [MapIdConst.TRIALHALL_YUANBAOSTART1, MapIdConst.TRIALHALL_ZUANSHIEND2, 10],
];

/** The ground that somebody chose for a map. */
export const chosenGround = (map: number): number | undefined => (grounds[map] ? map : homes.find(([first, last]) => map >= first && map <= last)?.[2]);

export const groundOf = (map: number): number => chosenGround(map) ?? 1 + (map % 6);
