/*
 * Exports the guild's module, and its proxy under a name of its own.
 */
import { xianMengModule } from './XianMengModule';

export const module = xianMengModule;
export const { proxy } = xianMengModule;
