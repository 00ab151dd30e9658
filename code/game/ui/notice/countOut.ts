import { StringTable } from '#game/data/StringTable';
import { StringUtils } from '#game/utils/StringUtils';

/** Seconds that an announcement stays when nobody clicks it away. */
const SHOWN_SECONDS = 10;

/** Counts an announcement's seconds, one a call, into its text; then `close`. */
export function countOut(text: { text: string | number }, close: () => void): () => void {
  let left = SHOWN_SECONDS;
  return () => {
    if (left > 0) text.text = StringUtils.format(StringTable.OTHERSTRING[28], left);
    else close();
    left -= 1;
  };
}
