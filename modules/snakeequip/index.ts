/*
 * Makes the module and gives out its proxy beside it.
 */
import { module } from './SnakeEquipModule';

export { module };
export const { proxy } = module;
