/*
 * Hands the rebirth bosses to `lands` with eight grounds.
 */
import { rebirthBosses } from '../rebirthBosses';
import { lands, places } from './map';

export const rows = places(lands(rebirthBosses, 'coast', 'terraces', 'isles', 'shade', 'fen', 'guild', 'clouds', 'volcano'));
