/*
 * Joins the prayer hub to the dialog that shows it.
 */
import { HubModule } from '#game/module/HubModule';
import { prayHub } from './prayHub';

export const module = new HubModule(prayHub, 'pray.PrayDialog');
