/*
 * Hands out the one module instance and its proxy.
 */
import { shanHaiDupModule } from './ShanHaiDupModule';

export const module = shanHaiDupModule;
export const { proxy } = shanHaiDupModule;
