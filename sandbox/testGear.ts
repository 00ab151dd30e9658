import { vi } from 'vitest';
import { Common } from '#game/Common';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { anyPieces, typesOf } from '#game/items/anyPieces';
import { Awakening } from '#game/items/Awakening';
import { type EquipLine, equipLines, type EquipLineName } from '#game/items/equipLines';
import { getGemId } from '#game/items/gemPlaces';
import type { GearSkills } from '#game/items/gearSkills';
import { GearModule } from '#game/items/GearModule';
import { GearTotal } from '#game/items/GearTotal';
import { askedFor, grownTo, type GrowthStep, levelOf, setGainsOf, stepsOf } from '#game/items/growthSteps';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { itemTypes } from '#game/items/itemTables';
import { callsAt } from '#game/items/offerBetterGear';
import { between } from '#game/items/places';
import { RecipeBook, type RecipeRow } from '#game/items/RecipeBook';
import { ownGear, SlotStep } from '#game/items/SlotStep';
import { stillWanted } from '#game/items/stillWanted';
import { homeOf } from '#game/items/stores';
import { isBetter, wearRefusal } from '#game/items/wearing';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { Pellets } from '#game/looks/Pellets';
import { type ForgeAction, ItemActionId } from '#game/net/ItemRecords';
import type { XByteArray } from '#game/net/XByteArray';
import { roleNumbers } from '#game/player/PlayerAttrib';
import { type Cost, isMoney, type Refusal } from '#game/shop/costs';
import { GemLogic } from '#modules/forge/GemLogic';
import { kindAt, priceOfUpgrade, upgradeRefusal } from '#modules/forge/gems';
import { type Scripts, wordsOf } from './testKnown';
import { plain, sumOf } from './testRules';

/*
 * What gear and looks ask of somebody who has nothing but what it takes, piece by piece: what each step costs, what speaks against it, what it asks the
 * server for, and what it brings. Whoever pays for one thing with another, takes one too many or counts a piece twice is seen there.
 */

const [MOST_COSTS, MOST_LEVELS, MUCH] = [6, 400, 1e6];
/** So far all places have grown where others are asked about. */
const GROWN = 99;

// ---- what he has

let lastId = 1e6;
/** What he was given for a question, and how it is taken back. */
const given = new Map<string, { num: number; back: () => void }>();

function store(home: number): { put(item: Item): void; delete(id: number): unknown } {
  return Logics.itemLogic.storageAt(home)?.items ?? Logics.itemLogic.itemPack;
}

function layDown(type: number, amount = 1): Item {
  const item = Object.assign(Item.fromTypeId(type, amount), { id: ++lastId, position: homeOf(type) });
  store(item.position).put(item);
  return item;
}

const purses = ['baseemoney', 'emoney2', 'gangCon', 'tongbao', 'blackDiamond'] as const;
function setMoney(amount: number): void {
  for (const purse of purses) {
    Game.player[purse] = amount;
    roleNumbers.changed(purse);
  }
}

/** He has exactly so much of it. */
function hold({ item: type, purse = type }: Cost, num: number): void {
  const name = isMoney(purse) ? 'money' : String(type);
  given.get(name)?.back();
  if (isMoney(purse)) {
    setMoney(num);
    given.set(name, { num, back: () => setMoney(0) });
  } else {
    // Each piece of gear lies alone.
    const isGear = Boolean(itemTypes.row(type)?.equipposition);
    const items = isGear ? Array.from({ length: num }, () => layDown(type)) : num > 0 ? [layDown(type, num)] : [];
    given.set(name, { num, back: () => { for (const { id, position } of items) store(position).delete(id); } });
  }
}

function takeBack(): void {
  for (const { back } of given.values()) back();
  given.clear();
}

const isSame = (one: Refusal | undefined, other: Refusal | undefined): boolean => plain(one) === plain(other);

/** What something takes: he is given each thing that he lacks, first one too few. In the end it can be done, or something else is said. */
function priceOf(refusal: () => Refusal | undefined, others: () => readonly Cost[] = () => []): string {
  const told: string[] = [];
  let isWhole = false;
  for (let i = 0; i < MOST_COSTS; i++) {
    const now = refusal();
    if (now === undefined) return told.join(' + ') || 'nothing';
    if (typeof now === 'string') {
      // Some say so of all that is missing.
      if (!isWhole) for (const cost of others()) hold(cost, cost.num);
      if (isWhole || isSame(refusal(), now)) return [...told, now].join(' + ');
      told.push(others().map(({ item, num }) => `${num} of ${item}`).join(' + '));
      isWhole = true;
      continue;
    }
    const before = given.get(isMoney(now.purse ?? now.item) ? 'money' : String(now.item))?.num ?? 0;
    hold(now, before + now.num - 1);
    const isLess = !isSame(refusal(), now);
    hold(now, before + now.num);
    told.push(`${now.num}${isLess ? ' or less' : ''} of ${now.item}${now.purse && now.purse !== now.item ? ` in ${now.purse}` : ''}`);
  }
  return told.join(' + ');
}

/** What only asks: which feature uses a thing, whether a window stands open. */
const isQuestion = /^(useOf|is[A-Z]|has[A-Z]|featuresOf|pagesFor)/;
/** Two presses are so far from each other. */
const PAUSE_MS = 10_000;

/** What a press asks of the server, which screens it opens, and what he reads. */
export function askedBy(press: () => void): string {
  vi.advanceTimersByTime(PAUSE_MS);
  asked.length = 0;
  press();
  const told = asked.filter(([name]) => !isQuestion.test(String(name)));
  return (
    told
      .map((one) =>
        one
          .map((value) => (typeof value === 'string' ? value : plain(value, 1)))
          .join(' ')
          .replace('sendMsgEquip11Params', 'forge'),
      )
      .join(', ') || 'nothing'
  );
}

/** From now on requests of features and tips are noted, too. */
export function noteAll(): void {
  const sendQueue = (packet: XByteArray): void => {
    asked.push([wordsOf(packet.storage.slice(0, packet.length))]);
    packet.clear();
  };
  Object.assign(Game, { server: { connected: true, sendQueue } });
  const says = (text: string): void => void asked.push([`"${text}"`]);
  Object.assign(Logics.messageLogic, { showSystemTips: says, showMouseTips: says });
  Object.assign(Logics.consumerGuideLogic, { openItemResourceGuide: (item: number) => void asked.push(['where to get', item]) });
}

const gainsIn = (totals: readonly BaseAttribute[]): string => {
  const all = new BaseAttribute();
  all.calcAttribute = () => { for (const total of totals) all.addTotal(total); };
  const found: string[] = [];
  all.forEach(null, (type, value) => { if (value) found.push(`${type} ${Math.round(100 * value) / 100}`); });
  return `[${found.join(' ')}] ${all.fightPower}`;
};

// ---- how far he is

interface Reached { level: number; realm: number; rebirth: number }
export const reach = ({ level, realm, rebirth }: Reached): void => {
  Game.player.level = level;
  Object.assign(Logics.commonLogic, { realmlevel: realm, reincarnationLevel: 10 * rebirth, isShenQiMaskOpen: true });
};
const everything: Reached = { level: 5000, realm: 100, rebirth: 100 };

/** From which level, realm and rebirth on something goes, when all else is reached. */
function opensFrom(refusal: () => string | undefined): string {
  reach({ level: 1, realm: 0, rebirth: 0 });
  const early = refusal();
  const needs = (Object.keys(everything) as (keyof Reached)[]).flatMap((name) => {
    let [below, from] = [-1, everything[name]];
    while (from - below > 1) {
      const middle = Math.floor((below + from) / 2);
      reach({ ...everything, [name]: middle });
      if (refusal() === undefined) from = middle;
      else below = middle;
    }
    return from > 1 && from < everything[name] ? [`${name} ${from}`] : [];
  });
  reach(everything);
  const late = refusal();
  return [...needs, ...(early ? [early] : []), ...(late && late !== early ? [late] : [])].join(', ');
}

// ---- gear

const types = new Map<number, number[]>();
/** What can be worn in a place, the least first. */
export function typesFor(position: number): readonly number[] {
  if (!types.size)
    for (const { id = 0, equipposition } of itemTypes.rows())
      if (equipposition) types.set(equipposition, [...(types.get(equipposition) ?? []), id].sort((a, b) => a - b));
  const line: EquipLine | undefined = Object.values(equipLines).find(({ first, last }) => position >= first && position <= last);
  return types.get(line?.takes?.(position) ?? position) ?? [];
}

const at = <One>(all: readonly One[], height: number): One => all[Math.floor(height * (all.length - 1))];
/** Some of a list: its first two, one from the middle, its last two. */
const some = <One>(all: readonly One[]): One[] =>
  [...new Set([0, 1, all.length >> 1, all.length - 2, all.length - 1].filter((i) => i in all))].sort((a, b) => a - b).map((i) => all[i]);

function putOn(position: number, type: number): Item {
  const item = Object.assign(Item.fromTypeId(type, 1), { id: ++lastId, position });
  Logics.itemLogic.itemEquip.put(item, position);
  return item;
}
export const takeOff = (positions: readonly number[]): void => { for (const position of positions) Logics.itemLogic.itemEquip.delete(position); };

/** In every place there is he wears the best. */
export function wearAll(): number[] {
  const positions = Object.values(equipLines).flatMap(between).filter((position) => typesFor(position).length);
  for (const position of positions) putOn(position, at(typesFor(position), 1));
  return positions;
}

/** Those of one after the other that say the same stand together. */
function together(all: readonly (readonly [position: number, said: string])[]): string[] {
  const found: { first: number; last: number; said: string }[] = [];
  for (const [position, said] of all) {
    const before = found.at(-1);
    if (before?.said === said) before.last = position;
    else found.push({ first: position, last: position, said });
  }
  return found.filter(({ said }) => said).map(({ first, last, said }) => `${first === last ? first : `${first}-${last}`}: ${said}`);
}

/** Which of some pieces are better than the worn one. */
function betterTold(position: number): string {
  const all = some(typesFor(position));
  return all
    .map((type) => {
      putOn(position, type);
      const better = all.filter((other) => isBetter(Item.fromTypeId(other, 1)));
      const calls = all.filter((other) => {
        const item = layDown(other);
        const isCalled = callsAt(position);
        store(item.position).delete(item.id);
        return isCalled;
      });
      takeOff([position]);
      return `${type} < ${better.join(' ') || 'none'}${better.join() === calls.join() ? '' : `, calls for ${calls.join(' ') || 'none'}`}`;
    })
    .join(' | ');
}

/** He puts a piece on while he wears another, and takes it off: what is asked, and where the two lie once the server has done it. */
function wornTold(position: number): string {
  const all = typesFor(position);
  const before = putOn(position, all[0]);
  const item = layDown(all[1] ?? all[0]);
  const { itemLogic } = Logics;
  const act = (id: number, data: number): void => void Common.evtMgr.dispatch(ItemEvents.ITEM_ACTION, { id, itemId: item.id, targetId: 0, data });
  const wanted = [stillWanted(item), stillWanted(before), stillWanted(Item.fromTypeId(all[0], 1))].map((why) => why ?? 'no use').join(', ');
  const on = askedBy(() => itemLogic.useItem(item, Game.player.id, position));
  act(ItemActionId.equip, position);
  const after = `${item.position}, the other one ${before.position}, then ${stillWanted(before) ?? 'no use'}`;
  const off = askedBy(() => itemLogic.unEquip(position));
  act(ItemActionId.unEquip, position);
  const said = `${wanted} | on: ${on} → ${after} | off: ${off} → ${item.position}`;
  const resolved = askedBy(() => itemLogic.toExtraction([item, before]));
  for (const one of [item, before]) store(one.position).delete(one.id);
  takeOff([position]);
  return `${said} | broken up: ${resolved}`.replaceAll(String(item.id), 'it').replaceAll(String(before.id), 'other');
}

/** What the line gives, and of how many places on its sets count. */
function givenTold(name: EquipLineName, positions: readonly number[], totals: readonly BaseAttribute[], height: number): string {
  const { sets = [] }: EquipLine = equipLines[name];
  const counts: number[] = [];
  let last = '';
  for (const [i, position] of positions.entries()) {
    putOn(position, at(typesFor(position), height));
    const reached = setGainsOf(ownGear, sets).join();
    if (reached !== last) counts.push(i + 1);
    last = reached;
  }
  const whole = gainsIn(totals);
  for (const position of positions) Logics.partLogic.setSlot(position, { param1: 1, param2: 1 });
  const grown = gainsIn(totals);
  for (const position of positions) Logics.partLogic.setSlot(position, { param1: 0, param2: 0 });
  takeOff(positions);
  return `${whole}${grown === whole ? '' : `, grown ${grown}`}${counts.length ? `, sets from ${counts.join(' ')}` : ''}`;
}

function topOf(step: GrowthStep, position: number): number {
  let top = 0;
  while (top < MOST_LEVELS && step.rows.row(step.key(position, top + 1))) top += 1;
  return top;
}

/** The server has raised a place: the level that it has now. */
function answered({ step }: SlotStep, position: number): string {
  if (step.act === undefined) return '';
  const before = ownGear.growth(position);
  const values = [...askedFor(step, position), ...(step.isOnce ? [] : [levelOf(step, before) + 1])];
  Common.evtMgr.dispatch(ItemEvents.ITEM_OTHER_ITEM, { act: step.act, ...Object.fromEntries(values.map((value, i) => [`data${i}`, value])) } as ForgeAction);
  const { param1, param2 } = ownGear.growth(position);
  return `then ${param1} ${param2}`;
}

/** What the next step of a place takes now, what it asks the server for, and what that brings. */
function nextTold(slot: SlotStep, position: number): string {
  const { level } = slot.step;
  const price = (): readonly Cost[] => {
    const next = slot.next(position);
    const any = next && anyPieces(next);
    return any ? [{ item: typesOf(any)[0], num: any.num }] : slot.price(position);
  };
  const [before, after] = [false, true].map((isNext) => slot.shown(position, isNext));
  const cost = priceOf(() => slot.refusal(position), price);
  const request = slot.refusal(position) === undefined ? `→ ${askedBy(() => slot.raise(position, false))}` : '';
  takeBack();
  const reached = request && level !== 'type' ? answered(slot, position) : '';
  const gains = (Object.entries(after?.gains ?? {}) as ['atk', number][]).flatMap(([type, value]) => {
    const more = value - (before?.gains[type] ?? 0);
    return more ? `${type} ${more}` : [];
  });
  return [cost, request, reached, gains.length ? `[${gains.join(' ')}]` : '']
    .filter(Boolean)
    .join(' ')
    .replaceAll(String(ownGear.piece(position)?.id ?? 'it'), 'it');
}

/** The same at some heights: while nothing else is reached, and with the best there is in all other places. */
function stepTold(slot: SlotStep, position: number): string[] {
  const { step } = slot;
  const all = typesFor(position);
  const found = [`bare: ${nextTold(slot, position)}`];
  Logics.partLogic.setSlot(position, { param1: 0, param2: 0 });
  const note = (height: number): void => {
    const said = `${height}: ${nextTold(slot, position)}`;
    if (!found.includes(said)) found.push(said);
  };
  if (step.level === 'type') {
    for (const type of some(all)) {
      putOn(position, type);
      note(type);
    }
  } else {
    putOn(position, all[0]);
    note(0);
    for (const other of slot.positions) {
      const [best] = typesFor(other).slice(-1);
      if (best) putOn(other, best);
      Logics.partLogic.setSlot(other, step.digit === undefined ? { param1: GROWN, param2: GROWN } : {});
    }
    for (const level of some(Array.from({ length: topOf(step, position) + 1 }, (_, i) => i))) {
      Logics.partLogic.setSlot(position, grownTo(step, ownGear.growth(position), level));
      note(level);
    }
    for (const other of slot.positions) Logics.partLogic.setSlot(other, { param1: 0, param2: 0 });
  }
  takeOff(slot.positions);
  return found;
}

const MOST_GROWN = 40;

/** From how many places on, from which piece and which growth of all of them on each skill can be learned, when all else is the best; nothing where it goes by none. */
function leastFor(skills: GearSkills, positions: readonly number[]): string[] {
  const found = skills.all.map(() => new Map<string, number>());
  const note = (name: string, amount: number): void => {
    for (const [i, one] of skills.all.entries()) if (!found[i].has(name) && typeof skills.refusal(one) !== 'string') found[i].set(name, amount);
  };
  const grow = (level: number): void => { for (const position of positions) Logics.partLogic.setSlot(position, { param1: level, param2: level }); };
  takeOff(positions);
  for (const [i, position] of positions.entries()) {
    note('places', i);
    putOn(position, at(typesFor(position), 1));
  }
  const most = Math.max(...positions.map((position) => typesFor(position).length));
  for (let height = 0; height < most; height++) {
    for (const position of positions) putOn(position, typesFor(position)[Math.min(height, typesFor(position).length - 1)]);
    note('piece', height + 1);
  }
  for (let level = 0; level < MOST_GROWN; level++) {
    grow(level);
    note('grown', level);
  }
  grow(GROWN);
  return found.map((all) => {
    const needs = [...all].filter(([name, amount]) => amount > (name === 'piece' ? 1 : 0)).map(([name, amount]) => `${name} ${amount}`);
    return needs.length ? `, from ${needs.join(', ')}` : '';
  });
}

/** What the skills of a line ask for while nothing is worn, and with the best there is; what learning one brings. */
function skillsTold(skills: GearSkills, positions: readonly number[]): string[] {
  const none = skills.all.map(() => 0);
  const told = (i: number): string => {
    const said = priceOf(() => skills.refusal(skills.all[i]));
    const request = skills.refusal(skills.all[i]) === undefined ? ` → ${askedBy(() => skills.learn(skills.all[i]))}` : '';
    takeBack();
    return `${skills.all[i].isShown ? '' : 'unseen, '}${said}${request}`;
  };
  skills.learned(none, true);
  const bare = none.map((_, i) => told(i));
  for (const position of positions) {
    putOn(position, at(typesFor(position), 1));
    Logics.partLogic.setSlot(position, { param1: GROWN, param2: GROWN });
  }
  const least = leastFor(skills, positions);
  const found = skills.all.map(({ id }, i) => {
    const first = told(i);
    skills.learned(none.map((_, other) => (other === i ? id : 0)), true);
    const gains = gainsIn([skills]);
    const second = told(i);
    skills.learned(none, true);
    return `${id}: ${[bare[i], first, second].filter((said, n, all) => said !== all[n - 1]).join(' | ')}${least[i]} ${gains}`;
  });
  for (const position of positions) Logics.partLogic.setSlot(position, { param1: 0, param2: 0 });
  takeOff(positions);
  return found;
}

function lineTold(name: EquipLineName, module: GearModule | undefined): string[] {
  const line: EquipLine = equipLines[name];
  const positions = between(line).filter((position) => typesFor(position).length);
  const told: string[] = [];
  const refusalAt = (position: number): string | undefined => wearRefusal(Item.fromTypeId(typesFor(position)[0]), position);
  const after = new Map<number, number>();
  for (const [i, position] of positions.entries()) {
    for (const other of positions.slice(i)) if (!after.has(other) && !refusalAt(other)) after.set(other, i);
    putOn(position, at(typesFor(position), 1));
  }
  takeOff(positions);
  const opens = positions.map((position) => {
    const filled = after.get(position) ? `, once ${after.get(position)} are filled` : '';
    return [position, `${opensFrom(() => refusalAt(position))}${filled}`] as const;
  });
  for (const said of together(opens)) told.push(`opens ${said}`);
  for (const position of positions.slice(0, 1)) told.push(`better ${betterTold(position)}`, `worn ${wornTold(position)}`);
  const totals = module?.totals ?? [line.fn === undefined ? Logics.itemLogic.equipProperty : new GearTotal(name)];
  for (const height of positions.length ? [0, 0.5, 1] : []) told.push(`gives ${givenTold(name, positions, totals, height)}`);
  for (const [way, step] of stepsOf(name)) {
    const slot = module?.steps[way] ?? new SlotStep(step, name);
    const [first, ...others] = slot.positions.filter((position) => typesFor(position).length);
    if (!first) continue;
    const own = stepTold(slot, first);
    // Most pieces become no other.
    const rest = others.flatMap((position) => stepTold(slot, position));
    if (![...own, ...rest].some((said) => /→| of \d/.test(said))) continue;
    told.push(...own.map((said) => `${way} ${first} ${said}`));
    if (others.length) told.push(`${way} elsewhere ${sumOf(rest)}`);
  }
  if (module?.skills) told.push(...skillsTold(module.skills, positions).map((said) => `skill ${said}`));
  return told.map((said) => `${name.slice(2)} ${said}`);
}

// ---- what else can be made and raised

/** All of a kind that features hold, themselves or in parts of theirs. */
function held<T extends object>(scripts: Scripts, kind: abstract new (...values: never[]) => T): [name: string, one: T][] {
  const found = new Map<T, string>();
  const look = (value: unknown, path: string, depth: number): void => {
    if (value instanceof kind) found.set(value, found.get(value) ?? path);
    else if (depth && value && typeof value === 'object') for (const [name, one] of Object.entries(value)) look(one, `${path}.${name}`, depth - 1);
  };
  for (const [name, { module }] of Object.entries(scripts)) look(module, name, 2);
  return [...found].map(([one, name]) => [name, one]);
}

/** The first recipes of each group: what they take, what they ask the server for. */
function recipesTold(book: RecipeBook<RecipeRow>): string[] {
  const groups = new Map<number, RecipeRow[]>();
  for (const row of book.form.rows()) groups.set(row.group, [...(groups.get(row.group) ?? []), row]);
  const told = (row: RecipeRow): string => {
    const cost = priceOf(() => book.refusal(row), () => book.price(row));
    const isReady = book.refusal(row) === undefined;
    const request = isReady ? ` → ${askedBy(() => book.make(row))}${book.waits(row) ? ' •' : ''}` : '';
    takeBack();
    return `${cost}${request}`;
  };
  const found = [...groups].flatMap(([group, rows]) => some(rows).map((row) => ({ group, row, bare: told(row) })));
  const worn = wearAll();
  const lines = found.map(({ group, row, bare }) => {
    const after = bare.includes('→') ? bare : told(row);
    return `${group} ${row.id}: ${bare}${after === bare ? '' : ` | with all gear: ${after}`}`;
  });
  takeOff(worn);
  return lines;
}

const owns = { process: 0, eaten: 1, pellet1: 1, pellet2: 1, skill: 1, skills: 1 };

/** What the next star of one takes now, and what its buttons ask for. */
function raisingTold(one: Collected, id: number): string {
  const cost = priceOf(() => one.raiseRefusal(id));
  const request = one.raiseRefusal(id) === undefined ? ` → ${askedBy(() => one.raise(id))}` : '';
  one['raised'].came();
  takeBack();
  const worn = one.wearing(id) ? `, ${one.wearing(id)}: ${askedBy(() => one.wear(id))}` : '';
  return `${cost}${request}${worn}`;
}

/** Some of each collection while he has nothing, then with all others at their last star: what owning one takes, its next star, and what it adds. */
function collectionsTold(all: readonly [name: string, one: Collected][]): string[] {
  const chosen = all.map(([name, one]) => ({ name, one, told: some(one.listed()).map(({ id }) => ({ id, found: [`at first ${raisingTold(one, id)}`] })) }));
  const toTop = (one: Collected, id: number): void => one.put(id, { ...owns, star: one.top(id) });
  for (const [, one] of all) for (const id of one.form.rows.ids()) toTop(one, Number(id));
  const worn = wearAll();
  const lines = chosen.flatMap(({ name, one, told }) =>
    told.flatMap(({ id, found }) => {
      one['drop']([id]);
      const none = `at first ${raisingTold(one, id)}`;
      if (none !== found[0]) found.push(none.replace('at first', 'then'));
      const top = one.top(id);
      for (const star of new Set([Math.min(1, top), top - 1, top].filter((star) => star >= 0)))
        for (const process of one.form.breaks && star < top ? [0, MUCH] : [0]) {
          one.put(id, { ...owns, star, process });
          found.push(`${star}${process ? ' due' : ''}: ${raisingTold(one, id)} ${gainsIn([one.totals[id]])}`);
        }
      toTop(one, id);
      return found.map((said) => `${name} ${id} ${said}`);
    }),
  );
  takeOff(worn);
  return lines;
}

/** Each place of a line that materials awaken: what it takes, and what it adds. */
function awakeningTold(one: Awakening<{ id: number }>): string[] {
  const places = new Map(Object.values(one.getItemIdInfo).map((row) => [one.placeOf(row!), row!]));
  const all = [...places].sort(([a], [b]) => a - b).map(([position, row]) => {
    const bare = priceOf(() => one.refusal(position));
    takeBack();
    const [type] = typesFor(position);
    if (type) putOn(position, type);
    const cost = priceOf(() => one.refusal(position));
    takeBack();
    takeOff([position]);
    const { type: attribute, value, share } = one.gainOf(row);
    return `${position}: ${bare} | ${cost} → ${askedBy(() => one.toActivtion(row.id))} [${attribute} ${value}, ${share}]`;
  });
  return [...some(all), `all ${all.length}: ${sumOf(all)}`];
}

/** A gem's way through some places of a piece: which it takes, how many raise it, what comes back. */
function gemsTold(gems: GemLogic): string[] {
  const told: string[] = [];
  const [first] = [between(equipLines.isPlayerEquip)[0]];
  const place = (tab: number, slot: number): number => getGemId(tab, 1, slot);
  const say = (what: string, said: string): void => void told.push(`${what}: ${said}`);
  const locked = [1, 2, 3, 4, 5, 6].map((slot) => place(1, slot));
  gems.onQueryLock(Array.from({ length: 12 }, () => 0b110));
  for (const one of locked) {
    say(`${one} closed`, priceOf(() => gems.unlockRefusal(one)));
    takeBack();
  }
  gems.onQueryLock(Array.from({ length: 12 }, () => 0xff));
  putOn(first, typesFor(first)[0]);
  for (const one of [...locked.slice(1), ...locked.slice(0, 1), place(2, 1), place(3, 1)]) {
    const kind = kindAt(one);
    const id = 10_000 * kind + 1;
    say(`${one} empty`, [askedBy(() => gems.inlay(one)), gems.checkGemInfo(one)].join(', '));
    gems.onGemAddAndUpdate(id, 1);
    say(`${one} with one`, [askedBy(() => gems.inlay(one)), gems.checkGemInfo(one)].join(', '));
    gems.onGemDrop(id);
    gems.onGemInlay(id, one);
    for (const level of [1, 2, 5]) {
      gems.onGemInlay(id + level - 1, one);
      let amount = 0;
      while (amount < MOST_LEVELS && upgradeRefusal(gems, one) !== undefined) gems.onGemAddAndUpdate(id, ++amount);
      const refusal = upgradeRefusal(gems, one);
      const price = priceOfUpgrade(gems, one)?.map(([type, num]) => `${num} of ${type}`).join(' + ');
      say(
        `${one} from ${level}`,
        `${amount} of the first, ${refusal ? plain(refusal) : `${price} → ${askedBy(() => gems.upgrade(one))}`} ${gainsIn([gems.forgeGem])}`,
      );
      gems.onGemDrop(id);
    }
    gems.onGemUpgrade(one);
    say(`${one} raised`, plain(gems.set[one]));
  }
  for (const one of locked.slice(1, 3)) {
    gems.onGemUnInlay(one);
    say(`${one} taken out`, plain(gems.pack));
  }
  takeOff([first]);
  return told;
}

/** Each kind of pellets: none there, one there, what some of them add. */
function pelletsTold(pellets: Pellets): string[] {
  return pellets.items.map((item, kind) => {
    const none = askedBy(() => pellets.eat(kind));
    hold({ item, num: 1 }, 1);
    const one = askedBy(() => pellets.eat(kind));
    takeBack();
    pellets.put(pellets.items.map((_, i) => (i === kind ? 3 : 0)));
    return `${item}: ${none} | ${one}, three eaten ${gainsIn([pellets.total])}`.replace(String(lastId), 'it');
  });
}

export function gearTold(scripts: Scripts): string {
  noteAll();
  reach(everything);
  setMoney(0);
  Game.player.boughtPackCells = 200;
  Object.assign(Logics.taskLogic, { isTaskFinished: () => true });
  const modules = held(scripts, GearModule).map(([, module]) => module);
  const each = <T extends object>(kind: abstract new (...values: never[]) => T, tell: (one: T) => string[]): string[] =>
    held(scripts, kind).flatMap(([name, one]) => tell(one).map((said) => `${name} ${said}`));
  const lines = (Object.keys(equipLines) as EquipLineName[]).flatMap((name) => ['', ...lineTold(name, modules.find((module) => module.name === name))]);
  const awakenings = Object.entries(Logics as object).flatMap(([name, one]: [string, unknown]) =>
    one instanceof Awakening ? awakeningTold(one as never).map((said) => `${name} ${said}`) : [],
  );
  return [
    ...lines, '', ...awakenings, '', ...each(GemLogic, gemsTold), '', ...each(RecipeBook<RecipeRow>, recipesTold), '',
    ...each(Pellets, pelletsTold), '', ...collectionsTold(held(scripts, Collected)),
  ].join('\n');
}
