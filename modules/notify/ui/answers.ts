import { Logics } from '#game/Logics';
import type { RemindData, RemindView } from '#game/remind/RemindData';

/** Does what the reminder offers, and it goes. */
export function accept(view: RemindView, act?: RemindData['callbackT']): void {
  Logics.notifyLogic.answer(view.data, act);
  view.removeSelf();
}

/** The reminder goes, and nothing else happens. */
export function refuse(view: RemindView): void {
  Logics.notifyLogic.refuse(view.data);
  view.removeSelf();
}
