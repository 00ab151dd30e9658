/*
 * Hands out the friends module and, beside it, that module's own proxy.
 */
import { friendsModule } from './FriendsModule';

export const module = friendsModule;
export const { proxy } = friendsModule;
