/*
 * Makes the one CommonModule that all importers share.
 */
import { CommonModule } from './CommonModule';

export const module = new CommonModule();
