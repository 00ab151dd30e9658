/*
 * Hands out the one module and its own proxy.
 */
import { module } from './ZhanLingModule';

export { module };
export const { proxy } = module;
