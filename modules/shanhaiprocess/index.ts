/*
 * Gives out the season's module together with the proxy it holds.
 */
import { module } from './ShanHaiProcessModule';

export { module };
export const { proxy } = module;
