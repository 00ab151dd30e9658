import { ModuleBase } from '#game/module/ModuleBase';

/** Lends a page to the windows of a server's opening. */
export const module = new ModuleBase();
