/*
 * Passes on the one shared contest module and its proxy.
 */
import { factionVieModule } from './FactionVieModule';

export const module = factionVieModule;
export const { proxy } = factionVieModule;
