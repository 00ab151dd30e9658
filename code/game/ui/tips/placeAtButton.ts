import type { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { functionTable } from '#game/mainscreen/functionTable';
import type { Spot } from '#game/mainscreen/screenParts';
import { standAs } from '#game/mainscreen/screenPlan';
import { screenRectangle } from '#game/managers/LayoutManager';

const buttonOf = (funId = 0): Sprite | undefined => {
  const button = Common.hotSpotManager.getHotSpotTargetById(`distribute_open${funId}`)?.target;
  return button?.onStage ? button : undefined;
};

/** Farther from its button nobody knows what it speaks of. */
const ASTRAY = 60;

/**
 * Keeps a hint at a function's button on the main screen, so far below or above its corner, or at that of the icon that it stands
 * behind. Where there is no such button, or no room, it is not seen; nor while `isAway`.
 */
export function placeAtButton(hint: Sprite, funId: number, down: number, isAway = (): boolean => false): void {
  const spots = (): Spot[] => {
    const target = isAway() ? undefined : (buttonOf(funId) ?? buttonOf(functionTable.row(funId)?.owner));
    // The player may have folded the icons away.
    if (!target || !target.isSeen) return [];
    const { x, y } = screenRectangle(target, Common.GLOBAL_UI_SCALE);
    // At the edge of the screen it stays in view.
    const left = Math.min(x, Game.scaleWidth - hint.width * Math.abs(hint.scaleX));
    if (down > 0) return [{ left, top: y + down, to: 'down', keeps: Game.scaleHeight - y - down - hint.height - ASTRAY, overRole: true }];
    return [{ left, bottom: Game.scaleHeight - y - down, to: 'up', keeps: y + down - hint.height - ASTRAY }];
  };
  standAs(hint, 'hint', { spots });
}
