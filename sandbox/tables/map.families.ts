import { allLayers } from '../bossFamilies';
import { places } from './map';

export const rows = places(Object.fromEntries(allLayers.map(({ map, place, level }) => [map, { name: place, level }])));
