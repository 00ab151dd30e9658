import { OVIQ, QELO } from '#game/channel/channels';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { type phoneGifts, TYPED, WITHOUT_CODE } from '#modules/mixphine/phones';
import type { RowFor, Rows } from './Tables';

const prize = '980000715*10|980000761*3|5*200';
const common = { icon: GameFunNumber.MIXPHONE, prize, link: '/publisher/phone' };

/** Gifts for a bound phone: one channel asks for no code, one sends it. */
export const rows: Rows<RowFor<typeof phoneGifts>> = { [OVIQ]: { id: OVIQ, sort: WITHOUT_CODE, ...common }, [QELO]: { id: QELO, sort: 1, type: TYPED, ...common } };
