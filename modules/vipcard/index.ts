import { ModuleBase } from '#game/module/ModuleBase';

/** The screens of the privilege cards; their state is the game's own. */
export const module = new ModuleBase();
