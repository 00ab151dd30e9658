/*
 * Hands out the one module instance and its proxy.
 */
import { profileHeadModule } from './ProfileHeadModule';

export const module = profileHeadModule;
export const { proxy } = profileHeadModule;
