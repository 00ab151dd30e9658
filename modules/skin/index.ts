/*
 * Exports the shared skin module together with its proxy.
 */
import { skinModule } from './SkinModule';

export const module = skinModule;
export const { proxy } = skinModule;
