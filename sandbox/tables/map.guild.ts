/*
 * Describes the guild boss's map and exports its number.
 */
import { places } from './map';

export const guildBossMap = 40_301;

export const rows = places({ [guildBossMap]: { name: 'Mộng Của Tiên Minh', level: 40, ground: 'guild', hooktype: 1, autofighttime: 1 } });
