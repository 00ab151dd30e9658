/*
 * Creates the BWSTRIKE hub with the path of its view.
 */
import { ActHubModule } from '#game/activity/actHub';

export const module = new ActHubModule('BWSTRIKE', 'bwstrike.BwStrikeView');
