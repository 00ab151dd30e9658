import { godContinents, towerLayers } from '../continents';
import { places } from './map';

export const rows = places(Object.fromEntries([...godContinents, ...towerLayers].map(({ map, place, level }) => [map, { name: place, level }])));
