import { rebirthBosses } from '../rebirthBosses';
import { places } from './map';

export const rows = places(Object.fromEntries(rebirthBosses.map(({ map, place, level }) => [map, { name: place, level }])));
