import { forgeModule } from './ForgeModule';

export const module = forgeModule;
