import { Common } from '#game/Common';
import { StringTable } from '#game/data/StringTable';
import { StringUtils } from '#game/utils/StringUtils';

/** Whole seconds until a moment of the server's time; 0 when it has passed. */
export const secondsTo = (endsAtMs: number): number => Math.max(0, Math.ceil((endsAtMs - Common.timMgr.serverTime) / 1000));

/** How a reminder writes them. */
export const secondsText = (seconds: number): string => StringUtils.format(StringTable.COUNTDOWNLAB, seconds);
