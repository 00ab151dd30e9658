import { sampleActivity } from '#game/activity/sampleActivity';
import { WheelContent } from '#game/activity/wheels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';

/** What its screens are opened with where all are shown in turn. */
const KEY = 980_006_706;
const page = () => ({ data: sampleActivity(GameFunNumber.BEASTKINGACT, WheelContent.beastKing, { items: String(KEY) }) });
export const samples = { BeastKingTurnView: sample(page) };
