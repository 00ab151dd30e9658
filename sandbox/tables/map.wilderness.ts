import { legendaryLords, spiritDragons, spiritTemples, templeBeasts, wildLands } from '../wilderness';
import { lands, places } from './map';

export const rows = places({
  ...lands(wildLands, 'canyon'),
  ...lands(legendaryLords, 'pass', 'volcano'),
  // One temple after another opens by the days, to all who may enter the first.
  ...lands(spiritTemples.map((temple) => ({ ...temple, level: spiritTemples[0].level })), 'isles', 'shade', 'clouds', 'terraces', 'sunken', 'garden'),
  ...lands(templeBeasts, 'terraces'),
  ...lands(spiritDragons.map(({ name, ...dragon }) => ({ ...dragon, place: `Hang ${name}` })), 'hoard', 'cave', 'mine', 'hoard', 'cave', 'mine', 'hoard', 'mine', 'cave', 'hoard'),
});
