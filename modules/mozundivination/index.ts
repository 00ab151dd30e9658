/*
 * Hands out the one divination module together with its own proxy.
 */
import { moZunDivinationModule } from './MoZunDivinationModule';

export const module = moZunDivinationModule;
export const { proxy } = moZunDivinationModule;
