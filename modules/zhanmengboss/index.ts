/*
 * Hands out the one shared event module and its proxy.
 */
import { zhanMengBossModule } from './ZhanMengBossModule';

export const module = zhanMengBossModule;
export const { proxy } = zhanMengBossModule;
