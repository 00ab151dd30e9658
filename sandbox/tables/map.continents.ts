/*
 * Gathers the maps of continents, tower layers, sea regions, god floors and the mountain sea into
 * one table. Those handed to `lands` come with a list of grounds; the others spell out their rows.
 */
import { godContinents, godFloors, mountainSea, seaRegions, towerLayers } from '../continents';
import { mainCity } from '../maps';
import { lands, places } from './map';

export const rows = places({
  ...lands(godContinents, 'isles', 'coast', 'canyon', 'pass', 'volcano', 'hoard', 'mine', 'sunken', 'terraces'),
  ...lands(towerLayers, 'terraces', 'pass', 'mine', 'hoard'),
  ...lands(seaRegions, 'canyon', 'coast', 'desert', 'terraces', 'sunken'),
  // His time there runs from the first moment.
  ...Object.fromEntries(godFloors.map(({ map, place, level }) => [map, { name: place, level, ground: 'sunken', autofighttime: 1 }])),
  [mountainSea.map]: { name: mountainSea.place, level: mountainSea.level, ground: 'isles', gates: [mainCity, mainCity] },
});
