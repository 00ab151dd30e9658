/*
 * Exports the one shared module instance and its proxy.
 */
import { abattoirModule } from './AbattoirModule';

export const module = abattoirModule;
export const { proxy } = abattoirModule;
