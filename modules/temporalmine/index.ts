/*
 * Hands out the one shared mine logic and its proxy.
 */
import { temporalMineLogic } from './TemporalMineLogic';

export const module = temporalMineLogic;
export const { proxy } = temporalMineLogic;
