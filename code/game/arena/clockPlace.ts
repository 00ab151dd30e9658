import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import type { ViewBase } from '#game/ui/ViewBase';

/** In the middle at the top; on phones below the plate of whom one fights. */
export const placeClock = (view: ViewBase): void => void Common.layoutMgr.register(view, { x: 0, y: stage.onMobile ? 180 : 100 }, 'abs', 'c', 't');
