/*
 * Exports the module together with the very proxy it sends through.
 */
import { module } from './ShenQiEquipmentModule';

export { module };
export const { proxy } = module;
