/*
 * Hands out the tree's module together with its own proxy.
 */
import { module } from './PutiTreeModule';

export { module };
export const { proxy } = module;
