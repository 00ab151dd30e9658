import { ModuleBase } from '#game/module/ModuleBase';

/** The ranking of the mountain-sea season, a page of the mountain-sea's window. */
export const module = new ModuleBase();
