/*
 * Exposes the module's single instance and its proxy by name.
 */
import { funOpenModule } from './FunOpenModule';

export const module = funOpenModule;
export const { proxy } = funOpenModule;
