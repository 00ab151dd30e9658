/*
 * Exposes the forge module and, read once at load, its gems' proxy.
 */
import { forgeModule } from './ForgeModule';

export const module = forgeModule;
export const { proxy } = forgeModule.gems;
