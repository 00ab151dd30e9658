/*
 * Offers the one shared email module and its proxy.
 */
import { emailModule } from './EmailModule';

export const module = emailModule;
export const { proxy } = emailModule;
