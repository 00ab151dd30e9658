/*
 * Schedules one boss event three times a day during the server's first week.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { type Event, hours } from './dailyactivities';

const comes = [['10:00:00-10:20:00', 'sun-radiations', 'gold'], ['15:00:00-15:20:00', 'spiked-dragon-head', 'red'], ['19:00:00-19:20:00', 'asian-lantern', 'violet']] as const;

/**
 * Suffixes come out as `kmboss`, `kmboss1` and `kmboss2`, since index 0 adds nothing.
 */
export const rows = hours(comes.map(([time, emblem, tone], i): Event => [30 + i, 'BOSS Khai Mở', time, GameFunNumber.OPENBAOBOSS, `kmboss${i || ''}`, emblem, tone, 1, { serverdays: '1-7' }]));
