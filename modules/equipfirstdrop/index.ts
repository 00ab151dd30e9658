/*
 * Hands on equipFirstDropModule as `module`, and its `proxy` beside it.
 */
import { equipFirstDropModule } from './EquipFirstDropModule';

export const module = equipFirstDropModule;
export const { proxy } = equipFirstDropModule;
