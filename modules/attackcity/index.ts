/*
 * Hands out the attack city's single module and its proxy.
 */
import { attackCityModule } from './AttackCityModule';

export const module = attackCityModule;
export const { proxy } = attackCityModule;
