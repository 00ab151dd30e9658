/*
 * Opens the function only on the channel that serves both clients.
 */
import { BOTH_CLIENTS, servesOnly } from '#game/channel/channels';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = { functions: [F.SHUANGDUAN], isHere: servesOnly(BOTH_CLIENTS) };
