/*
 * Creates the BWTREASURE hub with its dialog's path and `treasureDay`.
 */
import { ActHubModule, treasureDay } from '#game/activity/actHub';

export const module = new ActHubModule('BWTREASURE', 'bwactivite.BwActivitiDialog', treasureDay);
