/*
 * Lets a high-yield token be used from the bag. All four kinds share one handler, since itemLogic
 * is given the item's own type id and needs nothing more.
 */
import { GameFunNumber } from '#game/data/GameFunNumber';
import type { Item } from '#game/items/Item';
import { SPECIALITEM as S } from '#game/items/SPECIALITEM';
import { Logics } from '#game/Logics';
import type { FeatureOpens } from '#game/module/FeatureOpens';

const activate = ({ itemTypeId }: Item): void => Logics.itemLogic.toUseHighFieldToken(itemTypeId);

export const opens: FeatureOpens = {
  functions: [GameFunNumber.SHENGJIECHALLENGE],
  uses: { [S.HIGHYIELDTOKEN_RIDE]: activate, [S.HIGHYIELDTOKEN_WEAPON]: activate, [S.HIGHYIELDTOKEN_WING]: activate, [S.HIGHYIELDTOKEN_ARMOR]: activate },
};
