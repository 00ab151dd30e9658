import { lockItem } from '#modules/forge/gems';
import { blessingStone, pageGemItem, smallGemItem } from './itemtype.forge';
import type { Rows } from './Tables';

const [shop, making, monsters, dragon] = ['1', '5', '500|501', '501'];

/** Where to get what the forge asks for. Gems of further pages are made. */
export const rows: Rows = Object.fromEntries([
  [lockItem, shop], [blessingStone, `${shop}|${monsters}`], ...[0, 1, 2].map((kind) => [smallGemItem(kind, 1), `${shop}|${dragon}`]), ...[1, 2, 3].map((page) => [pageGemItem(page), page === 1 ? `${dragon}|${making}` : making]),
].map(([id, linktype]) => [id, { id, linktype }]));
