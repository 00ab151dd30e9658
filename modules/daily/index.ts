/*
 * Makes the module that opens the daily hub's dialog by name.
 */
import { HubModule } from '#game/module/HubModule';
import { dailyHub } from './daily';

export const module = new HubModule(dailyHub, 'daily.DailyDialog');
