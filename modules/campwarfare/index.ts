/*
 * Offers the one instance of the module, and its proxy.
 */
import { campWarfareModule } from './CampWarfareModule';

export const module = campWarfareModule;
export const { proxy } = campWarfareModule;
