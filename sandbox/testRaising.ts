/*
 * Builds one long text that records what upgrade features ask for, what they send and what they
 * add, by playing them through on a shared player. The exported function first puts that player in
 * a known state, then finds feature objects by class and hands them to a teller for their kind.
 * The tellers work on the same global holdings, worn gear and feature state, so order matters: a
 * bare reading comes before gear is put on, and what was lent is withdrawn before the next
 * reading.
 */
import { Game } from '#game/Game';
import { Awakening } from '#game/items/Awakening';
import { equipLines, type EquipLineName } from '#game/items/equipLines';
import { getGemId } from '#game/items/gemPlaces';
import { GearModule } from '#game/items/GearModule';
import { between } from '#game/items/places';
import { RecipeBook, type RecipeRow } from '#game/items/RecipeBook';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { Pellets } from '#game/looks/Pellets';
import { TheirCollected } from '#game/looks/TheirCollected';
import { GemLogic } from '#modules/forge/GemLogic';
import { kindAt, priceOfUpgrade, upgradeRefusal } from '#modules/forge/gems';
import type { Scripts } from './testKnown';
import { plain, sumOf } from './testRules';
import { lineTold } from './testGear';
import { askedBy, everything, gainsIn, hold, noteAll, priceOf, putOn, reach, setMoney, some, takeBack, takeOff, typesFor, wearAll } from './testHolding';

/*
 * What else can be made and raised by somebody who has nothing but what it takes: recipes, awakenings, gems, pellets and collections; all of it together with
 * the lines of gear.
 */

const [MOST_LEVELS, MUCH] = [400, 1e6];

/** All of a kind that features hold, themselves or in parts of theirs. */
function held<T extends object>(scripts: Scripts, kind: abstract new (...values: never[]) => T): [name: string, one: T][] {
  // Keyed by the object itself, so one reachable by several paths is told once, under the first
  // path found.
  const found = new Map<T, string>();
  const look = (value: unknown, path: string, depth: number): void => {
    // A match is not searched further, and depth bounds the walk even where objects refer back to
    // each other. With depth 2, the value at module.a.b is still tested but no longer opened.
    if (value instanceof kind) found.set(value, found.get(value) ?? path);
    else if (depth && value && typeof value === 'object') for (const [name, one] of Object.entries(value)) look(one, `${path}.${name}`, depth - 1);
  };
  // What lies nearer gives it its name.
  for (const depth of [2, 3]) for (const [name, { module }] of Object.entries(scripts)) look(module, name, depth);
  return [...found].map(([one, name]) => [name, one]);
}

/** The first recipes of each group: what they take, what they ask the server for. */
function recipesTold(book: RecipeBook<RecipeRow>): string[] {
  const groups = new Map<number, RecipeRow[]>();
  for (const row of book.form.rows()) groups.set(row.group, [...(groups.get(row.group) ?? []), row]);
  const told = (row: RecipeRow): string => {
    const cost = priceOf(() => book.refusal(row), () => book.price(row));
    // Asked again before takeBack, while whatever priceOf arranged still stands; only then can the
    // request be made.
    const isReady = book.refusal(row) === undefined;
    const request = isReady ? ` → ${askedBy(() => book.make(row))}${book.waits(row) ? ' •' : ''}` : '';
    takeBack();
    return `${cost}${request}`;
  };
  // All bare readings are finished here, before wearAll changes what the player has on.
  const found = [...groups].flatMap(([group, rows]) => some(rows).map((row) => ({ group, row, bare: told(row) })));
  const worn = wearAll();
  const lines = found.map(({ group, row, bare }) => {
    // The arrow from told marks a recipe that was ready without gear, so only the blocked ones are
    // tried again. The second half is printed only if gear changed the outcome.
    const after = bare.includes('→') ? bare : told(row);
    return `${group} ${row.id}: ${bare}${after === bare ? '' : ` | with all gear: ${after}`}`;
  });
  takeOff(worn);
  return lines;
}

/**
 * A base record for an owned item; callers spread it first so that their own star and process win.
 */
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
  // This pass runs over all collections before anything is put in them, so each first reading is
  // kept for comparison with the later one.
  const chosen = all.map(([name, one]) => ({ name, one, told: some(one.listed()).map(({ id }) => ({ id, found: [`at first ${raisingTold(one, id)}`] })) }));
  const toTop = (one: Collected, id: number): void => one.put(id, { ...owns, star: one.top(id) });
  // Covers every id of the form, not just the chosen ones.
  for (const [, one] of all) for (const id of one.form.rows.ids()) toTop(one, Number(id));
  const worn = wearAll();
  const lines = chosen.flatMap(({ name, one, told }) =>
    told.flatMap(({ id, found }) => {
      // Only this item goes missing while the others stay at their top star, which shows whether
      // they change what it takes.
      one['drop']([id]);
      // Uses the same opening words as the first reading so the two strings can be compared; a
      // differing one is relabelled "then".
      const none = `at first ${raisingTold(one, id)}`;
      if (none !== found[0]) found.push(none.replace('at first', 'then'));
      const top = one.top(id);
      // The set removes repeats and the filter drops -1: a top of 5 gives 1, 4, 5, a top of 1
      // gives 1, 0, and a top of 0 gives just 0. Below the top, forms with breaks are also told
      // with a very large process, marked "due".
      for (const star of new Set([Math.min(1, top), top - 1, top].filter((star) => star >= 0)))
        for (const process of one.form.breaks && star < top ? [0, MUCH] : [0]) {
          one.put(id, { ...owns, star, process });
          // Whoever looks at him sees as much.
          const seen = new TheirCollected(one.form, (other) => one.own(other)).powerOf(id);
          // A difference of up to 1 is tolerated and left out.
          const others = Math.abs(seen - one.powerOf(id)) > 1 ? `, others see ${seen}` : '';
          found.push(`${star}${process ? ' due' : ''}: ${raisingTold(one, id)} ${gainsIn([one.totals[id]])}${others}`);
        }
      // Back to the top star, so the next item is again measured against complete others.
      toTop(one, id);
      return found.map((said) => `${name} ${id} ${said}`);
    }),
  );
  takeOff(worn);
  return lines;
}

/** Each place of a line that materials awaken: what it takes, and what it adds. */
function awakeningTold(one: Awakening<{ id: number }>): string[] {
  // Rows sharing a place collapse into one, the last row winning.
  const places = new Map(Object.values(one.getItemIdInfo).map((row) => [one.placeOf(row!), row!]));
  const all = [...places].sort(([a], [b]) => a - b).map(([position, row]) => {
    const bare = priceOf(() => one.refusal(position));
    takeBack();
    const [type] = typesFor(position);
    // Without a piece for this place nothing is put on, and the second price is taken under the
    // same conditions as the first.
    if (type) putOn(position, type);
    const cost = priceOf(() => one.refusal(position));
    takeBack();
    takeOff([position]);
    const { type: attribute, value, share } = one.gainOf(row);
    return `${position}: ${bare} | ${cost} → ${askedBy(() => one.toActivtion(row.id))} [${attribute} ${value}, ${share}]`;
  });
  // The closing line sums the full list, not just the lines picked for printing.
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
  // Slots 2 to 6 of the first tab come before its slot 1, then the first slot of tabs 2 and 3.
  for (const one of [...locked.slice(1), ...locked.slice(0, 1), place(2, 1), place(3, 1)]) {
    const kind = kindAt(one);
    // The id of the first level; higher levels follow it, so kind 3 starts at 30001 and its level
    // 5 is 30005.
    const id = 10_000 * kind + 1;
    say(`${one} empty`, [askedBy(() => gems.inlay(one)), gems.checkGemInfo(one)].join(', '));
    gems.onGemAddAndUpdate(id, 1);
    say(`${one} with one`, [askedBy(() => gems.inlay(one)), gems.checkGemInfo(one)].join(', '));
    gems.onGemDrop(id);
    gems.onGemInlay(id, one);
    for (const level of [1, 2, 5]) {
      gems.onGemInlay(id + level - 1, one);
      let amount = 0;
      // Passes a growing count, 1, 2, 3 and so on, until the refusal disappears. The cap of 400
      // ends the loop for a gem that stays refused, and the refusal is then printed instead of a
      // price.
      while (amount < MOST_LEVELS && upgradeRefusal(gems, one) !== undefined) gems.onGemAddAndUpdate(id, ++amount);
      const refusal = upgradeRefusal(gems, one);
      const price = priceOfUpgrade(gems, one)?.map(([type, num]) => `${num} of ${type}`).join(' + ');
      say(
        `${one} from ${level}`,
        `${amount} of the first, ${refusal ? plain(refusal) : `${price} → ${askedBy(() => gems.upgrade(one))}`} ${gainsIn([gems.forgeGem])}`,
      );
      // Clears the first-level gems so that the next level counts from nothing.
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
    // Looked up while the item is still held, because the id is needed to replace its first
    // mention in the line with "it".
    const { id } = Logics.itemLogic.getItemByType(item)!;
    const one = askedBy(() => pellets.eat(kind));
    takeBack();
    // Three of this kind and zero of the others, for example 0, 3, 0 for the second of three, so
    // the gain belongs to this kind alone.
    pellets.put(pellets.items.map((_, i) => (i === kind ? 3 : 0)));
    return `${item}: ${none} | ${one}, three eaten ${gainsIn([pellets.total])}`.replace(String(id), 'it');
  });
}

export function gearTold(scripts: Scripts): string {
  noteAll();
  reach(everything);
  setMoney(0);
  Game.player.boughtPackCells = 200;
  // Replaces the check on the shared logic object, so every task counts as finished for all
  // sections below.
  Object.assign(Logics.taskLogic, { isTaskFinished: () => true });
  const modules = held(scripts, GearModule).map(([, module]) => module);
  const each = <T extends object>(kind: abstract new (...values: never[]) => T, tell: (one: T) => string[]): string[] =>
    held(scripts, kind).flatMap(([name, one]) => tell(one).map((said) => `${name} ${said}`));
  // A line without a module of the same name passes undefined to lineTold.
  const lines = (Object.keys(equipLines) as EquipLineName[]).flatMap((name) => ['', ...lineTold(name, modules.find((module) => module.name === name))]);
  const awakenings = Object.entries(Logics as object).flatMap(([name, one]: [string, unknown]) =>
    one instanceof Awakening ? awakeningTold(one as never).map((said) => `${name} ${said}`) : [],
  );
  // Sections are evaluated in the order they are printed. Collections come last and leave their
  // items at the top star, so no earlier section is told in that state.
  return [
    ...lines, '', ...awakenings, '', ...each(GemLogic, gemsTold), '', ...each(RecipeBook<RecipeRow>, recipesTold), '',
    ...each(Pellets, pelletsTold), '', ...collectionsTold(held(scripts, Collected)),
  ].join('\n');
}
