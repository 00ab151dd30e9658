/*
 * Turns wilderness lands and spirit dragons into condition rows keyed by their gate. An entry
 * whose gate is 0 yields an empty list, which `flatMap` drops, so it gets no row.
 */
import { PropertyEnum } from '#game/data/PropertyEnum';
import { ItemPosition } from '#game/items/ItemPosition';
import { spirits } from '#game/items/lines/isYuanShenEquip';
import { spiritDragons, wildLands } from '../wilderness';
import type { ConditionRow } from './conditionalunlocking';
import type { Rows } from './Tables';

const [ATTRIBUTE, SPIRIT] = [17, 24];
/**
 * Spirit types count from 1 and their positions lie 10 apart: type 3 gives `firstSpirit + 20`.
 */
const firstSpirit = ItemPosition.ITEMPOSITION_YUANSHENEQUIP1_SPE;

/** The Bá Thể that opens the further lands of the wilderness, and the spirits that open the last dragons. */
export const rows: Rows<ConditionRow> = Object.fromEntries([...wildLands.flatMap(({ gate: id, body }) => (id ? [[
  id, { id, type: ATTRIBUTE, param1: PropertyEnum.ROLE_PROPERTY_BATI, param2: body, param3: 0, desc: `Điểm Bá Thể đạt ${body.toLocaleString('vi-VN')}`, isfightcon: 0, function: '' },
]] : [])), ...spiritDragons.flatMap(({ gate: id, type, degree }) => (id ? [[
  id, { id, type: SPIRIT, param1: firstSpirit + 10 * (type - 1), param2: degree, param3: 0, desc: `${spirits[type - 1].name} đạt Bậc ${degree}`, isfightcon: 0, function: '' },
]] : []))]);
