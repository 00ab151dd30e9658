/*
 * Maps the rename card to its use: its item type goes to changeNameLogic.
 */
import { SPECIALITEM } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';

export const opens: FeatureOpens = { uses: { [SPECIALITEM.RENAMECARD]: ({ itemTypeId }) => Logics.changeNameLogic.UsechangeName(itemTypeId) } };
