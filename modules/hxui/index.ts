/*
 * Hands out the shared module of this window and its proxy.
 */
import { hxModule } from './HXModule';

export const module = hxModule;
export const { proxy } = hxModule;
