/*
 * Registers the activity hub SHANHAIZHIYUE, its dialog and its action and activity numbers.
 */
import { ActHubModule } from '#game/activity/actHub';

export const module = new ActHubModule('SHANHAIZHIYUE', 'shanhaizhiyue.ShanHaiZhiYueDialog', { action: 3195, activity: 644 });
