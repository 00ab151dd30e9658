/*
 * Registers the festival's hub under the key by which its dialog finds it.
 */
import { ActHubModule } from '#game/activity/actHub';

export const module = new ActHubModule('FSACTIVITY', 'fsactiviity.FsActivityDialog', { activity: 500 });
