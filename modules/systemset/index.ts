import { ModuleBase } from '#game/module/ModuleBase';

/** Delivers the screens of the settings; what they set, `systemSetLogic` and `hookLogic` keep. */
export const module = new ModuleBase();
