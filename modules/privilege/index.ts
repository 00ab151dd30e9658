/*
 * Publishes the shared `privilegeModule` as `module`, with its `proxy` beside it.
 */
import { privilegeModule } from './PrivilegeModule';

export const module = privilegeModule;
export const { proxy } = privilegeModule;
