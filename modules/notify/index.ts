/*
 * Makes the one notify module and hands it out.
 */
import { NotifyModule } from './NotifyModule';

export const module = new NotifyModule();
