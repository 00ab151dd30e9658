import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { HubModule } from '#game/module/HubModule';
import { hub } from '#game/module/hub';

/** The team's tower and the ascension put their pages here. */
export const towerHub = hub(F.TONGTIANTAIMAIN, []);
export const module = new HubModule(towerHub, 'tongtiantaimain.TongTianTaiMainDialog');
