import { ModuleBase } from '#game/module/ModuleBase';

/** The page of gift codes, which the welfare hall shows. */
export const module = new ModuleBase();
