import { BODHI_PLACES } from '#modules/putiequip/PutiEquipProxy';
import { closedBodhiPlaces } from '../server/bodhiPlaces';
import type { Feature } from '../server/Feature';

/** The window of bodhi gear and the tree: the character panel has its icon. */
export const feature: Feature = {
  actions: { [BODHI_PLACES]: (player) => player.answer(BODHI_PLACES, closedBodhiPlaces(player.world)) },
  functions: { PUTI: { name: 'Bồ Đề', level: 68, icon: ['bonsai-tree', 'leaf'] } },
  pictures: Object.fromEntries(
    (['gold', 'jade', 'pink', 'blue', 'violet', 'red', 'leaf', 'gold'] as const).map((tone, i) => [
      `putiopenlight/img_ptzbkg_fw${i + 1}.png`,
      { w: 52, h: 52, emblem: i % 2 ? 'lotus' : 'lotus-flower', tone },
    ]),
  ),
};
