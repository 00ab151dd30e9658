import { godContinents, godFloors, mountainSea, seaRegions, towerLayers } from '../continents';
import { mainCity } from '../maps';
import { places } from './map';

export const rows = places({
  ...Object.fromEntries([...godContinents, ...towerLayers, ...seaRegions, ...godFloors].map(({ map, place, level }) => [map, { name: place, level }])),
  [mountainSea.map]: { name: mountainSea.place, level: mountainSea.level, gates: [mainCity, mainCity] },
});
