import { kerunModule } from './KerunModule';

export const module = kerunModule;
export const { proxy } = kerunModule;
