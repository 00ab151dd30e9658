/*
 * Sets up the shared activity hub for the treasure world with its dialog.
 */
import { ActHubModule, treasureDay } from '#game/activity/actHub';

export const module = new ActHubModule('LINLANGWORLD', 'linlangact.LinLangActDIalog', treasureDay);
