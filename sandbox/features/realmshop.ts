import type { Feature } from '../server/Feature';
import { toRealmShop } from '../tables/consumerguideresource.realm';

/** What realm tasks lead to; the mall sells it. */
export const feature: Feature = {
  functions: { REALMSHOP: { name: 'Tiên Phường Cảnh Giới', level: 30 } },
  icons: { [`guideicon/${toRealmShop}`]: ['shop', 'gold'] },
};
