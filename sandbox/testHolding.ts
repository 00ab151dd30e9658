import { vi } from 'vitest';
import { BaseAttribute } from '#game/data/BaseAttribute';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { type EquipLine, equipLines } from '#game/items/equipLines';
import { Item } from '#game/items/Item';
import { itemTypes } from '#game/items/itemTables';
import { between } from '#game/items/places';
import { homeOf } from '#game/items/stores';
import { Logics } from '#game/Logics';
import type { XByteArray } from '#game/net/XByteArray';
import { roleNumbers } from '#game/player/PlayerAttrib';
import { type Cost, isMoney, type Refusal } from '#game/shop/costs';
import { wordsOf } from './testKnown';
import { plain } from './testRules';

/*
 * Somebody who has nothing but what he is given: for questions about what things take, and what is asked of the server then.
 */

const MOST_COSTS = 6;

// ---- what he has

let lastId = 1e6;
/** What he was given for a question, and how it is taken back. */
const given = new Map<string, { num: number; back: () => void }>();

export function store(home: number): { put(item: Item): void; delete(id: number): unknown } {
  return Logics.itemLogic.storageAt(home)?.items ?? Logics.itemLogic.itemPack;
}

export function layDown(type: number, amount = 1): Item {
  const item = Object.assign(Item.fromTypeId(type, amount), { id: ++lastId, position: homeOf(type) });
  store(item.position).put(item);
  return item;
}

const purses = ['baseemoney', 'emoney2', 'gangCon', 'tongbao', 'blackDiamond'] as const;
export function setMoney(amount: number): void {
  for (const purse of purses) {
    Game.player[purse] = amount;
    roleNumbers.changed(purse);
  }
}

/** He has exactly so much of it. */
export function hold({ item: type, purse = type }: Cost, num: number): void {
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

export function takeBack(): void {
  for (const { back } of given.values()) back();
  given.clear();
}

const isSame = (one: Refusal | undefined, other: Refusal | undefined): boolean => plain(one) === plain(other);

/** What something takes: he is given each thing that he lacks, first one too few. In the end it can be done, or something else is said. */
export function priceOf(refusal: () => Refusal | undefined, others: () => readonly Cost[] = () => []): string {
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
const isQuestion = /^(getDialogByName|useOf|is[A-Z]|has[A-Z]|featuresOf|pagesFor)/;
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
  Object.assign(Logics.messageLogic, {
    showSystemTips: says, showMouseTips: says, vItemConsumeShow: (_channel: number, _kind: number, text: string) => void asked.push(['writes', text]),
    showCombatPower: (now: number, before: number) => void asked.push(['power', before, now]),
  });
  Object.assign(Logics.effectFont, { show: (text: string) => void asked.push(['floats', text]) });
  Object.assign(Logics.mainScreenLogic, { addEffectFontVir: (_kind: number, text: string) => void asked.push(['floats', text]) });
  Object.assign(Logics.consumerGuideLogic, { openItemResourceGuide: (item: number) => void asked.push(['where to get', item]) });
}

export const gainsIn = (totals: readonly BaseAttribute[]): string => {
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
export const everything: Reached = { level: 5000, realm: 100, rebirth: 100 };

/** From which level, realm and rebirth on something goes, when all else is reached. */
export function opensFrom(refusal: () => string | undefined): string {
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

export const at = <One>(all: readonly One[], height: number): One => all[Math.floor(height * (all.length - 1))];
/** Some of a list: its first two, one from the middle, its last two. */
export const some = <One>(all: readonly One[]): One[] =>
  [...new Set([0, 1, all.length >> 1, all.length - 2, all.length - 1].filter((i) => i in all))].sort((a, b) => a - b).map((i) => all[i]);

export function putOn(position: number, type: number): Item {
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
