/*
 * Passes on the module and lifts its proxy out beside it.
 */
import { module } from './JinShenEquipModule';

export { module };
export const { proxy } = module;
