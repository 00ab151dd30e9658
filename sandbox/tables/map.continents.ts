import { godContinents, godFloors, mountainSea, seaRegions, towerLayers } from '../continents';
import { mainCity } from '../maps';
import { places } from './map';

export const rows = places({
  ...Object.fromEntries([...godContinents, ...towerLayers, ...seaRegions].map(({ map, place, level }) => [map, { name: place, level }])),
  // His time there runs from the first moment.
  ...Object.fromEntries(godFloors.map(({ map, place, level }) => [map, { name: place, level, autofighttime: 1 }])),
  [mountainSea.map]: { name: mountainSea.place, level: mountainSea.level, gates: [mainCity, mainCity] },
});
