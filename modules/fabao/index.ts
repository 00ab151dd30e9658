/*
 * Hands out the treasure module together with its own proxy.
 */
import { fabaoModule } from './FabaoModule';

export const module = fabaoModule;
export const { proxy } = fabaoModule;
