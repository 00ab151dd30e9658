import { ModuleBase } from '#game/module/ModuleBase';

/** The screens of the privileges. */
export const module = new ModuleBase();
