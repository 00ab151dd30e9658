/*
 * Hands out the one HuaXingModule instance and its proxy.
 */
import { huaXingModule } from './HuaXingModule';

export const module = huaXingModule;
export const { proxy } = huaXingModule;
