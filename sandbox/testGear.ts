import { Common } from '#game/Common';
import type { BaseAttribute } from '#game/data/BaseAttribute';
import { Game } from '#game/Game';
import { anyPieces, typesOf } from '#game/items/anyPieces';
import { type EquipLine, equipLines, type EquipLineName } from '#game/items/equipLines';
import type { KnownGear } from '#game/items/gearOf';
import type { GearSkills } from '#game/items/gearSkills';
import type { GearModule } from '#game/items/GearModule';
import { GearTotal } from '#game/items/GearTotal';
import { askedFor, grownTo, type GrowthStep, levelOf, setGainsOf, stepsOf } from '#game/items/growthSteps';
import { Item } from '#game/items/Item';
import { ItemEvents } from '#game/items/ItemEvents';
import { upLevels } from '#game/items/itemTables';
import { packLevels } from '#game/items/lines/isHolyBeastEquip';
import { callsAt } from '#game/items/offerBetterGear';
import { between } from '#game/items/places';
import { ownGear, SlotStep } from '#game/items/SlotStep';
import { stillWanted } from '#game/items/stillWanted';
import { isBetter, wearRefusal } from '#game/items/wearing';
import { Logics } from '#game/Logics';
import { type ForgeAction, ItemActionId } from '#game/net/ItemRecords';
import { otherEquipInfo } from '#game/net/OtherRecords';
import type { Cost } from '#game/shop/costs';
import { sumOf } from './testRules';
import { askedBy, at, gainsIn, layDown, opensFrom, priceOf, putOn, some, store, takeBack, takeOff, typesFor } from './testHolding';

/*
 * What gear asks of somebody who has nothing but what it takes, line by line: what each step costs, what speaks against it, what it asks the server for, and
 * what it brings. Whoever pays for one thing with another, takes one too many or counts a piece twice is seen there.
 */

const MOST_LEVELS = 400;
/** So far all places have grown where others are asked about. */
const GROWN = 99;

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

/**
 * What gift windows and chests count towards the next piece of a place while one of its kind lies in the pack: of the worn piece, of another one, and of what
 * raises it.
 */
function countedTold(position: number): string {
  const { synthsisLogic } = Logics;
  const all = typesFor(position);
  const type = all.find((one) => synthsisLogic.synNeeditem1Map[one] ?? upLevels.row(one));
  if (!type) return '';
  putOn(position, type);
  const copy = layDown(type);
  const [own, other] = [copy, Item.fromTypeId(all.find((one) => one !== type) ?? type, 1)].map((item) => [
    synthsisLogic.getCountBypos(item, position, true),
    synthsisLogic.getCountBypos(item, position),
  ]);
  const raised = [synthsisLogic.getCountByposInuplevTable(position, true), synthsisLogic.getCountByposInuplevTable(position)];
  store(copy.position).delete(copy.id);
  takeOff([position]);
  return [own, other, raised].map(([counts, missing]) => (counts ? `${Object.values(counts).join('/')}, ${missing} missing` : 'nothing')).join(' | ');
}

/** The first and the last enchant of a place, one of them perfect. */
const ENCHANTED = { shenqipro: { 1: 3, 5: 3, 9: 3 }, shenqiproisMax: { 1: 1, 5: 0, 9: 1 } };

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
  for (const position of positions) Logics.partLogic.setSlot(position, { param1: 1, param2: 1, ...ENCHANTED });
  const grown = gainsIn(totals);
  for (const position of positions) Logics.partLogic.setSlot(position, { param1: 0, param2: 0, shenqipro: {}, shenqiproisMax: {} });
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

/** From which level on of the place's other growth, and of all that has grown in the other places, nothing but the price speaks against the next step. */
function opensWith({ slot, level }: { slot: SlotStep; level: number }, position: number): string {
  const { partLogic } = Logics;
  const { step } = slot;
  const others = slot.positions.filter((other) => other !== position);
  const ways = {
    'its other growth': (height: number) =>
      partLogic.setSlot(position, {
        ...grownTo(step, { param1: height, param2: height }, level),
        ...(step.level === 'param1' ? { param2: height } : { param1: height }),
      }),
    'the other places': (height: number) => others.forEach((other) => partLogic.setSlot(other, { param1: height, param2: height })),
  };
  return Object.entries(ways)
    .map(([name, grow]) => {
      const before = [position, ...others].map((place) => {
        const { param1, param2 } = ownGear.growth(place);
        return [place, { param1, param2 }] as const;
      });
      const isBarred = (height: number): boolean => {
        grow(height);
        return slot.bar(position) !== undefined;
      };
      let least = 0;
      if (isBarred(0) && !isBarred(GROWN)) do least += 1; while (isBarred(least));
      for (const [place, growth] of before) partLogic.setSlot(place, growth);
      return least ? `, from ${least} of ${name}` : '';
    })
    .join('');
}

/** The same at some heights: while nothing else is reached, and with the best there is in all other places. */
function stepTold(slot: SlotStep, position: number): string[] {
  const { step } = slot;
  const all = typesFor(position);
  const found = [`bare: ${nextTold(slot, position)}`];
  Logics.partLogic.setSlot(position, { param1: 0, param2: 0 });
  const note = (height: number, opens = ''): void => {
    const said = `${height}: ${nextTold(slot, position)}${opens}`;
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
      note(level, step.digit === undefined ? opensWith({ slot, level }, position) : '');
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
  const grow = (param1: number, param2: number): void => { for (const position of positions) Logics.partLogic.setSlot(position, { param1, param2 }); };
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
  // A place has two growths: each may be what a skill goes by.
  for (let level = 0; level < MOST_GROWN; level++) {
    grow(level, GROWN);
    note('grown', level);
    grow(GROWN, level);
    note('grown otherwise', level);
  }
  grow(GROWN, GROWN);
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

/** What one sees of the skills that another player has learned, each to another level, and what they give him. */
function theirSkills(skills: GearSkills): string[] {
  const { each, theirs } = skills['line'];
  if (!theirs) return [];
  const ids = each.map(({ type }, i) => 1000 * type + 1 + (i % 3));
  const lines = otherEquipInfo.make({
    VLSkill: ids, godweaponSkill: ids, holyBeastSkill: [1, 2, 3, 4, 5, 6].map((first) => packLevels([first, 2, 3])),
    zodiacSkill: ids.map((value, i) => ({ index: i + 1, reserved: 0, value })),
  });
  const gear = Object.create(ownGear, { lines: { value: lines } }) as KnownGear;
  return [`${skills.in(gear).map(({ id, isLearned }) => (isLearned ? id : '-')).join(' ')} ${gainsIn([skills.totalOf(gear)])}`];
}

/** All that a line of gear asks for and brings. */
export function lineTold(name: EquipLineName, module: GearModule | undefined): string[] {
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
  // Where he is led to a new piece.
  if (module) for (const said of together(positions.map((position) => [position, `function ${module['funAt'](position)}`]))) told.push(`shows ${said}`);
  for (const position of positions.slice(0, 1)) told.push(`better ${betterTold(position)}`, `worn ${wornTold(position)}`);
  for (const said of together(positions.map((position) => [position, countedTold(position)]))) told.push(`counted ${said}`);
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
  if (module?.skills) {
    told.push(...skillsTold(module.skills, positions).map((said) => `skill ${said}`));
    told.push(...theirSkills(module.skills).map((said) => `skills of another player ${said}`));
  }
  return told.map((said) => `${name.slice(2)} ${said}`);
}
