import type { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { sampleActivity } from '#game/activity/sampleActivity';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { sample } from '#game/ui/screenSamples';
import { StartContent } from './contents';

const looks = [{ giftcondition: 'img_bg1', coupon: 'img_pack2' }, { giftcondition: 'img_bg2', coupon: 'img_pack4', giftcondition2: 'img_desc1' }];

/** Five of them: two stand on the second page. */
function packs(): CommonActivityMainData {
  const record = sampleActivity(GameFunNumber.OPSTARTACT, StartContent.packs, { infotype: 0 });
  const { id, fun } = record;
  for (const [i, condition] of ['68', '128'].entries())
    record.fromConfig({ fun, id: 100 * id + 4 + i, num: 1, condition, condition1: String(873 + i), items: `980000761*${7 + i}`, ...looks[i] } as never);
  return record;
}

/** What its screens are opened with where all are shown in turn. */
export const samples = { OpStartActBuyDirectRender: sample(() => packs().rewards()[1]), OpStartActBuyDirectView: sample(() => ({ data: packs() })) };
