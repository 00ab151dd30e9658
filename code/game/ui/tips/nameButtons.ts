import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { HOVER_ONLY } from '#game/managers/TipsManager';
import type { TipTarget } from '#game/ui/TipsBase';
import { CommonTips } from './CommonTips';

/** Names the buttons of a row while the pointer rests on them. */
export function nameButtons(names: readonly (readonly [button: Sprite, name: string])[]): void {
  for (const [button, name] of names) {
    (button as TipTarget).inRow = true;
    Common.tipsManager.register(button, CommonTips, name, HOVER_ONLY);
  }
}
