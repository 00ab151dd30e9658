import { HubModule } from '#game/module/HubModule';
import { actHallHub } from './actHallHub';

/** The screens of the day's events; their times are the game's own. */
export const module = new HubModule(actHallHub, 'acthall.ActHallDialog');
