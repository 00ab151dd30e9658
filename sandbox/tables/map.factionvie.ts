/*
 * Describes an outer and an inner map whose gates lead to each other.
 */
import { MapIdConst } from '#game/map/MapIdConst';
import { places } from './map';

const { FACTIONVIE_ONE: outer, FACTIONVIE_TWO: inner } = MapIdConst;

export const rows = places({ [outer]: { name: 'Ngoại Thành', level: 20, ground: 'canyon', gates: [inner] }, [inner]: { name: 'Nội Thành', level: 20, ground: 'guild', gates: [outer] } });
