import { ModuleBase } from '#game/module/ModuleBase';

/** Delivers the pages that all activities share; what they show is known to the game itself. */
export const module = new ModuleBase();
