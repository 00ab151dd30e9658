/*
 * Gives out the one module instance together with its own proxy.
 */
import { westernHeavenModule } from './WesternHeavenModule';

export const module = westernHeavenModule;
export const { proxy } = westernHeavenModule;
