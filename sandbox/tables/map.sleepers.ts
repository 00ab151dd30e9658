import { blanketPass, dreamlessLand, dryTerraces, firstField, hungryWater, morningShore, mutteringRoad, snoringSlope, strollingIsland, windyLedge } from '../maps';
import { places } from './map';

/** The fields after the first one. */
export const rows = places({
  [hungryWater]: { name: 'Bờ Nước Thức', level: 60, ground: 'sunken', gates: [firstField] },
  [windyLedge]: { name: 'Thềm Vực Gió', level: 80, ground: 'canyon', gates: [hungryWater] },
  [snoringSlope]: { name: 'Triền Núi Ngáy', level: 100, ground: 'volcano', gates: [windyLedge] },
  [blanketPass]: { name: 'Đèo Đạp Chăn', level: 120, ground: 'ice', gates: [snoringSlope] },
  [strollingIsland]: { name: 'Đảo Mộng Du', level: 140, ground: 'isles', gates: [blanketPass, morningShore] },
  [morningShore]: { name: 'Bãi Chờ Sáng', level: 160, ground: 'coast', gates: [strollingIsland, dryTerraces] },
  [dryTerraces]: { name: 'Nương Phơi Mộng', level: 200, ground: 'terraces', gates: [morningShore, mutteringRoad] },
  [mutteringRoad]: { name: 'Lối Sấm Mớ', level: 245, ground: 'pass', gates: [dryTerraces, dreamlessLand] },
});
