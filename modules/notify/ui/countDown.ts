import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { Logics } from '#game/Logics';
import type { RemindData } from '#game/remind/RemindData';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { StringUtils } from '#game/utils/StringUtils';

/** Whole seconds until a moment of the server's time; 0 when it has passed. */
export const secondsTo = (endsAtMs: number): number => Math.max(0, Math.ceil((endsAtMs - Common.timMgr.serverTime) / 1000));

/** How a reminder writes them. */
export const secondsText = (seconds: number): string => StringUtils.format(StringTable.COUNTDOWNLAB, seconds);

/** Writes the seconds until a reminder acts by itself, if it does; then it acts. */
export function tellAct(view: { data?: RemindData; __labelAutoCallbackLeftTime: HTMLDivCustom }, left: number, act: () => void): void {
  const acts = view.data?.isNeedAutoCallBack === true;
  view.__labelAutoCallbackLeftTime.text = acts ? secondsText(left) : '';
  if (acts && !left) Logics.driverLogic.byItself(act);
}
