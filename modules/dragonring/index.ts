/*
 * Exports the module instance and its proxy for use by name.
 */
import { dragonRingModule } from './DragonRingModule';

export const module = dragonRingModule;
export const { proxy } = dragonRingModule;
