/*
 * Gives out the one shared cart together with its own proxy.
 */
import { carShop } from './LinLangCarShopModule';

export const module = carShop;
export const { proxy } = carShop;
