import { legendaryLords, spiritDragons, spiritTemples, templeBeasts, wildLands } from '../wilderness';
import { places } from './map';

export const rows = places(Object.fromEntries([
  // One temple after another opens by the days, to all who may enter the first.
  ...wildLands, ...legendaryLords, ...spiritTemples.map((temple) => ({ ...temple, level: spiritTemples[0].level })), ...templeBeasts, ...spiritDragons.map(({ name, ...dragon }) => ({ ...dragon, place: `Hang ${name}` })),
].map(({ map, place, level }) => [map, { name: place, level }])));
