/*
 * Gives the feature's single module instance the common name module.
 */
import { divinityModule } from './DivinityModule';

export const module = divinityModule;
