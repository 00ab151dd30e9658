/*
 * Gives out the feature's one shared module instance together with that instance's own proxy.
 */
import { legendPillModule } from './LegendPillModule';

export const module = legendPillModule;
export const { proxy } = legendPillModule;
