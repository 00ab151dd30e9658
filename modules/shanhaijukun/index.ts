/*
 * Passes on the single module instance and its proxy.
 */
import { module } from './ShanhaiJukunModule';

export { module };
export const { proxy } = module;
