/*
 * Gives out the module and its proxy under short names.
 */
import { crossserver3v3Module } from './Crossserver3v3Module';

export const module = crossserver3v3Module;
export const { proxy } = crossserver3v3Module;
