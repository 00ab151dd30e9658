/*
 * Gives the feature's single module and its proxy their common names.
 */
import { godAnimalModule } from './GodAnimalModule';

export const module = godAnimalModule;
export const { proxy } = godAnimalModule;
