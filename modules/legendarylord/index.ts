/*
 * Hands out the feature's one module instance and its proxy.
 */
import { legendaryLordModule } from './LegendaryLordModule';

export const module = legendaryLordModule;
export const { proxy } = legendaryLordModule;
