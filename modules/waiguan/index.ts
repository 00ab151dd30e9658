/*
 * Hands out the one waiGuanModule, with its proxy beside it.
 */
import { waiGuanModule } from './WaiGuanModule';

export const module = waiGuanModule;
export const { proxy } = waiGuanModule;
