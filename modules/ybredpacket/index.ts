/*
 * Offers the feature's single module object, and its proxy, under fixed names.
 */
import { ybRedPacketModule } from './YbRedPacketModule';

export const module = ybRedPacketModule;
export const { proxy } = ybRedPacketModule;
