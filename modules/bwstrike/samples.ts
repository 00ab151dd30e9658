import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { StrikeContent } from './contents';

/** What its screens are opened with where all are shown in turn. */
export const samples = { BwStrikeRender: sample(() => sampleActivity(GameFunNumber.BWSTRIKE, StrikeContent.cards, { infotype: 0 }).rewards()[1]) };
