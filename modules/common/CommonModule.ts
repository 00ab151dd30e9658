import { ModuleBase } from '#game/module/ModuleBase';

/** Delivers the dialogs that belong to no feature; it has no state of its own. */
export class CommonModule extends ModuleBase {}
