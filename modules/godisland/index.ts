/*
 * Gives the feature's single module and its proxy their common names.
 */
import { godIslandModule } from './GodIslandModule';

export const module = godIslandModule;
export const { proxy } = godIslandModule;
