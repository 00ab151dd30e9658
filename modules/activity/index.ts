import '#game/activity/contents';
import { Logics } from '#game/Logics';
import { ModuleBase } from '#game/module/ModuleBase';

// What features say of their own activities.
import.meta.glob('../*/contents.ts', { eager: true });

/** Brings what activities are about, and the pages that they share. */
class ActivityModule extends ModuleBase {
  override initModule(): void {
    super.initModule();
    Logics.funnyActLogic.start();
  }
}

export const module = new ActivityModule();
