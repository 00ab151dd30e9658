/*
 * Hands out the one shared module instance and its proxy under short names.
 */
import { findResourceModule } from './FindResourceModule';

export const module = findResourceModule;
export const { proxy } = findResourceModule;
