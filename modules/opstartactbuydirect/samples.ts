import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { StartContent } from './contents';

const packs = () => sampleActivity(GameFunNumber.OPSTARTACT, StartContent.packs, { infotype: 0 });

/** What its screens are opened with where all are shown in turn. */
export const samples = { OpStartActBuyDirectRender: sample(() => packs().rewards()[1]), OpStartActBuyDirectView: sample(() => ({ data: packs() })) };
