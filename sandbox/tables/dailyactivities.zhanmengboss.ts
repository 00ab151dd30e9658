/*
 * Schedules one evening boss event, held on Wednesdays and Saturdays.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import { hours } from './dailyactivities';

export const rows = hours([[17, 'BOSS Chiến Minh', '21:00:00-21:30:00', GameFunNumber.ZHANMENGBOSS, 'cmboss', 'flying-flag', 'violet', 1, { weekdays: '3,6' }]]);
