/*
 * Hands out the shared module instance and the proxy it owns.
 */
import { openbaoModule } from './OpenbaoModule';

export const module = openbaoModule;
export const { proxy } = openbaoModule;
