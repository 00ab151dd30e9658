/*
 * Hands out the feature's module, and its proxy beside it.
 */
import { module } from './ShanHaiEquipModule';

export { module };
export const { proxy } = module;
