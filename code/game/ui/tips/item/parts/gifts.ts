import { listOf } from '#engine/counts';
import { StringTable } from '#game/data/StringTable';
import { equipPositionOr, getGemId } from '#game/items/gemPlaces';
import type { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { iconOf, optionalGifts } from '#game/items/itemTables';
import { rewardsOf } from '#game/items/rewards';
import { Logics } from '#game/Logics';
import { isGoldenBody } from '#game/ui/cell/marks';
import { StringUtils } from '#game/utils/StringUtils';
import { attributeLine, basics, type Part, PROPERTY_ATK, PROPERTY_LIFE, PROPERTY_PHYDEF, unlessEmpty, valueOf } from '../said';

const TABS = 9;
/** The attribute of each place's small gems, where they are not known themselves. */
const gemKinds = [...'dadllddllaaa'].map((letter) => ({ a: PROPERTY_ATK, d: PROPERTY_PHYDEF, l: PROPERTY_LIFE })[letter]!);
/** All small gems of a piece are of one kind. */
const smallGems = ({ gems: set }: Item): number | undefined => {
  const [, small] = Object.entries(set).find(([place, { oGem }]) => Number(place) % 100 > 1 && oGem) ?? [];
  return small && basics.find((type) => valueOf(small.oGem!, type) > 0);
};

const pictureOf = (item: number): string => StringUtils.format(StringTable.MSG_IMAG, `gui/item/${iconOf(item)}.png`, 20, 20);

/** Gems in a piece: what they give, and the main one of each page. */
const gems: Part = (item) => {
  const { profileLogic } = Logics;
  const place = equipPositionOr(item.equipposition);
  const values = item.getGemAttribute();
  let level = item.getGemsLevel();
  const theirs = item.isOthers ? profileLogic.equipGemInfo[item.ownerid] : undefined;
  if (theirs) {
    level = theirs.gemlev[place - 1] ?? 0;
    values[smallGems(item) ?? gemKinds[place - 1]] = theirs.gemattr[place - 1] ?? 0;
  }
  const main = listOf(TABS, (tab) => item.gems[getGemId(tab + 1, place, 1)]).filter((gem) => gem?.oGem);
  return unlessEmpty({
    title: 'Khảm ngọc', mark: level ? `Tổng cấp ${level}` : '',
    lines: basics.filter((type) => values[type] > 0).map((type) => attributeLine(type, values[type])),
    words: main.map(({ oGem, level: gemLevel }) => `${pictureOf(Number(oGem!.showid))} ${String(oGem!.name)} cấp ${gemLevel}`),
    columns: 2,
  });
};

const isOnBody = ({ position }: Item): boolean => position >= P.ITEMPOSITION_WRISTBANDS && position < P.ITEMPOSITION_WRISTBANDS + ItemConst.PLAYER_EQUIP_NUM;
/** Gems stay with the place, so a piece in the player's pack has them too. A golden body has none, and of others only what they wear is known. */
export const sharesGems = (item: Item): boolean => item.isPlayerEquip() && (item.isOthers ? isOnBody(item) : !isGoldenBody(item));

/** What a gift offers; the player takes one of it. */
const choices: Part = (item) => {
  const rewards = rewardsOf(optionalGifts.row(item.itemTypeId)?.rewards ?? '');
  return rewards.length ? { title: 'Chọn một trong số này', cells: rewards } : undefined;
};

export const giftParts = { TPartBaoShi: gems, TPartOptionGift: choices } satisfies Record<string, Part>;
