import { StringUtils } from '#game/utils/StringUtils';
import { hasTrait } from './mapKindTable';
import { mapTable } from './mapTables';

const OWN_DOOR = 'Nơi này có lối vào riêng, không thể tới thẳng';
const TOO_LOW = 'Cần đạt cấp %1 mới có thể vào %2';

/** Why nobody comes to a map by a way that is open to all, a flight, a link, a gate: of some there are only copies. */
export const doorRefusal = (map: number): string | undefined => (hasTrait('isCopyMap', map) ? OWN_DOOR : undefined);

/** The same for somebody of a level. Client and local server ask it alike; whether he may leave where he is they know themselves. */
export function entryRefusal(map: number, level: number): string | undefined {
  const { level: needed = 0, name = '' } = mapTable.row(map) ?? {};
  return doorRefusal(map) ?? (level < needed ? StringUtils.format(TOO_LOW, needed, name) : undefined);
}
