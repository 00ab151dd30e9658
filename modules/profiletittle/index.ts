/*
 * Gives the loader the module object and its proxy.
 */
import { profileTittleModule } from './ProfileTittleModule';

export const module = profileTittleModule;
export const { proxy } = profileTittleModule;
