import { ActHubModule } from '#game/activity/actHub';

export const module = new ActHubModule('WEEKCELEBRATE', 'weekcelebrate.WeekcelebrateDialog', { activity: 500 });
