/*
 * Passes the shared privilege module on under the name `module`.
 */
import { valdprivilegeModule } from './ValdprivilegeModule';

export const module = valdprivilegeModule;
