import { ModuleBase } from '#game/module/ModuleBase';

/** The screens that ask who the player is; the rules are the player logic's. */
export const module = new ModuleBase();
