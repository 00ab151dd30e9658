import { LoadManager } from '#core/LoadManager';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { apkBuyDirect } from '#game/main/payment';
import { mapTable } from '#game/map/mapTables';
import { MapNode } from '#game/map/MapNode';
import { emailModule } from '#modules/email/EmailModule';

/*
 * What a player does in the game, at random: he walks, changes maps and spends what he has. `figures` is what he then
 * believes to own.
 */

type Random = (below: number) => number;

const goods: readonly number[] = [19_600_000_520, 19_600_000_001, 19_600_000_002, 19_600_000_003];
const renameItem = 980001500;
/** Cards for a time, pills that bring experience. */
const usable: readonly number[] = [980001071, 980001072, 980001073, 960000010];

/** What he has asked to buy, by goods. The host must not have sold more. */
export type Asked = Record<string, number>;

export const deeds: Record<string, (random: Random) => Asked | void> = {
  walk(random) {
    const { player } = Logics.storyLogic;
    if (!player) return;
    const node = MapNode.fromNode(player.nodeX + random(21) - 10, player.nodeY + random(21) - 10);
    Logics.mapLogic.onMapClick(node.mapX, node.mapY, player.position);
    MapNode.release(node);
  },
  'change map'(random) {
    const maps = mapTable.ids().filter((id) => mapTable.row(id)!.transport?.length);
    const map = maps[random(maps.length)];
    const gate = mapTable.row(map)!.transport![0];
    Logics.mapLogic.requestTransfer(map, gate.x, gate.y);
  },
  /** His first steps are on their way to the server when it has moved him already. */
  'fly a little and walk on'(random) {
    const { player } = Logics.storyLogic;
    if (!player) return;
    Logics.mapLogic.requestTransfer(Logics.mapLogic.mapId, player.nodeX + random(7) - 3, player.nodeY + random(7) - 3);
    deeds.walk(random);
  },
  'take mail'(random) {
    const mails = emailModule.getEmailInfoPart().filter(({ isHaveAttach }) => isHaveAttach);
    if (mails.length) emailModule.awardEmailPrize(mails[random(mails.length)].id);
  },
  'buy goods'(random) {
    const [id, amount] = [goods[random(goods.length)], 1 + random(3)];
    Game.commander.mall.buyUnrushItem(id, amount);
    return { [id]: amount };
  },
  'buy cells'() {
    Game.commander.msgAction.sendQueryBuyPakage(2, 1);
    return { cells: 1 };
  },
  'VIP award'(random) {
    const levels = Logics.vipLogic.vipInfo().filter(({ id }) => Logics.vipLogic.checkIsHasAward(id));
    if (levels.length) Logics.vipLogic.toVipAward(levels[random(levels.length)].id);
  },
  'use item'(random) {
    const items = Object.values(Logics.itemLogic.itemPack.container).filter(({ itemTypeId }) => usable.includes(itemTypeId));
    if (items.length) Game.commander.item.useItem(items[random(items.length)].id, 0, 0);
  },
  'card reward'(random) { Logics.vipCardLogic.toGainVipCardReward(1 + random(3)); },
  pay(random) { void apkBuyDirect([300, 901, 902][random(3)], 'KNB', 10); },
  rename(random) { Logics.changeNameLogic.changeName(`Lan ${random(1e6)}`.replace(' ', ''), renameItem); },
};

/** What the player sees of his own. */
export function figures(): Record<string, unknown> {
  const { level, exp, money2, baseemoney, emoney2, tongbao, boughtPackCells, playerName } = Game.player;
  const { itemLogic, vipLogic, vipCardLogic, storyLogic, mapLogic } = Logics;
  const { nodeX, nodeY } = storyLogic.player!;
  return {
    name: playerName, level, exp, money2, baseemoney, emoney2, tongbao, cells: boughtPackCells,
    pack: Object.values(itemLogic.itemPack.container).map(({ id, itemTypeId, amount }) => `${id}: ${amount} x ${itemTypeId}`).sort(),
    worn: Object.values(itemLogic.itemEquip.container).map((item) => `${item?.position}: ${item?.id}`).sort(),
    mails: emailModule.getEmailInfoPart().map(({ id, isHaveAttach }) => `${id}${isHaveAttach ? ' full' : ''}`).sort(),
    vip: [vipLogic.vipLevel, vipLogic.awardFlot],
    cards: [1, 2, 3].map((kind) => vipCardLogic.hasCard(kind)),
    recharged: vipCardLogic.recharge,
    place: [mapLogic.mapId, nodeX, nodeY],
    version: LoadManager.manifest.version,
  };
}

export const isReady = (): boolean => Boolean(Common.world) && emailModule.getEmailInfoPart().length > 0;
