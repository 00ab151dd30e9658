import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { Common } from '../Common';

/** Puts a reminder at the right edge, above the status bar; on phones larger, beside the skills. */
export function placeReminder(view: Sprite): void {
  if (stage.onMobile) view.scale = 1.15;
  Common.layoutMgr.register(view, stage.onMobile ? { x: -400, y: -170 } : { x: -20, y: -172 }, 'abs', 'rb', 'rb');
}
