import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { HubModule } from '#game/module/HubModule';
import { hub } from '#game/module/hub';

/** Gear, tree and trial put their pages here. */
export const putiHub = hub(F.PUTI, []);
export const module = new HubModule(putiHub, 'puti.PutiDialog');
