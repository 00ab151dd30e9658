import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { HubModule } from '#game/module/HubModule';
import { hub } from '#game/module/hub';

/** Every line of the mountain-sea puts its page here, by its `opens.ts`. */
export const mountainSeaHub = hub(F.SHANHAIISLAND, []);
export const module = new HubModule(mountainSeaHub, 'shanhai.ShanhaiDialog');
