/*
 * Hands out the one troop module and its proxy.
 */
import { teamUpModule } from './TeampUpModule';

export const module = teamUpModule;
export const { proxy } = teamUpModule;
