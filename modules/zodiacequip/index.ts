/*
 * Hands out the one shared zodiac gear module and its proxy.
 */
import { module } from './ZodiacEquipModule';

export { module };
export const { proxy } = module;
