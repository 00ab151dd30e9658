import { ModuleBase } from '#game/module/ModuleBase';

/** Delivers the reminders; when they come, the game's own queue decides. */
export class NotifyModule extends ModuleBase {}
