/*
 * Joins the maps of five boss families, each family on one ground.
 */
import { holyLands, rareLand, realmLand, swordTemple, valdorLand } from '../bossFamilies';
import { lands, places } from './map';

export const rows = places({
  ...lands(swordTemple, 'terraces'),
  ...lands(realmLand, 'thunder'),
  ...lands(rareLand, 'coast'),
  ...lands(valdorLand, 'pass'),
  ...lands(holyLands, 'isles'),
});
