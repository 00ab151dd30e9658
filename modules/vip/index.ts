import { ModuleBase } from '#game/module/ModuleBase';

/** The screens of the VIP level; its state is the game's own. */
export const module = new ModuleBase();
