/*
 * Hands out the one world boss module, with its proxy beside it.
 */
import { worldBossModule } from './WorldBossModule';

export const module = worldBossModule;
export const { proxy } = worldBossModule;
