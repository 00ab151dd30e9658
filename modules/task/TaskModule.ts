import { ModuleBase } from '#game/module/ModuleBase';

/** Delivers what shows the player's tasks; the game's own task book knows them. */
export class TaskModule extends ModuleBase {}
