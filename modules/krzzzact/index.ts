/*
 * Hands out the feature's one module instance and its proxy.
 */
import type { ModuleBase } from '#game/module/ModuleBase';
import { krzzzActModule } from './KrzzzActModule';

export const module: ModuleBase = krzzzActModule;
export const { proxy } = krzzzActModule;
