/*
 * Offers the feature's shared module, and the proxy that belongs to it.
 */
import { singleCrossModule } from './SingleCrossBattleModule';

export const module = singleCrossModule;
export const { proxy } = singleCrossModule;
