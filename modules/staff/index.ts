import { ModuleBase } from '#game/module/ModuleBase';

/** Delivers the tools of the game's staff; they come when one is opened. */
export const module = new ModuleBase();
