/*
 * Ties the PUTIJUEXINGBUY activity hub to the dialog that shows it.
 */
import { ActHubModule } from '#game/activity/actHub';

export const module = new ActHubModule('PUTIJUEXINGBUY', 'bodhiactdlg.BodhiActDialog');
