/*
 * Serves what a player carries: client actions and two commands are checked against his bag, and
 * then the bag is changed. MSG_ITEM finds the piece and branches to wear, takeOff, stack, split,
 * resolve, use and others, while MSG_PACKAGE moves pieces between pack and storage. Refusals are
 * looked for before anything is taken and often end in a tip. What must outlast one request, such
 * as the start gift, the cells bought, the last potion and the pills eaten, is kept in named
 * records that player.memory and player.daily hand out.
 */
import { assign } from '#engine/assign';
import { equipLines, lineAt } from '#game/items/equipLines';
import { Item } from '#game/items/Item';
import { ItemConst } from '#game/items/ItemConst';
import { ItemPosition } from '#game/items/ItemPosition';
import { MEDECINE } from '#game/items/MEDECINE';
import { between, placeRefusal } from '#game/items/places';
import { CELL_GOODS, CELLS_OF_A_KEY, homeOf, NOT_STORABLE, OWN_STORAGE } from '#game/items/stores';
import { PlayerAttrib } from '#game/player/PlayerAttrib';
import { ActionId } from '#game/net/ActionId';
import { Commands } from '#game/net/Commands';
import { ItemAct, itemPackAction, itemRequest, resolveRequest, StorageAct, storageRequest } from '#game/net/ItemRecords';
import { powerIn } from '../powerIn';
import { toGarden, toMaps, toRoad, toSeasonPass, toTemples } from '../tables/consumerguideresource.tries';
import { pillsOfALevel } from '../tables/itemtype';
import type { LevelRow } from '../tables/levupexp';
import type { GoodsRow } from '../tables/shoppingmall';
import { type Entry, type HeldItem, isAtHand, isPill, isWorn } from '../server/Bag';
import type { Feature } from '../server/Feature';
import { addGems } from '../server/gems';
import { gearOf, keepPagesOpen, raisePiece } from '../server/growth';
import { meltedOf } from '../server/melting';
import { mostThat } from '../server/mostThat';
import type { Player } from '../server/Player';
import { noUse, packIsFull } from '../server/refusals';
import { inPackets } from '../server/requests';
import { longDate } from '../server/roleOf';
import { useRefusal } from '../server/usedOnce';
import { gearType, rankFor } from '../tables/itemtype.gear';

const { ITEMPOSITION_NORMALPACK: pack, ITEMPOSITION_STORAGE: storage } = ItemPosition;
const expPills = 960000010;
const healingPotion = 960000601;
/** The part of his life that a potion gives back, and how long the next one waits. */
const healing = 1 / 3;
const potionRestMs = 10_000;
const worthDrinking = 0.6;
const packKey = 980000299;
const GONE = 'Vật phẩm này không còn nữa';
/** A sword, a robe, pills and skill books for the first steps. */
const startGift: readonly Entry[] = [
  [gearType(ItemPosition.ITEMPOSITION_WEAPON, 1), 1],
  [gearType(ItemPosition.ITEMPOSITION_CLOTH, 1), 1],
  [healingPotion, 20],
  [expPills, 5],
  [960000700, 10],
];
/** Better pieces for so many places are no fresh loot. */
const GEAR_KEPT = 3;
/**
 * From the kind in a request to the attribute that counts its cells: 1 is the pack, 2 the storage.
 * Another kind finds undefined here, and canOpen refuses on that.
 */
const keyOf = { 1: PlayerAttrib.ATTRIB_PACKAGECOUNT, 2: PlayerAttrib.ATTRIB_STORAGECOUNT } as Readonly<Record<number, number | undefined>>;

/** Pack, storage, wearing and using. */
export const feature: Feature = {
  idle(player) {
    if (unworn(player).size >= GEAR_KEPT) return 'Đồ tốt ngươi xếp gọn trong túi, trong kho, đồ cũ thì khoác ra trận. Thay đồ rồi hãy tới.';
    const body = between(equipLines.isPlayerEquip);
    // More than half of the places must be bare: of 10 places 6 are enough, 5 are not. Where
    // rankFor gives 10, a piece of rank 4 still counts as bare, since 8 < 10, and one of rank 5
    // does not.
    return 2 * body.filter((position) => isBare(player, position)).length > body.length
      ? 'Đồ ngươi mặc còn từ hồi mới qua đò, chỗ thì trống hoác. Săn BOSS, đánh mộng thú mà kiếm bộ hợp cấp rồi hãy tới.'
      : undefined;
  },
  publishes: { worn: ({ bag }) => bag.items.filter(isWorn).map(({ type, position }) => assign(Item.fromTypeId(type), { position })) },

  icons: {
    'guideicon/1': ['shop', 'gold'],
    'guideicon/2': ['spiked-dragon-head', 'red'],
    'guideicon/4': ['scroll-quill', 'gold'],
    'guideicon/5': ['cauldron', 'violet'],
    'guideicon/8': ['coins-pile', 'gold'],
    'guideicon/14': ['temple-gate', 'jade'],
    'guideicon/500': ['wolf-head', 'steel'],
    'guideicon/501': ['spiked-dragon-head', 'violet'],
    [`guideicon/${toTemples}`]: ['temple-gate', 'violet'], [`guideicon/${toRoad}`]: ['road', 'gold'], [`guideicon/${toSeasonPass}`]: ['tied-scroll', 'blue'],
    [`guideicon/${toGarden}`]: ['fruit-tree', 'leaf'], [`guideicon/${toMaps}`]: ['treasure-map', 'gold'],
  },

  actions: {
    [ActionId.loginOK]: (player) => {
      const { bag } = player;
      bag.bringHome();
      bag.tellLost();
      bag.send(bag.items.filter(isAtHand));
      // The flag is set before the things are given, and a later login finds it and stops here, so
      // the gift comes once.
      const start = player.memory('startGift', () => ({ given: false }));
      if (start.given) return;
      start.given = true;
      for (const [type, amount] of startGift) bag.give(type, amount);
    },
    [ActionId.queryMyEquip]: ({ bag }) => bag.send(bag.items.filter(({ position }) => position > ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE)),
    [ActionId.batchUse]: (player, [itemId, , amount]) => {
      const item = player.bag.find(itemId);
      if (item) use(player, item, amount);
      else player.tip(GONE);
    },
    // Kind 2 buys cells; another kind just reads back how many were bought so far. Both share one
    // remembered record, which buyCells raises.
    [ActionId.sendQueryBuyPakage]: (player, [kind, amount]) => {
      const bought = player.memory('packCells', () => ({ count: 0 }));
      if (kind === 2) buyCells(player, amount, bought);
      else player.answer(ActionId.sendQueryBuyPakage, [kind, bought.count]);
    },
    // Each key opens one cell. The keys are taken last, after range and limit are checked, so a
    // refused request leaves them in the bag.
    [ActionId.openMasterKey]: (player, [kind, keys]) => {
      if (keys > 0 && keys <= CELLS_OF_A_KEY && canOpen(player, kind, keys) && player.bag.take(packKey, keys)) openCells(player, kind, keys);
    },
    [ActionId.toQueryExpItemNum]: (player) => tellPills(player),
    [ActionId.queryBloodCD]: (player) => tellPotion(player),
    // The client asks by itself: a refusal need not be told. A scratch is worth no potion.
    [ActionId.queryBankRelife]: (player) => {
      // Of a full life of 1000 this acts at 599 but not at 600. Taking the potion stands last, as
      // it is the one test that changes something.
      if (player.life < worthDrinking * player.strength.life && !potionRefusal(player) && player.bag.take(healingPotion)) {
        heal(player);
        // heal() raises life and nothing else, so the rest has to start here; without this line
        // the next request could drink at once.
        potion(player).drunkMs = player.world.nowMs;
      }
    },
  },

  unusable: { [packKey]: (player, amount) => (canOpen(player, 1, amount) ? undefined : 'Không thể mở thêm ô') },
  uses: {
    // A key used out of the pack opens pack cells, kind 1, as the refusal above also reckons.
    // Storage cells go through openMasterKey.
    [packKey]: (player, amount) => openCells(player, 1, amount),
    [healingPotion]: heal,
  },

  commands: {
    [Commands.MSG_ITEM]: (player, body) => {
      const act = body.readByte();
      // The act byte belongs to the record that is read next, so reading starts over from the
      // beginning.
      body.pos = 0;
      if (act === ItemAct.resolve) return resolve(player, resolveRequest.read(body).ids);
      const { itemId, targetId, position } = itemRequest.read(body);
      const { bag } = player;
      // A piece to take off is looked up by its place on the body, for the other acts by its id.
      const item = act === ItemAct.unEquip ? bag.worn(position) : bag.find(itemId);
      if (!item) {
        if (itemId) bag.tellGone(itemId);
        return player.tip(GONE);
      }
      if (act === ItemAct.drop && item.position === pack) bag.drop(item);
      else if (act === ItemAct.unEquip && position > ItemPosition.ITEMPOSITION_XIANMENG_EXCHANGE) takeOff(player, item);
      else if (act === ItemAct.stack) stack(player, item, bag.find(targetId));
      else if (act === ItemAct.split) split(player, item, targetId);
      else if (act === ItemAct.synthesis) raisePiece(player, item);
      else if (act === ItemAct.use && isAtHand(item)) {
        // Position has two meanings here: for gear the place to wear it on, where 0 means its own,
        // and for other things the choice out of a gift, counted from 1.
        if (bag.row(item.type)?.equipposition) wear(player, item, position);
        else use(player, item, 1, position);
      }
    },

    [Commands.MSG_PACKAGE]: (player, body) => {
      const { act, npc, kind, itemId } = storageRequest.read(body);
      if (kind !== OWN_STORAGE) return;
      const { bag } = player;
      const item = bag.find(itemId);
      const tell = (id: number, items: HeldItem[]): void => {
        for (const { part } of inPackets(items, 9))
          player.send(Commands.MSG_PACKAGE, itemPackAction, { id, npc, kind, itemId, items: part.map((one) => bag.record(one)) });
      };
      if (act === StorageAct.query) tell(1, bag.items.filter(({ position }) => position === storage));
      else if (act === StorageAct.checkIn && item?.position === pack) {
        // Room and the storable flag are tested before the piece leaves the pack, so a refusal
        // moves nothing.
        const { open, used } = bag.cells(storage);
        if (used >= open) return player.tip('Kho không đủ chỗ');
        if ((bag.row(item.type)?.flag ?? 0) & NOT_STORABLE) return player.tip('Vật phẩm này không thể cất vào kho');
        bag.drop(item);
        // What goes in is a copy that differs from the dropped piece in its place alone, so id,
        // amount and lock come along.
        bag.items.push({ ...item, position: storage });
        tell(1, [{ ...item, position: storage }]);
      } else if (act === StorageAct.checkOut && item?.position === storage) {
        const { open, used } = bag.cells();
        if (used >= open) return player.tip(packIsFull);
        // On the way back the object itself stays in the bag and changes its place. The storage
        // window hears of it through the itemId with an empty list, then the piece is sent as part
        // of the pack.
        item.position = pack;
        tell(2, []);
        bag.send([item]);
      }
      player.changed();
    },
  },

  cheats: {
    lock: {
      about: 'khóa mọi trang bị trong ba lô (0: mở khóa)',
      run: ({ bag }, [lock = 1]) => {
        // Worn pieces and things without an equipposition keep their lock as it is. A lock other
        // than 0 makes resolve() pass a piece over.
        const gear = bag.items.filter(({ type, position }) => position === pack && bag.row(type)?.equipposition);
        for (const item of gear) item.lock = lock;
        bag.send(gear, false);
      },
    },
  },
};

const potion = (player: Player) => player.memory('potion', () => ({ drunkMs: 0 }));

/** When the last potion was drunk, and the seconds until the next. */
function tellPotion(player: Player): void {
  const { drunkMs } = potion(player);
  // With no potion drunk yet, the 0 goes out in place of a date. The wait is rounded up: 3.2
  // seconds after a drink 6.8 are left and 7 are told. It never falls below 0.
  player.answer(ActionId.queryBloodCD, [drunkMs && longDate(drunkMs), Math.max(0, Math.ceil((drunkMs + potionRestMs - player.world.nowMs) / 1000))]);
}

/**
 * Reckoned from full life and rounded up: of 1000 one potion gives 334, and the sum is cut at full
 * life. It does not start the rest; its callers do that.
 */
function heal(player: Player, potions = 1): void {
  const { life } = player.strength;
  player.setLife(Math.min(life, player.life + Math.ceil(potions * healing * life)));
}

/**
 * Undefined means he may drink. The dead and the unhurt are refused first; exactly potionRestMs
 * after the last potion the next is allowed.
 */
function potionRefusal(player: Player): string | undefined {
  if (!player.isAlive || player.life >= player.strength.life) return 'Bây giờ không cần uống thuốc';
  return player.world.nowMs < potion(player).drunkMs + potionRestMs ? 'Thuốc trước chưa tan hết, hãy chờ một lát' : undefined;
}

const pillsOf = (player: Player) => player.daily('pills', () => ({ eaten: 0 }));
const tellPills = (player: Player): void => player.answer(ActionId.toQueryExpItemNum, [pillsOf(player).eaten]);

/** Uses some of a stack; of a gift `choice` tells which of its things, counted from 1. */
function use(player: Player, item: HeldItem, wanted: number, choice = 0): void {
  const { bag, world } = player;
  const row = bag.row(item.type);
  // A wish of 0 or less counts as 1, and one beyond the stack as the whole stack: 20 wanted of 7
  // gives 7.
  let amount = Math.min(item.amount, Math.max(1, wanted));
  if (!row || item.position !== pack) return;
  if (item.endsMs && item.endsMs <= world.nowMs) return player.tip('Vật phẩm này đã hết hạn');
  if (isGem(item.type)) {
    // The forge takes them out of here.
    addGems(player, item.type, amount);
    // All others go there by themselves as they come.
    if (item.type === ItemConst.FORGEGEM_START) player.tip('Đã cất vào Kho Bảo Thạch trong Lò Rèn');
    return bag.reduce(item, amount);
  }
  const gift = world.rows<{ id: number; rewards: string }>('optionalgifttable')[item.type];
  // With choice 0 the index is -1, nothing is found and openGift asks him to choose. That is what
  // batchUse meets, as it passes no choice. One gift is opened, however many were wanted.
  if (gift) return openGift(player, item, gift.rewards.split(',')[choice - 1]);
  // Any feature may name an effect for this type, and those found run together further down. Pills
  // need none, for their experience is worked out right here.
  const effects = world.features.flatMap(({ uses }) => uses?.[item.type] ?? []);
  if (!((row.sort ?? 0) & 2) || !(effects.length || isPill(item.type))) return player.tip(noUse);
  if (isPill(item.type)) {
    const pills = pillsOf(player);
    // What is left of the day's count cuts the amount: with 3 left, a wish for 10 eats 3 and the
    // others stay in the stack.
    amount = Math.min(amount, ItemConst.EXP_USENUM - pills.eaten);
    if (amount <= 0) return player.tip(`Mỗi ngày chỉ dùng được ${ItemConst.EXP_USENUM} Kinh Nghiệm Đan`);
    pills.eaten += amount;
    bag.reduce(item, amount);
    const grade = item.type - MEDECINE.MEDECINE_START + 1;
    const levels = world.rows<LevelRow>('levupexp');
    // At the top there is no further level to ask for any.
    const needed = levels[player.level]?.exp || (levels[player.level - 1]?.exp ?? 0);
    // As many pills of grade 1 as pillsOfALevel says add up to the experience needed; one of grade
    // 3 counts for three.
    return player.gainExp(Math.round((amount * grade * needed) / pillsOfALevel));
  }
  if (item.type === healingPotion) {
    const refusal = potionRefusal(player);
    if (refusal) return player.tip(refusal);
    // No more are drunk than the wound takes: at half life 0.5 / (1/3) is 1.5, so at most 2 go.
    amount = Math.min(amount, Math.ceil((1 - player.life / player.strength.life) / healing));
  }
  // Of more than he may use he uses what he may.
  amount = Math.max(1, mostThat(amount, (many) => !useRefusal(player, item.type, many)));
  // The amount is at least 1 even if none is allowed, so that this second question yields the
  // reason to tell him.
  const refusal = useRefusal(player, item.type, amount);
  if (refusal) return player.tip(refusal);
  bag.reduce(item, amount);
  for (const effect of effects) effect(player, amount);
  if (item.type === healingPotion) potion(player).drunkMs = world.nowMs;
}

function openGift(player: Player, gift: HeldItem, chosen: string | undefined): void {
  // A choice is written as type*amount: '12*3' is three of type 12, and '12' alone is one. A
  // missing choice turns into the number 0 and is caught by the next line.
  const [type, amount = 1] = (chosen ?? '').split('*').map(Number);
  if (!type) return player.tip('Hãy chọn một phần thưởng');
  if (!player.bag.fits([type, amount])) return player.tip(packIsFull);
  player.bag.reduce(gift, 1);
  player.bag.give(type, amount);
}

function wearRefusal({ bag, level, saved, world }: Player, { type }: HeldItem, equipposition: number): string | undefined {
  const { equipposition: own = 0, reqlevel = 0 } = bag.row(type) ?? {};
  // A piece fits its own place, and also a place whose line says that it takes pieces of that own
  // place.
  if (equipposition !== own && lineAt(equipposition)?.takes?.(equipposition) !== own) return 'Trang bị này không hợp với vị trí đó';
  if (level < reqlevel) return `Đạt cấp ${reqlevel} mới có thể trang bị`;
  const closed = placeRefusal(equipposition, gearOf(saved, world), bag.row(type));
  if (closed) return closed;
  const before = bag.worn(equipposition);
  // Only an outright false refuses: a line without a follows rule gives undefined and lets the
  // piece through. With nothing worn there, the rule is asked with undefined as the piece before.
  return lineAt(equipposition)?.follows?.(bag.row(type)!, before && bag.row(before.type)) === false ? 'Hãy trang bị bậc trước đã' : undefined;
}

/** The places on the body for which something better lies in the pack, or in the storage. */
function unworn(player: Player): Set<number> {
  const { bag } = player;
  // An empty place, or a type without a row, is weighed as a row with nothing in it.
  const worth = (item: HeldItem | undefined): number => powerIn((item && bag.row(item.type)) ?? {});
  const places = bag.items
    .filter(({ position }) => position === pack || position === storage)
    .flatMap((item) => {
      const { equipposition = 0 } = bag.row(item.type) ?? {};
      // A piece that wearRefusal would turn down does not count, so he is not told of gear he
      // cannot put on yet. Several pieces for one place count once, through the Set.
      return lineAt(equipposition) === equipLines.isPlayerEquip && worth(item) > worth(bag.worn(equipposition)) && !wearRefusal(player, item, equipposition)
        ? equipposition
        : [];
    });
  return new Set(places);
}

/** Nothing is worn there, or a piece of less than half the rank that his level can wear. */
const isBare = ({ bag, level }: Player, position: number): boolean => 2 * (bag.row(bag.worn(position)?.type ?? 0)?.rank ?? 0) < rankFor(level);

function wear(player: Player, item: HeldItem, position: number): void {
  const { bag } = player;
  const equipposition = position || (bag.row(item.type)?.equipposition ?? 0);
  const refusal = wearRefusal(player, item, equipposition);
  if (refusal) return player.tip(refusal);
  const before = bag.worn(equipposition);
  // Where the one comes from, the other finds room.
  const full = before && homeOf(before.type) !== item.position ? bag.full(before.type) : undefined;
  if (full) return player.tip(full);
  keepPagesOpen(player.saved, player.world);
  bag.wear(item, equipposition);
}

function takeOff(player: Player, item: HeldItem): void {
  const full = player.bag.full(item.type);
  if (full) return player.tip(full);
  keepPagesOpen(player.saved, player.world);
  player.bag.takeOff(item);
}

function stack(player: Player, from: HeldItem, onto: HeldItem | undefined): void {
  const { bag } = player;
  if (
    !onto ||
    onto === from ||
    onto.type !== from.type ||
    onto.position !== pack ||
    from.position !== pack ||
    onto.endsMs !== from.endsMs ||
    !bag.stacks(from.type)
  )
    return;
  // Only what the other stack has room for moves: with 30 here, 90 there and a limit of 99, 9 move
  // and 21 stay. With a full stack nothing is left to do.
  const part = Math.min(from.amount, bag.mostIn(onto.type) - onto.amount);
  if (part <= 0) return;
  onto.amount += part;
  // What is bound binds the other.
  onto.flag = (onto.flag ?? 0) | (from.flag ?? 0);
  bag.reduce(from, part);
  bag.send([onto], false);
}

function split(player: Player, item: HeldItem, amount: number): void {
  const { bag } = player;
  const { open, used } = bag.cells();
  if (used >= open) return player.tip(packIsFull);
  // The amount must be below the whole, so both stacks hold at least one piece. The new one needs
  // the free cell tested above.
  if (item.position === pack && Number.isInteger(amount) && amount > 0 && amount < item.amount) bag.split(item, amount);
}

/** Melts what can be melted; what is locked or worn stays, and the player reads why. All that it brings comes at once. */
function resolve(player: Player, ids: readonly number[]): void {
  const { bag } = player;
  // Gains are summed by type over all ids, so two pieces that bring 5 of one thing each end as a
  // single entry of 10.
  const brought = new Map<number, number>();
  for (const id of ids) {
    const item = bag.find(id);
    const gained = item ? meltedOf(player, item.type, item.amount) : [];
    // An unknown id and a piece that melts into nothing are passed over without a word, and the
    // other ids still get their turn.
    if (!item || !gained.length) continue;
    if (item.lock || isWorn(item)) player.tip(item.lock ? 'Trang bị đang khóa, không thể luyện hóa' : 'Trang bị đang mặc, không thể luyện hóa');
    else if (isAtHand(item) || item.position === storage) {
      bag.drop(item);
      for (const [type, amount] of gained) brought.set(type, (brought.get(type) ?? 0) + amount);
    }
  }
  if (brought.size) bag.award(...brought);
}

function buyCells(player: Player, amount: number, bought: { count: number }): void {
  const goods = player.world.rows<GoodsRow>('shoppingmall')[CELL_GOODS];
  const total = bought.count + amount;
  // The payment stands last, since the tests before it change nothing. A limitbuy of 0 or none
  // sets no limit; with 8 bought and a limit of 10, a wish for 5 is refused whole, not cut to 2.
  if (
    !goods ||
    !Number.isInteger(amount) ||
    amount < 1 ||
    !canOpen(player, 1, amount) ||
    (goods.limitbuy && total > goods.limitbuy) ||
    !player.bag.take(5, goods.realprice * amount)
  )
    return;
  bought.count = total;
  openCells(player, 1, amount);
}

function canOpen(player: Player, kind: number, amount: number): boolean {
  const most = kind === 2 ? ItemConst.maxStorageCount : ItemConst.maxPackageCount;
  // The limit itself may be reached: with 95 open and 100 allowed, 5 more pass and 6 do not.
  return keyOf[kind] !== undefined && player.bag.cells(kind === 2 ? storage : pack).open + amount <= most;
}

/**
 * Adds to the attribute without looking at the limit, so canOpen must have been asked before.
 */
function openCells(player: Player, kind: number, amount: number): void {
  const key = keyOf[kind];
  if (key) player.setAttributes({ [key]: player.attribute(key) + amount });
}

function isGem(type: number): boolean {
  return type >= ItemConst.GEM_START && type <= ItemConst.GEM_END;
}
