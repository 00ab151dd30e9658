import { ItemPosition } from '#game/items/ItemPosition';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { ItemAct, itemPackAction, itemRequest, resolveRequest, StorageAct, storageRequest } from '#game/net/ItemRecords';
import type { HeldItem } from '../server/Bag';
import type { Feature } from '../server/Feature';
import type { Player } from '../server/Player';
import type { MeltingRow } from '../tables/equipmelting';
import { gearType } from '../tables/itemtype.gear';

const { ITEMPOSITION_NORMALPACK: pack, ITEMPOSITION_STORAGE: storage } = ItemPosition;
/** The own storage among those that a keeper holds. */
const ownStorage = 10;
const expPills = 960000010;
/** A sword, a robe and some pills for the first steps. */
const startGift: readonly [type: number, amount: number][] = [
  [gearType(ItemPosition.ITEMPOSITION_WEAPON, 1), 1],
  [gearType(ItemPosition.ITEMPOSITION_CLOTH, 1), 1],
  [960000601, 20],
  [expPills, 5],
];

/** Pack, storage, wearing and using. */
export const feature: Feature = {
  actions: {
    [ActionId.loginOK]: (player) => {
      const { bag } = player;
      bag.send(bag.items.filter(({ position }) => position === pack));
      const start = player.memory('startGift', () => ({ given: false }));
      if (start.given) return;
      start.given = true;
      for (const [type, amount] of startGift) bag.give(type, amount);
    },
    [ActionId.queryMyEquip]: ({ bag }) => bag.send(bag.items.filter(({ position }) => position > ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE)),
    [ActionId.batchUse]: (player, [itemId, , amount]) => {
      const item = player.bag.find(itemId);
      if (item) use(player, item, amount);
    },
    [ActionId.sendQueryBuyPakage]: (player, [kind, amount]) => {
      const { ATTRIB_PACKAGECOUNT } = PlayerAttrib;
      if (kind !== 1 && amount > 0 && player.bag.take(5, 50 * amount)) player.setAttributes({ [ATTRIB_PACKAGECOUNT]: player.attribute(ATTRIB_PACKAGECOUNT) + amount });
      player.answer(ActionId.sendQueryBuyPakage, [kind, player.attribute(ATTRIB_PACKAGECOUNT)]);
    },
  },

  commands: {
    [Commands.MSG_ITEM]: (player, body) => {
      const act = body.readByte();
      body.pos = 0;
      if (act === ItemAct.resolve) return resolve(player, resolveRequest.read(body).ids);
      const { itemId, targetId, position } = itemRequest.read(body);
      const { bag } = player;
      const item = act === ItemAct.unEquip ? bag.worn(position) : bag.find(itemId);
      if (!item) return;
      if (act === ItemAct.drop) bag.drop(item);
      else if (act === ItemAct.unEquip) bag.takeOff(item);
      else if (act === ItemAct.stack) stack(player, item, bag.find(targetId));
      else if (act === ItemAct.use) {
        const place = bag.row(item.type)?.equipposition;
        if (place) bag.wear(item, position || place);
        else use(player, item, 1);
      }
    },

    [Commands.MSG_PACKAGE]: (player, body) => {
      const { act, npc, kind, itemId } = storageRequest.read(body);
      if (kind !== ownStorage) return;
      const { bag } = player;
      const item = bag.find(itemId);
      const tell = (id: number, items: HeldItem[]): void => {
        for (let i = 0; i === 0 || i < items.length; i += 9) {
          player.send(Commands.MSG_PACKAGE, itemPackAction, { id, npc, kind, itemId, items: items.slice(i, i + 9).map((one) => bag.record(one)) });
        }
      };
      if (act === StorageAct.query) tell(1, bag.items.filter(({ position }) => position === storage));
      else if (act === StorageAct.checkIn && item?.position === pack) {
        bag.drop(item);
        bag.items.push({ ...item, position: storage });
        tell(1, [{ ...item, position: storage }]);
      } else if (act === StorageAct.checkOut && item?.position === storage) {
        item.position = pack;
        tell(2, []);
        bag.send([item]);
      }
      player.changed();
    },
  },
};

function use(player: Player, item: HeldItem, wanted: number): void {
  const { bag } = player;
  const row = bag.row(item.type);
  const amount = Math.min(item.amount, Math.max(1, wanted));
  if (!row || !((row.sort ?? 0) & 2) || item.position !== pack) return;
  bag.reduce(item, amount);
  for (const { uses } of player.world.features) uses?.[item.type]?.(player, amount);
  const pill = item.type - expPills;
  if (pill >= 0 && pill <= 10) player.gainExp(amount * 1000 * 3 ** pill);
}

function stack(player: Player, from: HeldItem, onto: HeldItem | undefined): void {
  if (!onto || onto === from || onto.type !== from.type || !player.bag.stacks(from.type)) return;
  onto.amount += from.amount;
  player.bag.drop(from);
  player.bag.send([onto], false);
}

function resolve(player: Player, ids: readonly number[]): void {
  const { bag } = player;
  for (const id of ids) {
    const item = bag.find(id);
    const yields = player.world.rows<MeltingRow>('equipmelting')[bag.row(item?.type ?? 0)?.resolveid ?? 0];
    if (!yields || item?.position !== pack) continue;
    bag.drop(item);
    bag.give(yields.item1, yields.num1);
  }
}
