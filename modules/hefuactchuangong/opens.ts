import { GameFunNumber } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

// Others may ask at any time while the event runs.
export const opens: FeatureOpens = { activities: [GameFunNumber.HEFUACT] };
