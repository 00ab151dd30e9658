/*
 * Exposes the one shared module instance together with its proxy.
 */
import type { ModuleBase } from '#game/module/ModuleBase';
import { reincarnationModule } from './ReincarnationModule';

export const module: ModuleBase = reincarnationModule;
export const { proxy } = reincarnationModule;
