/*
 * Lists what can be recovered, with the item given back and its price in yb. Fixed rows for time
 * away, bounties and sweeps surround four generated ones, one for each line of dreams, which share
 * a function, a ticket and a price. All are keyed by their own id.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import type { missedRows } from '#modules/findresource/missed';
import { knbPrices } from '../priceList';
import { ticket } from './duplicate';
import { lookPellets } from './itemtype.pills';
import type { RowFor, Rows } from './Tables';

/**
 * Unpacked by position, so these names must follow the order of the pellets; the list below puts
 * clothes before wings.
 */
const [ride, weapon, wing, clothes] = lookPellets.common;
const lines: readonly (readonly [id: number, name: string, item: number])[] = [[11, 'Vào Mộng · Chiến Kỵ', ride], [12, 'Vào Mộng · Thần Binh', weapon], [13, 'Vào Mộng · Chiến Giáp', clothes], [14, 'Vào Mộng · Thần Dực', wing]];

/** What can be had back: the time away, bounties, and fights in each line of dreams. */
export const rows: Rows<RowFor<typeof missedRows>> = Object.fromEntries([
  { id: 1, name: 'Thời gian vắng mặt', functionid: 0, needitem: 0, item: '7*1', yb: 0 },
  { id: 2, name: 'Treo Thưởng', functionid: F.BOUNTYBOSS, needitem: 0, item: '980000715*3', yb: 5, itemid: 980_000_715, param1: 3 },
  ...lines.map(([id, name, item]) => ({ id, name, functionid: F.SHENGJIECHALLENGE, needitem: ticket, item: `${item}*1`, yb: 50 })),
  { id: 15, name: 'Càn quét Luyện Mộng', functionid: F.EXPTEST, needitem: 0, item: '7*1', yb: knbPrices.trialDoubled },
].map((row) => [row.id, row]));
