import { lockItem } from '#modules/forge/gems';
import { blessingStone, pageGemItem, smallGemItem } from './itemtype.forge';
import type { Rows } from './Tables';

const shop = '1';
const monsters = '500|501';

/** Where to get what the forge asks for. */
export const rows: Rows = Object.fromEntries([
  [lockItem, shop], [blessingStone, monsters], ...[0, 1, 2].map((kind) => [smallGemItem(kind, 1), monsters]), ...[1, 2, 3].map((page) => [pageGemItem(page), '501']),
].map(([id, linktype]) => [id, { id, linktype }]));
