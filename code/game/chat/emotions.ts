import { StringTable } from '#game/data/StringTable';
import { StringUtils } from '#game/utils/StringUtils';

export const EMOTION_COLUMNS = 9;
export const EMOTION_ROWS = 7;

const SIZE = 24;
/** A slash, row and column. "24/12" is a date. */
const CODE = /(?<!\d)\/([0-6][0-8])(?!\d)/g;

export const emotionCode = (row: number, column: number): string => `/${row}${column}`;

/** Shows the emotions in what somebody wrote. */
export function getEmotionPattern(text: string): string {
  return text.includes('/')
    ? text.replace(CODE, (_whole, place: string) => StringUtils.format(StringTable.MSG_IMAG, `emotion/bq_${place}.png`, SIZE, SIZE))
    : text;
}
