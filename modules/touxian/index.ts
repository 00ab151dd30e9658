/*
 * Entry to the feature: its module, and the module's own proxy.
 */
import { module } from './TouXianModule';

export { module };
export const { proxy } = module;
