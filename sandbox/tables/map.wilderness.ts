import { wildLands } from '../wilderness';
import { places } from './map';

export const rows = places(Object.fromEntries(wildLands.map(({ map, place, level }) => [map, { name: place, level }])));
