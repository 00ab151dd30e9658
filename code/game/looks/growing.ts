import { attributeName } from '#game/data/attributeNames';
import { SystemConst } from '#game/data/SystemConst';
import { ProfileConst } from '#game/player/ProfileConst';
import { digits } from '#game/utils/StringsCommonUtils';

/** A value and what the next star adds to it: "Sát thương +80 +20". Nothing while there is none. */
export function growing(name: string, now = 0, next = now, written: (value: number) => string = digits): string[] {
  if (!now && !next) return [];
  return [`${name} +${written(now)}${next > now ? ` <font color='${SystemConst.SYSTEM_COLOR_GREEN_STRING}'>+${written(next - now)}</font>` : ''}`];
}

/** The same of an attribute. */
export const growingAttribute = (type: number, now?: number, next?: number): string[] =>
  growing(attributeName(type), now, next, (value) => ProfileConst.valueText(type, value));
