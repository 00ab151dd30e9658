import { legendaryLords, spiritDragons, spiritTemples, templeBeasts, wildLands } from '../wilderness';
import { places } from './map';

export const rows = places(Object.fromEntries([
  ...wildLands, ...legendaryLords, ...spiritTemples, ...templeBeasts, ...spiritDragons.map(({ name, ...dragon }) => ({ ...dragon, place: `Hang ${name}` })),
].map(({ map, place, level }) => [map, { name: place, level }])));
