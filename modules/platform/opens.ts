/*
 * Opens the two windows of channel rights where the channel has rows of its own or is one with the
 * buff.
 */
import { servesOnly, servesRowsOf, WITH_BUFF } from '#game/channel/channels';
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { FeatureOpens } from '#game/module/FeatureOpens';

const hasRights = servesRowsOf('platformright', 'platid');
const hasBuff = servesOnly(...WITH_BUFF);

export const opens: FeatureOpens = { functions: [F.PLATFORMRIGHT, F.PLATFORMRIGHT1], isHere: () => hasRights() || hasBuff() };
