import { blanketPass, dreamlessLand, dryTerraces, firstField, hungryWater, morningShore, mutteringRoad, snoringSlope, strollingIsland, windyLedge } from '../maps';
import { places } from './map';

/** The fields after the first one. */
export const rows = places({
  [hungryWater]: { name: 'Bờ Nước Thức', level: 60, gates: [firstField] },
  [windyLedge]: { name: 'Thềm Vực Gió', level: 80, gates: [hungryWater] },
  [snoringSlope]: { name: 'Triền Núi Ngáy', level: 100, gates: [windyLedge] },
  [blanketPass]: { name: 'Đèo Đạp Chăn', level: 120, gates: [snoringSlope] },
  [strollingIsland]: { name: 'Đảo Mộng Du', level: 140, gates: [blanketPass, morningShore] },
  [morningShore]: { name: 'Bãi Chờ Sáng', level: 160, gates: [strollingIsland, dryTerraces] },
  [dryTerraces]: { name: 'Nương Phơi Mộng', level: 200, gates: [morningShore, mutteringRoad] },
  [mutteringRoad]: { name: 'Lối Sấm Mớ', level: 245, gates: [dryTerraces, dreamlessLand] },
});
