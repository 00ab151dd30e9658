/*
 * Passes on the one shared ascension module and its proxy.
 */
import { realmFlyModule } from './RealmFlyModule';

export const module = realmFlyModule;
export const { proxy } = realmFlyModule;
