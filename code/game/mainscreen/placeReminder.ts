import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';

/** Puts a reminder at the right edge, above the status bar; on phones larger, where neither role, chat, skills nor drawer stand. */
export function placeReminder(view: Sprite): void {
  if (!stage.onMobile) return Common.layoutMgr.register(view, { x: -20, y: -172 }, 'abs', 'rb', 'rb');
  view.scale = 1.15;
  Common.layoutMgr.register(view, { x: -372, y: -152 }, 'abs', 'b', 'b');
}
