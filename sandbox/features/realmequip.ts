/*
 * Keeps two kinds of worn gear going: realm equipment, whose lit pages become a status on the
 * player, and spirit beasts, which grow by using up a better one from the bag. Dressing a realm
 * place or asking for the magic both end in the same recount, so the status follows what is worn.
 * Bosses leave the first rank of realm pieces and, by chance, beasts and materials, drawn from the
 * two lists built once at load.
 */
import { litPages, SHINES } from '#game/items/lines/isRealmEquip';
import { EquipForgeAction as Act } from '#game/net/commands/EquipForgeAction';
import { Commands } from '#game/net/Commands';
import { forgeAction, forgeRequest } from '#game/net/ItemRecords';
import { equipLines } from '#game/items/equipLines';
import { ItemPosition as P } from '#game/items/ItemPosition';
import { spiritBeasts } from '#game/items/itemSums';
import { growingPieces, materialsOf } from '../gearLines';
import { beasts } from '../lines/isLingShouEquip';
import { lineType } from '../pieces';
import { anyBelow, anyOrder, chance, oneOf } from '../server/chance';
import type { Feature } from '../server/Feature';
import { gearOf, wornBy } from '../server/growth';
import type { Player } from '../server/Player';
import { asks } from '../server/requests';
import { realmMaterialOf } from '../tables/realmequipawaken';

const { isLingShouEquip, isRealmEquip } = equipLines;
/** Of each beast. */
const GRADES = 3;
/**
 * In the order of the beast places; the cheat below slices this list by page and relies on that
 * order.
 */
const beastTypes = beasts.map((_, i) => lineType(isLingShouEquip.first + i, 5));
const pieces = growingPieces.filter(({ name, rank }) => name === 'isRealmEquip' && rank === 1);

/** How many pages shine, for everybody who sees him. */
function shine(player: Player): number {
  // Counted afresh from the worn gear at each call, so nothing has to be kept in step. At level 0
  // the status gets undefined instead of a level of 0.
  const level = litPages(gearOf(player.saved, player.world));
  player.setStatus(SHINES, level ? { level } : undefined);
  return level;
}

/** A worn beast grows into the best that can come after it, which the player must have. */
function raiseBeast(player: Player, id: number): void {
  const { bag } = player;
  const worn = bag.find(id);
  // The id comes with the request, so an unknown item or one worn outside the beast places ends
  // here silently.
  if (!worn || worn.position < isLingShouEquip.first || worn.position > isLingShouEquip.last) return;
  // Candidates lie unlocked in the normal pack, fit the same place and follow the worn beast. Of
  // several, the one with the highest type is taken.
  const next = bag.items
    .filter(
      ({ type, position, lock }) =>
        position === P.ITEMPOSITION_NORMALPACK &&
        !lock &&
        bag.row(type)?.equipposition === worn.position &&
        isLingShouEquip.follows(bag.row(type)!, bag.row(worn.type)),
    )
    .sort((a, b) => b.type - a.type)[0];
  if (!next) return player.tip('Chưa có linh thú bậc tiếp theo');
  // The better beast is used up and the worn one takes its type, so the place is not emptied in
  // between.
  bag.drop(next);
  bag.turn(worn, next.type);
}

/** Gear of the realms lights its skills by itself; spirit beasts stand with it. */
export const feature: Feature = {
  commands: {
    [Commands.MSG_EQUIPFORGE]: asks(forgeRequest, (player, { act, values: [id] }) => {
      if (act === Act.EquipForgeAction_RealmEquipMagic) player.send(Commands.MSG_EQUIPFORGE, forgeAction, forgeAction.make({ act, data0: shine(player) }));
      else if (act === Act.EquipForgeAction_RealmEquipUpLev) raiseBeast(player, id);
    }),
  },

  dressed(player, position) {
    if (position >= isRealmEquip.first && position <= isRealmEquip.last) shine(player);
  },

  /** What the spirit beasts beside him show. */
  skills: ({ saved, world }) =>
    [...wornBy(saved, world)].flatMap(([position, { id }]) =>
      position >= isLingShouEquip.first && position <= isLingShouEquip.last ? Number(spiritBeasts.row(id)?.skillshow) || [] : [],
    ),

  spoilsOf: 'REALMEQUIP',
  // For a beast, the inner draw gives 0 to 2 and the outer one stays at or below it, so low grades
  // are likelier: 11, 5 and 2 times in 18 for offsets 0, 1 and 2. The beasts are tried in random
  // order until one is laid.
  fell(_monster, lay, isBoss) {
    if (!isBoss) return;
    lay(oneOf(pieces).type);
    // A better grade is what the one before grows into.
    if (chance(0.3)) anyOrder(beastTypes).some((type) => lay(type + anyBelow(1 + anyBelow(GRADES))));
    if (chance(0.3)) lay(realmMaterialOf(Math.floor(Math.random() * pieces.length)));
  },

  cheats: {
    realmgear: {
      about: 'mặc trang bị Cảnh Giới của trang n (1-5), bậc (1-9), thêm nguyên liệu và linh thú',
      run: ({ bag }, [page = 1, rank = 5, amount = 100]) => {
        for (const { position, type } of growingPieces.filter(
          (one) => one.name === 'isRealmEquip' && one.rank === rank && one.whose === isRealmEquip.pages.names[page - 1],
        )) {
          if (bag.give(type)) bag.wear(bag.items.findLast((item) => item.type === type && item.position !== position)!, position);
        }
        // Beasts come two to a page from the second on: page 2 slices 0 to 2, page 3 slices 2 to
        // 4, while page 1 slices -2 to 0, which is empty.
        bag.award(
          ...materialsOf('isRealmEquip').map((material): [number, number] => [material, amount]),
          ...beastTypes.slice(2 * page - 4, 2 * page - 2).map((type): [number, number] => [type, 1]),
        );
      },
    },
  },
};
