import { ActHubsModule } from '#game/activity/actHub';
import { packWindows } from './packWindows';

/** All that is sold as packs has one shape of window; what is sold, and how, stands in its activities. */
export const module = new ActHubsModule('giftpacks', packWindows);
