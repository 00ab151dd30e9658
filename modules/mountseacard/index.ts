/*
 * Hands out the module and its own proxy, not a second one.
 */
import { module } from './MountSeaCardModule';

export { module };
export const { proxy } = module;
