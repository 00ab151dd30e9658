/*
 * Creates the one shared instance of the module when first imported.
 */
import { MeiRiShouChongModule } from './MeiRiShouChongModule';

export const module = new MeiRiShouChongModule();
