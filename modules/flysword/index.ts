/*
 * Hands out the sword module and its proxy under short names.
 */
import { flySwordModule } from './FlySwordModule';

export const module = flySwordModule;
export const { proxy } = flySwordModule;
