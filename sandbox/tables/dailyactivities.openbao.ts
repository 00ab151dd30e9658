import { GameFunNumber } from '#game/data/GameFunNumber';
import { type Event, hours } from './dailyactivities';

const comes = ['10:00:00-10:20:00', '15:00:00-15:20:00', '19:00:00-19:20:00'];

export const rows = hours(comes.map((time, i): Event => [30 + i, 'BOSS Khai Mở', time, GameFunNumber.OPENBAOBOSS, 'kmboss', 'spiked-dragon-head', 'gold', 1, { serverdays: '1-7' }]));
