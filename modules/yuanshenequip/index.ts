/*
 * Passes on the one spirit module together with its proxy.
 */
import { module } from './YuanShenEquipModule';

export { module };
export const { proxy } = module;
