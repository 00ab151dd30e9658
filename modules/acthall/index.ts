import { ModuleBase } from '#game/module/ModuleBase';

/** The screens of the day's events; their times are the game's own. */
export const module = new ModuleBase();
