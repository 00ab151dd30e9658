/*
 * Defines ways as a table from id to text and function number, then expands each into a full row.
 * One id, the realm shop's, is computed and exported.
 */
import { GameFunNumber as F } from '#game/data/GameFunNumber';
import { numbers } from '#game/data/numbers';
import type { sources } from '#game/module/sources';
import type { RowFor, Rows } from './Tables';

/**
 * Must be declared before `ways`, which uses it as a computed key.
 */
export const toRealmShop = numbers.additions.other;

/** Ways to grow stronger, as the realm's page names them, and to what its levels open. */
const ways: Readonly<Record<number, readonly [txt: string, fun: number]>> = {
  18: ['Pháp Bảo', F.FABAO_VALDOR], 30: ['Cường Hóa', F.FORGE_BLESS], 59: ['Thú Cưỡi', F.EXPLICIT_RIDE], 60: ['Hóa Hình', F.NEWHUAXING], 80: ['Ngoại Hình', F.WAIGUAN], 81: ['Danh Hiệu', F.PROFILE_TITLE],
  90: ['Bảo Thạch', F.FORGE_GEM], 91: ['Kỹ Năng', F.SKILL_BASE], 92: ['Bốn Cõi Mộng', F.SHENGJIECHALLENGE], 93: ['Cảnh Giới', F.MOXIU], [toRealmShop]: ['Tiên Phường', F.REALMSHOP],
};

/**
 * `Object.entries` gives keys as strings, hence `Number(id)`.
 */
export const rows: Rows<RowFor<typeof sources>> = Object.fromEntries(Object.entries(ways).map(([id, [txt, fun]]) => [id, { id: Number(id), txt, jointype: String(fun), title: '', openday: '0' }]));
