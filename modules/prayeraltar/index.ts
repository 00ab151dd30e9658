import { ModuleBase } from '#game/module/ModuleBase';

/** The altar is an activity; its page stands in the window of prayers. */
class PrayerAltarModule extends ModuleBase {}

export const module = new PrayerAltarModule();
