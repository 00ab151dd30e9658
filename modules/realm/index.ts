/*
 * Passes on the single shared RealmModule together with its proxy.
 */
import { realmModule } from './RealmModule';

export const module = realmModule;
export const { proxy } = realmModule;
