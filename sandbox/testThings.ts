/*
 * Picks one sample thing for each kind, plays it through pickup, arrival, use, storage and
 * removal, and returns the outcomes as lines of text. Each sample lives twice: with a newcomer,
 * then with a far player whose gear, cards and switches are set, and of the second life only the
 * facts that differ are kept. Server messages are imitated by dispatching item events, and what
 * the game asks for in return is caught as text. The player, the logics, the reminders and the id
 * counter are shared by all runs, so each step puts back or removes what would colour the next
 * one.
 */
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { type FamilyTest, itemFamilies } from '#game/items/itemFamilies';
import { lineAt } from '#game/items/equipLines';
import { ItemPosition } from '#game/items/ItemPosition';
import { itemTypes } from '#game/items/itemTables';
import { hasRoomFor, isWanted } from '#game/items/pickRules';
import { homeOf } from '#game/items/stores';
import { stillWanted } from '#game/items/stillWanted';
import { Logics } from '#game/Logics';
import type { MapItem } from '#game/actors/MapItem';
import { ModuleEvent } from '#game/ModuleEvent';
import { features } from '#game/module/features';
import { ItemActionId, type ItemInfo } from '#game/net/ItemRecords';
import type { RemindData } from '#game/remind/RemindData';
import { askedBy, reach, takeOff, typesFor, wearAll } from './testHolding';

/*
 * What becomes of each kind of thing: whether it is picked up, what the game does by itself when it comes, offers, and asks the server for when it is used,
 * put away, taken out and melted.
 */

/** All that an item answers about its kind. */
const own = Object.entries(Object.getOwnPropertyDescriptors(Item.prototype)).flatMap(([name, { value }]) => (typeof value === 'function' ? name : []));
/**
 * Only names like isSomething count, from the families and from the methods of Item; getters have
 * no function value and drop out. Each must work without arguments, as kindOf calls them so.
 */
const tests = [...new Set([...Object.keys(itemFamilies), ...own])].filter((name): name is FamilyTest => /^is[A-Z]/.test(name));
/**
 * STACKABLE is a bit of a row's flag, not a count. AMOUNT is the size of a test stack, and the
 * text "25 used" below relies on it being 20.
 */
const [ADDED, ON_GROUND, STACKABLE, AMOUNT, A_WHILE_MS] = [1, 999, 2, 20, 600];
/** Body gear up to this rank is melted. */
const RANK = 7;
const PLENTY = 1e5;
const FAR = { level: 400, realm: 30, rebirth: 5 };

/** Things are alike that belong to the same families or line of gear, and that the game treats alike by their row. */
function kindOf(item: Item): string {
  const { batch, flag, sort1, linktype, duration, resolveid, equipposition = 0 } = item.typeData;
  const [kind] = String(batch ?? '').split('|');
  // The three Booleans keep only whether a value is set, so two things that differ merely in
  // duration are still one kind. Of the batch only the part before the first "|" counts: "3|10"
  // and "3|50" are alike.
  return [
    ...tests.filter((test) => item[test]()),
    kind,
    flag,
    sort1,
    Boolean(linktype),
    Boolean(duration),
    Boolean(resolveid),
    lineAt(equipposition)?.name,
    item.isOptionalGift(),
  ].join();
}

/** The first of each kind. */
function things(): number[] {
  const found = new Map<string, number>();
  for (const { id = 0 } of itemTypes.rows()) {
    const kind = kindOf(Item.fromTypeId(id));
    if (!found.has(kind)) found.set(kind, id);
  }
  return [...found.values()];
}

/**
 * Raised before each use, so the first thing gets 5000001 and no two share an id, which lets a
 * report replace the id by a word.
 */
let lastId = 5e6;

/** Of what he has been reminded. */
const reminders: RemindData[] = [];

/** What happens by itself meanwhile, and what is offered to him then. */
function comesOf(happens: () => void): string {
  const { fastUseLogic } = Logics;
  const before = reminders.length;
  const said = askedBy(() => {
    happens();
    pass(A_WHILE_MS, A_WHILE_MS / 2);
  });
  // The offer is taken off the shared list, or the next thing to arrive would seem to be offered
  // it.
  const offer = fastUseLogic.fastUseItemInfoArr.shift();
  Object.assign(fastUseLogic, { isOpening: false });
  const offered = offer ? `, offers ${askedBy(() => offer.data.use())}${offer.data.autotime ? ` in ${offer.data.autotime} s` : ''}` : '';
  // Reminders are cut out after the offer has been used, so those that the use itself raised are
  // answered too. The slice is a copy: what the answers raise in turn is not answered.
  const answers = reminders.slice(before).map((one) => askedBy(() => one.callback?.call(one, one.params)));
  return `${said}${offered}${answers.length ? `, he agrees: ${answers.join(', ')}` : ''}`;
}

/** It comes to him, with everything else at a login or alone. */
function arrives(type: number, amount: number, isTelling = false, equipLock = 0): { item: Item | undefined; said: string } {
  const { itemLogic } = Logics;
  const id = ++lastId;
  const record = { id: ADDED, itemId: id, type, ownerId: Game.player.id, flag: 0, amount, position: homeOf(type), time: 0, equipLock } as ItemInfo;
  // The flag stays set while time passes in comesOf, and is cleared before anything else can
  // arrive.
  itemLogic.isTelling = isTelling;
  const said = comesOf(() => Common.evtMgr.dispatch(ItemEvents.ITEM_INFO, record));
  itemLogic.isTelling = false;
  // The item is undefined if it has already gone again by itself. Without the id replaced, two
  // arrivals would never read the same, and stoppedBy compares them word for word.
  return { item: itemLogic.findUnworn(id), said: said.replaceAll(String(id), 'it') };
}

function act(id: number, item: Item, data: number): void {
  Common.evtMgr.dispatch(ItemEvents.ITEM_ACTION, { id, itemId: item.id, targetId: 1, data });
}

function lifeOf(type: number): string[] {
  const { itemLogic, itemInfoLogic } = Logics;
  // Emptied in place, since the callback set in thingsTold pushes into this very array.
  reminders.length = 0;
  // A flag of 6 has the bit 2 and gives a stack of 20; a flag of 5 lacks it and gives a single
  // thing.
  const amount = (itemTypes.row(type)?.flag ?? 0) & STACKABLE ? AMOUNT : 1;
  const onGround = { typeId: ON_GROUND, itemType: type, nodeX: 0, nodeY: 0, amount: 1 } as MapItem;
  const { player } = Game;
  const cells = player.boughtPackCells;
  // So far below zero that no bought cells can make up for it; the real number is put back before
  // the ordinary check for room.
  player.boughtPackCells = -PLENTY;
  const isRoom = hasRoomFor(onGround);
  player.boughtPackCells = cells;
  const told: string[] = [
    `${isWanted(onGround, 0, true) ? '' : 'not '}picked up${hasRoomFor(onGround) ? '' : ', no room'}${isRoom ? ', into a full pack too' : ''}`,
  ];
  const drop = (item: Item | undefined): void => void (item && act(ItemActionId.drop, item, 0));
  const atLogin = arrives(type, amount, true);
  if (atLogin.said !== 'nothing') told.push(`at the login: ${atLogin.said}`);
  // Each trial arrival is dropped before the next, so that no earlier one adds to what is held.
  // Only the arrival told as "comes" is kept for the steps that follow.
  drop(atLogin.item);
  if (amount > 1) {
    const one = arrives(type, 1);
    told.push(`one comes: ${one.said}`);
    drop(one.item);
  }
  const { item, said } = arrives(type, amount);
  told.push(`comes: ${said}`);
  if (said.includes('extraction')) {
    const locked = arrives(type, amount, false, 1);
    if (locked.said.includes('extraction')) told.push('melted though it is locked');
    drop(locked.item);
  }
  // What has used itself up on arrival has no further life to tell of.
  if (!item) return told;
  told.push(`used: ${askedBy(() => itemLogic.useItem(item))}`);
  if (amount > 1) {
    told.push(`all used: ${askedBy(() => itemLogic.batchUseItem(item))}`);
    // Over two stacks.
    const more = Object.assign(Item.fromTypeId(type, amount), { id: ++lastId, position: item.position });
    // A second stack of 20 lies beside the first, so that asking for 25 must take 20 from one and
    // 5 from the other.
    itemLogic.itemPack.put(more);
    told.push(`25 used: ${askedBy(() => itemLogic.batchUseItemAllCount(type, amount + 5)).replaceAll(String(more.id), 'more')}`);
    itemLogic.itemPack.delete(more.id);
  }
  told.push(`put away: ${askedBy(() => itemLogic.putItemInStroage(item))}`);
  const stored = Object.assign(Item.fromTypeId(type, amount), { id: ++lastId, position: ItemPosition.ITEMPOSITION_STORAGE });
  itemLogic.itemStorage.put(stored);
  told.push(`taken out: ${askedBy(() => itemLogic.getItemFromStroage(stored.id)).replaceAll(String(stored.id), 'stored')}`);
  if (amount > 1) {
    // The server's word that 2 are left must replace the 20; a line appears only if the count is
    // something else.
    act(ItemActionId.amount, stored, 2);
    if (itemLogic.itemStorage.countOf(type) !== 2) told.push(`${itemLogic.itemStorage.countOf(type)} stored of 2`);
  }
  itemLogic.itemStorage.delete(stored.id);
  told.push(
    stillWanted(item) ?? 'no use',
    ...(itemInfoLogic.checkItemIsSelect(item) ? ['melted by the settings'] : []),
    ...(itemInfoLogic.checkTitleResolve(type) ? ['a spare title'] : []),
  );
  if (amount > 1) {
    act(ItemActionId.amount, item, 2);
    if (itemLogic.itemPack.countOf(type) !== 2) told.push(`${itemLogic.itemPack.countOf(type)} left of 2`);
  }
  const { level } = Game.player;
  // A newcomer grows up here with the thing still in his pack, to show what was put off until
  // then. He stays grown, which is why thingsTold sets the level anew for each type.
  if (level < FAR.level) {
    reach(FAR);
    const grown = comesOf(() => Common.evtMgr.dispatch(ModuleEvent.player_attribute_level_change, level, FAR.level));
    if (grown !== 'nothing') told.push(`once he has grown: ${grown}`);
  }
  drop(item);
  if (itemLogic.findUnworn(item.id)) told.push('stays');
  // Nobody is reminded of what he has no more.
  const left = reminders.filter((one) => one.isDue?.() ?? true);
  if (left.length) told.push(`still reminds ${left.length}`);
  return told.map((one) => one.replaceAll(String(item.id), 'it'));
}

/** Each switch of what the game does by itself, turned off alone: without which ones nothing comes of it, or something else. */
function stoppedBy(type: number): string {
  const { hookLogic: { hookSet }, itemInfoLogic: { resolvecheckSet } } = Logics;
  const comes = (): string => {
    const { item, said } = arrives(type, 1);
    if (item) act(ItemActionId.drop, item, 0);
    return said;
  };
  const usual = comes();
  const switches = { assistant: hookSet, family: resolvecheckSet } as unknown as Record<string, Record<string, unknown>>;
  return Object.entries(switches).flatMap(([name, own]) => Object.entries(own).flatMap(([key, value]) => {
    // Switches that are off already, and nested settings, are passed over.
    if (!value || typeof value === 'object') return [];
    own[key] = typeof value === 'number' ? 0 : false;
    const said = comes();
    // Put back before the next one is tried, so that only one switch is ever off. If the usual
    // text is "asks a" and now nothing comes, the bare name of the switch is listed; any other
    // text follows it in brackets.
    own[key] = value;
    return said === usual ? [] : [`${name} ${key}${said === 'nothing' ? '' : ` (${said})`}`];
  })).join(', ');
}

/** The life of a thing of each kind with a newcomer, and what is different with who is far, wears the best and has all cards. */
export function thingsTold(): string[] {
  const { hookLogic, itemInfoLogic, notifyLogic, vipCardLogic } = Logics;
  const uses = Object.assign({}, ...Object.values(features).map(({ opens }) => opens?.uses)) as Record<number, (item: Item) => void>;
  Object.assign(Common.moduleMgr, { useOf: (type: number) => uses[type] });
  const remind = (one: RemindData): void => {
    reminders.push(one);
    // Also noted among the requests, so a reminder shows up in the text of whatever step raised
    // it.
    asked.push([`reminds ${one.remindType} ${one.priority}`]);
  };
  Object.assign(notifyLogic, { showRemind: remind });
  return things().flatMap((type) => {
    reach({ level: 1, realm: 0, rebirth: 0 });
    Object.assign(vipCardLogic, { hasCard: () => false });
    const early = lifeOf(type);
    const worn = wearAll();
    reach(FAR);
    Object.assign(vipCardLogic, { hasCard: () => true });
    hookLogic.hookSet.autoExtraction = 1;
    itemInfoLogic.resolvecheckSet = itemInfoLogic.resolvecheckSet.map(() => 1);
    const position = itemTypes.row(type)?.equipposition;
    hookLogic.hookSet.selectedResolve = RANK;
    const late = lifeOf(type);
    // Worth trying only if an arrival led to more than nothing or a reminder. It has to run while
    // the switches set above are still on.
    const stops = late.some((said) => /^(one )?comes: (?!nothing|reminds)/.test(said)) && stoppedBy(type);
    if (stops) late.push(`not with these off: ${stops}`);
    if (position) {
      const melted = typesFor(position).filter((one) => itemInfoLogic.checkItemIsSelect(Item.fromTypeId(one, 1)));
      late.push(`melted by the settings: ${melted.length} of ${typesFor(position).length}`);
    }
    hookLogic.hookSet.autoExtraction = 0;
    takeOff(worn);
    // Compared as whole lines: a fact that held for the newcomer alone is not mentioned as missing
    // later.
    const changed = late.filter((said) => !early.includes(said));
    return [`${type} ${early.join(' | ')}`, ...(changed.length ? [`${type} later ${changed.join(' | ')}`] : [])];
  });
}
