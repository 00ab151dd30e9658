/*
 * Writes the list of all messages between client and server and compares it with the stored
 * snapshot. Record layouts and number tables are gathered by importing the sources, while
 * comments, act names and parameter names are cut out of their text. Requests are found by calling
 * the handlers' methods with recognisable arguments and listening to what they write; answers come
 * from the handlers' tables, or are traced with a recording body. The maps at the top are shared
 * by the helpers and filled by the test in a fixed order, so the helpers give nothing useful
 * before it runs.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { testGame } from '#game/data/testGame';
import { features } from '#game/module/features';
import { asksOf, commandNames, handlersOf, isOwnRequest } from '../../../tools/faults/requestsOf';
import { ActionId, answerOf } from './ActionId';
import { agreedValues } from './agreement';
import { actionRequests } from './actionRequests';
import { CommandHandler } from './CommandHandler';
import { Commander } from './Commander';
import { Commands } from './Commands';
import { actionAnswers } from './commands/actionAnswers';
import { EquipForgeAction } from './commands/EquipForgeAction';
import { type Answers, FeatureHandler } from './FeatureHandler';
import { othersBeasts } from './KerunRecords';
import { connectRequest } from './LoginRecords';
import { type Field, flag8, restMarkup, shortText } from './record';
import { StringId } from './StringId';
import { actionValues } from './testActionValues';
import { fieldsOf, isLayout, runsOf, Tracing, widthsOf } from './testLayouts';
import { XByteArray } from './XByteArray';

const root = new URL('../../../', import.meta.url).pathname;
/** What is read by hand, because it comes so often, and the records that the local server writes it with. */
const byHand: Readonly<Record<number, string>> = {
  [Commands.MSG_CONNECT]: '',
  [Commands.MSG_PLAYER]: 'playerInView, monsterInView, itemInView',
  [Commands.MSG_WALKEX]: 'walkAnswer',
  [Commands.MSG_STATUS]: 'statusRecord',
  [Commands.MSG_ROLEATTRIB]: 'roleAttributes', [Commands.MSG_TALK]: 'chatLine', [Commands.MSG_MAGIC]: 'magicAction', [Commands.MSG_MAGICINFO]: 'magicInfo',
  [Commands.MSG_MAGICEFFECT]: 'magicEffect',
  [Commands.MSG_CLIENTCTRLBUF]: 'clientTextAnswer',
  [Commands.MSG_LUCKYLIST]: 'luckyList',
  [Commands.MSG_CHANGENAME]: 'changeNameAnswer',
  [Commands.MSG_STRING]: 'stringAnswer', [Commands.MSG_ACTION]: 'actionAnswer',
};

/** Whose numbers stand in the fields of a record, and of the records in it: they are listed at the end. */
const numbersIn: Readonly<Record<string, Readonly<Record<string, string>>>> = {
  playerInView: { kind: 'ActorKind' }, monsterInView: { kind: 'ActorKind' }, itemInView: { kind: 'ActorKind' },
  roleAttributes: { key: 'PlayerAttrib' },
  statusRecord: { id: 'StatusAct', type: 'StatusType' },
  itemInfo: { position: 'ItemPosition' }, itemAction: { id: 'ItemActionId' },
  taskAction: { id: 'TaskAct', state: 'TaskState' },
  magicAction: { action: 'MagicAct' }, magicDamage: { type: 'DamageBit' },
  chatLine: { channel: 'Channel' },
};

/** All records by their names. */
const layouts = new Map<string, Field<unknown>>();
/**
 * The finished text of each record by its name. It can be filled only when all layouts are known,
 * since a record is described with the names that belong to those inside it.
 */
const described = new Map<string, string>();
/** What records read like, by the names of their fields, and what the sources say of these. */
const recordTexts = new Map<string, Set<string>>();
/**
 * The key is the text of a record, not its name, so the notes are found again wherever that text
 * is part of a line.
 */
const notes = new Map<string, Set<string>>();
/** Numbers with a name, such as acts: by the name of the constant that holds them. */
const constants = new Map<string, Readonly<Record<string, number>>>();
/**
 * Exported numbers that stand alone, such as a command that a feature has chosen for itself;
 * commandOf looks names without a dot up here.
 */
const singleNumbers = new Map<string, unknown>();
/** Those of the game itself: a feature may call its own the same. */
const ofGame = new Map<string, Readonly<Record<string, number>>>();
/**
 * Files that end in test.ts are left out. The rest is sorted, so that the result does not depend
 * on the order in which the file system lists them.
 */
const sources = ['code/game', 'modules']
  .flatMap((folder) => readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((file) => `${root}${folder}/${file}`))
  .filter((file) => /(?<!test)\.ts$/.test(file))
  .sort();

/**
 * Fields whose width alone would say too little. They are found by identity, so only these very
 * objects get the text.
 */
const plain = new Map<Field<unknown>, string>([[flag8, 'flag8'], [shortText, 'text behind its uint8 length'], [restMarkup, 'markup to the end']]);

/** The fields by their names, with what they are made of. */
function describe(field: Field<unknown>, around: Readonly<Record<string, string>> = {}): string {
  const fields = fieldsOf(field);
  // The name is found by identity too. A record that no source exports has none and is described
  // without number names of its own.
  const [name = ''] = [...layouts].find(([, one]) => one === field) ?? [];
  // Names of numbers given from outside reach into nested records, but a record's own entry wins.
  const numbers = { ...around, ...numbersIn[name] };
  if (fields) {
    // A record within it may have a field of the same name.
    const within = Object.fromEntries(Object.entries(numbers).filter(([key]) => !(key in fields)));
    const text = `{ ${Object.entries(fields).map(([key, one]) => `${key}: ${describe(one, within)}${numbers[key] ? ` ${numbers[key]}` : ''}`).join(', ')} }`;
    // Records are also filed under their joined field names, because a comment in the source may
    // stand at a record whose name is not known. Records with the same field names share an entry.
    const names = Object.keys(fields).join();
    recordTexts.set(names, (recordTexts.get(names) ?? new Set()).add(text));
    return text;
  }
  const { parts, isTail, isOwn } = field;
  if (!parts) return plain.get(field) ?? widthsOf(field);
  const { count, item } = parts;
  // What may be missing at the end gets a question mark, unless it is marked as the local server's
  // own.
  if (isTail) return `${describe(item, numbers)}${isOwn ? ' (own)' : '?'}`;
  // A count is either a fixed number, as in 2 x int64, or a field that stands before the list, as
  // in uint8 x int64.
  return `${typeof count === 'object' ? widthsOf(count) : count} x ${describe(item, numbers)}`;
}

/** "sendTime: YYMMDDhhmm of the server's clock.": what stands above the fields of a record. */
function noteFields(source: string): void {
  // Works on a copy of the source from which each record is taken out once it has been read.
  let rest = source;
  // The innermost first: records may hold others.
  for (let found = INNERMOST.exec(rest); found; found = INNERMOST.exec(rest)) {
    const [whole, name, fields] = found;
    // The record is replaced by a word, so that the one around it becomes innermost in the next
    // round; this also makes the loop end. The replacement is a function because a $ in a plain
    // text would have a meaning of its own.
    rest = rest.replace(whole, () => `${name ? `const ${name} = ` : ''}made`);
    const said = [...fields.matchAll(/\/\*\*((?:(?!\*\/)[^])*)\*\/\s*(\w+):/g)].map(
      ([, note, field]) => `${field}: ${note.replace(/\s*\n\s*\*\s*/g, ' ').trim()}`,
    );
    // Nothing is noted for a record without comments, but it had to be replaced first or the loop
    // would find it for ever.
    if (!said.length) continue;
    // Comments go out before the names are collected, since a word with a colon inside one would
    // pass for a field. The result has the same form as the keys of recordTexts.
    const names = [...fields.replace(/\/\*[^]*?\*\/|\/\/.*/g, '').matchAll(/(\w+):/g)].map(([, field]) => field).join();
    for (const text of new Set([described.get(name) ?? '', ...(recordTexts.get(names) ?? [])])) {
      if (text) notes.set(text, new Set([...(notes.get(text) ?? []), ...said]));
    }
  }
}
/**
 * Between the opening and the closing no other record may begin, which is what makes the match the
 * innermost one. The name is optional, as records also stand inside others.
 */
const INNERMOST = /(?:const (\w+) = )?\brecord\(\{((?:(?!\brecord\(\{)[^])*?)\}\)/;

/** "1 life, 2 maxlife": what the numbers of a list are called, without what all their names begin with. */
function listed(holder: string): string[] {
  // The prefix that the names share is cut off. What is left is put in lower case only if it has
  // no small letter: ATTRIB_MAXLIFE becomes maxlife, while a mixed name stays as it is.
  const names = Object.entries(ofGame.get(holder)!).map(([name, number]) => {
    const plainName = name.replace(/^(ITEMPOSITION|ATTRIB|USERATTRIB)_/, '');
    return `${number} ${/[a-z]/.test(plainName) ? plainName : plainName.toLowerCase()}`;
  });
  const lines = [`${holder}:`];
  for (const name of names) {
    // A new row begins before a name would carry the current one past about 150 characters. It
    // starts with a blank, which together with the blank before the name makes the indent.
    if (lines.at(-1)!.length + name.length > 150) lines.push(' ');
    lines[lines.length - 1] += ` ${name},`;
  }
  return ['', ...lines.map((line) => line.replace(/,$/, ''))];
}

/** What a handler reads that has no record of its own to show: the first one that it asks for, or single values. */
function traced(read: (body: XByteArray) => void): string {
  const body = new Tracing();
  let found = '';
  // Every record's read is replaced by one that notes the record and throws. The handler is thus
  // stopped at its first record and never works with values that are not real.
  const spies = [...layouts].map(([name, layout]) => vi.spyOn(layout, 'read').mockImplementation(() => {
    found = described.get(name)!;
    throw new Error('enough is known');
  }));
  try {
    read(body);
  } catch {
    // What it does with the values is of no interest.
  }
  // The layouts are shared by all handlers, so they have to read normally again before the next
  // one is traced.
  for (const spy of spies) spy.mockRestore();
  // Single values that were asked for come first and the record follows, which is also their order
  // on the wire. Either may be empty and is then left out.
  return [runsOf(body.asked), found].filter(Boolean).join(', ');
}

/** What a function calls the values that it takes. */
const parametersOf = (called: unknown): string[] =>
  (/^[\w\s]*\(?([^)=]*)/.exec(String(called))?.[1] ?? '')
    .split(',')
    .map((name) => name.trim())
    .filter((name) => /^\w+$/.test(name));

/**
 * Turns a table round. If two names have the same number, the later one is kept.
 */
const namesIn = (numbers: Readonly<Record<string, number>>): ReadonlyMap<number, string> =>
  new Map(Object.entries(numbers).map(([name, number]) => [number, name]));

/** A command in the sources: the game's, or one that a feature has chosen for itself. */
const COMMAND = String.raw`(Commands\.\w+|\w+\.command|\w+_COMMAND)`;
/**
 * A name with a dot is looked up in its table, one without among the single numbers. An unknown
 * name gives NaN, which equals no command.
 */
const commandOf = (written: string): number => {
  const [holder, name] = written.split('.');
  return Number(name ? constants.get(holder)?.[name] : singleNumbers.get(holder));
};

/** The names of acts as a handler's source has them: "[EmailAct.read]: gives(…)". */
function actNames(handler: object): ReadonlyMap<string, string> {
  // The class is found by its name in the text of the sources. If none has it, the text is empty
  // and so is the map, and the acts stay without names.
  const source = sources.map(readSource).find((text) => text.includes(`class ${handler.constructor.name} extends`)) ?? '';
  const found = new Map<string, string>();
  for (const [, command, lines] of source.matchAll(new RegExp(String.raw`\[${COMMAND}\]: byAct\(\{(.+|[^]*?\n {4})\}\)`, 'g'))) {
    for (const [, holder, name] of lines.matchAll(/\[(\w+)\.(\w+)\]:/g)) {
      const act = constants.get(holder)?.[name];
      // The key is the command and the act with a blank between, the form in which the answers are
      // looked up later.
      if (act !== undefined) found.set(`${commandOf(command)} ${act}`, name);
    }
  }
  return found;
}

/**
 * Each handler searches through all sources, so their texts are read from the disk once and kept.
 */
const known = new Map<string, string>();
function readSource(file: string): string {
  const text = known.get(file) ?? readFileSync(file, 'utf8');
  known.set(file, text);
  return text;
}

/** What each method of a handler sends when it is called with numbers that can be told apart. */
function requestsOfAll(handlers: Iterable<object>): Line[] {
  // Methods that send one request are collected here, those that send several in the next list; at
  // the end the second kind only fills gaps.
  const found: Line[] = [];
  const beside: Line[] = [];
  /** Their callers choose the act. */
  const open: Line[] = [];
  // What the request in progress has written so far, as pairs of kind and value. It is emptied
  // whenever a packet is taken.
  let written: [kind: string, value: unknown][] = [];
  // How deep the writers are nested. A record writes its fields through the same watched writers,
  // and only the outermost call may be noted, or each field would be counted twice.
  let depth = 0;
  /** A record is told by its fields, all else by its width. */
  const hear = (owner: object, name: string, told: (values: unknown[]) => [string, unknown][]): (() => void) => {
    // The real writer is fetched before the spy replaces it, and is called from within, so that
    // the packet is built as usual.
    const write = (owner as Record<string, (...values: unknown[]) => void>)[name];
    return vi.spyOn(owner as Record<string, () => void>, name).mockImplementation(function (this: unknown, ...values: unknown[]) {
      if (!depth) written.push(...told(values));
      depth += 1;
      try {
        write.apply(this, values);
      } finally {
        // The depth goes back even if a writer throws; otherwise nothing would be noted for the
        // rest of this call.
        depth -= 1;
      }
    } as never).mockRestore;
  };
  const ends = writers.map((name) => hear(XByteArray.prototype, name, ([value, width]) => [[kindOf(name, width), value]]));
  // Records with fields are noted field by field with the values given for them, all others as one
  // piece under their description.
  for (const [name, layout] of layouts) {
    const fields = fieldsOf(layout);
    if (fields)
      ends.push(
        hear(layout, 'write', ([, values]) =>
          Object.entries(fields).map(([field, one]) => [`${field}: ${describe(one)}`, (values as Record<string, unknown>)[field]]),
        ),
      );
    else ends.push(hear(layout, 'write', ([, value]) => [[described.get(name)!, value]]));
  }
  for (const handler of handlers) {
    for (const [name, ask] of asksOf(handler, isRequest)) {
      // The names come from the source of the method on the prototype, in the order in which the
      // arguments are given below.
      const names = parametersOf((Object.getPrototypeOf(handler) as Record<string, unknown>)[name]);
      const own: Line[] = [];
      const take = (): void => {
        // Tag, length and version stand before the command.
        const [[, command], ...body] = written.slice(3);
        written = [];
        // The first value can be an act only if it has 8 or 16 bits. A value below FIRST was
        // chosen by the method itself; one from FIRST on came in as an argument, and 0 counts as
        // no act.
        const first = /(?:u?int8|int16)$/.test(body[0]?.[0]) ? Number(body[0][1]) : 0;
        const act = first && first < FIRST ? first : undefined;
        const labels = (act ? body.slice(1) : body).map(([kind, value]) => {
          // The n-th argument is FIRST + n, counted from 0, so 7,000,002 on the wire is the second
          // parameter. The comparison is made as text, because the arguments may have been given
          // as texts.
          const parameter = names.find((_name, i) => String(value) === String(FIRST + i));
          // A field that is filled with something of another name says so.
          if (parameter) return !kind.includes(': ') ? `${parameter}: ${kind}` : kind.startsWith(`${parameter}: `) ? kind : `${kind} = ${parameter}`;
          // What it was given for a field of that name has not come there.
          const isLost = names.includes(kind.split(': ')[0]);
          // Constants are shown unless they are 0. A zero is shown only where the method has a
          // parameter of the field's name whose value did not arrive there.
          return typeof value === 'number' && (value || isLost) ? `${kind} = ${value}` : kind;
        });
        // The act came from a parameter called act or action, so the method has none of its own
        // and its line describes only the form.
        const isOpen = first >= FIRST && /\bact(ion)?\b/i.test(names[first - FIRST]);
        // Actions keep every value separate, since they are split at the commas and counted later;
        // for other commands equal neighbours are drawn together.
        (isOpen ? open : own).push({ command: Number(command), act, name, text: Number(command) === Commands.MSG_ACTION ? labels.join(', ') : runsOf(labels) });
      };
      // Nothing is sent from here on: handing a packet to the queue just turns what has been
      // written into a line.
      Game.server = { sendQueue: take } as never;
      // Others than his own server: the one where an event is held, or where somebody plays.
      const takeFor = (whose: string) => (_packet: unknown, one: unknown): void => {
        // The line has to be made first, because the addition below goes to the last one in the
        // list.
        take();
        const name = names.find((_name, i) => String(one) === String(FIRST + i)) ?? String(one);
        for (const line of own.slice(-1)) line.text += `; to the server of ${whose} ${name}`;
      };
      Common.crossServerActionMgr = { sendActTypeForSever: takeFor('event'), sendByPlayerID: takeFor('player') } as never;
      const values = names.map((_name, i) => FIRST + i);
      // Numbers are tried first. The same values as texts follow only if no request came of them,
      // for methods that fail on a number.
      for (const given of [values, values.map(String)] as number[][]) {
        // A failed attempt may have left values and depth behind, which would spoil the next one.
        written = [];
        depth = 0;
        try {
          if (!own.length) ask(...given);
        } catch {
          // Some want texts.
        }
      }
      (own.length > 1 ? beside : found).push(...own);
    }
  }
  // The writers and layouts are put back before the lines are sorted out.
  for (const end of ends) end();
  // Some ask for two things: each of them has a name of its own, if others ask for it alone.
  const isNamed = (line: Line): boolean => found.some(({ command, act }) => command === line.command && act === line.act);
  // Of methods with several requests only those lines stay whose command and act no single request
  // has shown already.
  const all = [...found, ...beside.filter((line) => !isNamed(line))];
  // Lines whose act the caller chooses are kept only for commands that would otherwise have none.
  return [...all, ...open.filter((line) => line.command !== Commands.MSG_ACTION && !all.some(({ command }) => command === line.command))];
}

/** Of the game's own handlers all that does not answer, of features what says by its name that it asks. */
const isRequest = (name: string, handler: object): boolean =>
  isOwnRequest(name) &&
  (handler instanceof CommandHandler || /^(to|wareHouseTo)[A-Z]/.test(name));

/** No act and no constant is so large. */
const FIRST = 7_000_001;
/**
 * The methods through which values reach a packet. One that is missing here would leave its values
 * out of the list.
 */
const writers = ['writeByte', 'writeUint8', 'writeInt16', 'writeUint16', 'writeInt32', 'writeUint32', 'writeInt64', 'writeString', 'writeUTFBytes'] as const;
/**
 * The name gives the kind: writeInt64 loses its first five letters and becomes int64. Only
 * writeByte and the two text writers need words of their own, and writeString also tells its
 * width.
 */
function kindOf(writer: (typeof writers)[number], width: unknown): string {
  if (writer === 'writeString') return `text of ${String(width)}`;
  return writer === 'writeUTFBytes' ? 'text to the end' : writer === 'writeByte' ? 'int8' : writer.slice(5).toLowerCase();
}

/** What the connection itself sends, and what goes out by records of the game's own. */
const plainRequests = (): Line[] => [
  { command: Commands.MSG_CONNECT, text: describe(connectRequest) },
  { command: Commands.MSG_TICK, text: 'milliseconds of the device: uint32' },
  { command: Commands.MSG_TALK, text: described.get('chatLine')! },
  { command: Commands.MSG_MAGICEFFECT, text: described.get('magicEffect')! },
];

/** "[ActionId.killed]" with its comment: what the server tells unasked is described there. */
const unaskedValues = (): ReadonlyMap<number, string> =>
  new Map([...readSource(`${root}code/game/net/ActionId.ts`).matchAll(/\/\*\* (.*?)\.? \*\/\n {2}\w+: (\d+)/g)].map(([, text, id]) => [Number(id), text]));

/**
 * One row of the list. Without an act it stands for the whole command; the name is what the client
 * calls the request or the act.
 */
interface Line { command: number; act?: number; name?: string; text: string }

test('every message stands in the list for who writes a server', async () => {
  testGame();
  for (const file of sources) {
    const source = readSource(file);
    // Only files that use records or export a table of numbers are imported; all others are merely
    // read as text.
    if (!/^import \{.*\} from '(#game\/net|\.)\/record'/m.test(source) && !/^export const \w+ = (\{[^}]*\w+: \d|ownNumbers\()/m.test(source)) continue;
    for (const [name, value] of Object.entries((await import(/* @vite-ignore */ file)) as Record<string, unknown>)) {
      if (typeof value === 'number') singleNumbers.set(name, value);
      else if (isLayout(value)) {
        // Plain fields are left out, because their width describes them well enough without a
        // name.
        if (fieldsOf(value) ?? value.parts) layouts.set(name, value);
      } else if (typeof value === 'object' && value !== null && Object.values(value).every((one) => typeof one === 'number')) {
        // Tables of the same name in several files overwrite each other here, which is why those
        // of the game are also kept apart.
        constants.set(name, value as Record<string, number>);
        if (file.startsWith(`${root}code/game/`)) ofGame.set(name, value as Record<string, number>);
      }
    }
  }
  // The order matters: descriptions need all layouts, and the notes after them need the texts that
  // describing has filed.
  for (const [name, layout] of layouts) described.set(name, describe(layout));
  for (const source of sources) noteFields(readSource(source));
  const { demonSoul, beasts, bigDrop, ticket } = {
    demonSoul: described.get('othersTreasures')!,
    beasts: described.get('othersBeasts') ?? widthsOf(othersBeasts),
    bigDrop: described.get('bigDrop')!,
    ticket: '2 x int64, result: int64',
  };
  /** Their bytes go to features as they came. */
  const later: Readonly<Record<string, string>> = {
    [`${Commands.MSG_QUERYOTHER} 2`]: demonSoul,
    [`${Commands.MSG_QUERYOTHER} 3`]: beasts,
    [`${Commands.MSG_FIGHTBOSS} 35`]: bigDrop,
    [`${Commands.MSG_FIGHTBOSS} 68`]: ticket,
    [`${Commands.MSG_FRIENDSINFO} undefined`]: `${described.get('friendRecord')}, ${described.get('friendLooks')}?`,
  };
  Game.commander = new Commander();
  Game.commander.initCommands();
  const handlers = new Set<object>(Object.values(Game.commander).filter((one) => one instanceof CommandHandler));
  const actions = new Set(actionAnswers.keys());
  const scripts = Object.fromEntries(await Promise.all(Object.entries(features).map(async ([name, { script }]) => [name, await script()] as const)));
  // The handlers of the features join those of the commander, so that both are asked and traced in
  // the same way.
  for (const script of Object.values(scripts)) for (const handler of handlersOf(script)) handlers.add(handler);
  // These it takes apart itself.
  for (const [, name] of readSource(`${root}code/game/net/commands/MsgAction.ts`).matchAll(/case ActionId\.(\w+):/g))
    actions.add(ActionId[name as keyof typeof ActionId]);
  // These requests have a table of their own, which is added further down with better names; lines
  // traced for them are dropped here.
  const named = new Set(Object.values(actionRequests).map(({ id }) => id));
  const asked = requestsOfAll(handlers)
    .flatMap((line): Line[] => {
      if (line.command !== Commands.MSG_ACTION) return [line];
      if (!line.act || named.has(line.act)) return [];
      // Every value of an action is an int64, so the kind is cut away: id: int64 leaves id, a
      // constant leaves its number, and an unnamed zero leaves nothing. The count at the end still
      // includes those that vanished.
      const values = line.text.split(', ');
      return [
        {
          ...line,
          text: [
            ...values
              .map((value) => value.replace(/:? ?int64/, ''))
              .filter(Boolean)
              .map((value) => value.replace(/^ = /, '')),
            `${values.length} values`,
          ].join(', '),
        },
      ];
    })
    .concat(plainRequests());
  const told: Line[] = [];
  for (const handler of handlers) {
    if (!(handler instanceof FeatureHandler)) continue;
    const names = actNames(handler);
    for (const action of Object.keys(handler.actions ?? {})) actions.add(Number(action));
    for (const [command, answer] of Object.entries((handler as unknown as { answers: Answers }).answers)) {
      // An answer without acts is treated as a single one whose act is undefined.
      const lines = answer.acts ? Object.entries(answer.acts) : [[undefined, answer] as const];
      for (const [act, read] of lines)
        told.push({
          command: Number(command),
          act: act === undefined ? undefined : Number(act),
          name: names.get(`${command} ${act}`),
          text: later[`${command} ${act}`] ?? (read.layout ? describe(read.layout) : traced(read)),
        });
    }
  }
  // Some ask nothing before the player has something to ask with.
  for (const source of sources.map(readSource)) {
    // Finds requests by their text in the sources, for methods that sent nothing when called. Only
    // acts not listed yet are added, and without a known layout the line merely says that the
    // values vary.
    for (const [, command, layout, holder, name] of source.matchAll(
      new RegExp(String.raw`(?:ask|request)\(${COMMAND}, (?:\w+, \{ act: |(\w+), \w+, )?(\w+)\.(\w+)`, 'g'),
    )) {
      const act = constants.get(holder)?.[name];
      const id = commandOf(command);
      if (act !== undefined && !asked.some((line) => line.command === id && line.act === act))
        asked.push({ command: id, act, name, text: layout ? (described.get(layout) ?? layout) : 'its values depend on what the player has' });
    }
  }
  // The forge has one form for all its acts, so those that no method sent are filled up from the
  // table.
  for (const [name, act] of Object.entries(EquipForgeAction)) {
    if (!asked.some((line) => line.command === Commands.MSG_EQUIPFORGE && line.act === act))
      asked.push({ command: Commands.MSG_EQUIPFORGE, act, name: name.replace(/^Equip\w+?Action_/, ''), text: '11 x int64' });
  }
  // What nobody thought of above would be missing.
  const sent = sources.flatMap((file) =>
    [...readSource(file).matchAll(new RegExp(String.raw`(?:request|(?<!peer\.)send|ask|writeInt16)\(${COMMAND}`, 'g'))].map(([, command]) => command),
  );
  // Compares the written commands with the lines found so far. Expecting an empty list makes a
  // failure name the commands that are missing.
  expect([...new Set(sent)].filter((name) => !asked.some(({ command }) => command === commandOf(name)))).toEqual([]);
  const troops = (scripts.teamup.module as unknown as { answers: Answers[number] }).answers.acts!;
  // The one line made for this command above gives way to a line for each act. It has to be there:
  // with an index of -1, splice would take away the last line instead.
  told.splice(told.findIndex(({ command }) => command === Commands.MSG_TEAMUP), 1);
  for (const [act, { layout }] of Object.entries(troops))
    told.push({
      command: Commands.MSG_TEAMUP,
      act: Number(act),
      name: namesIn(constants.get('TroopAct')!).get(Number(act)),
      text: layout ? describe(layout) : '',
    });
  // An empty entry, as for the connect command, adds no line.
  for (const [command, records] of Object.entries(byHand))
    for (const name of records.split(', ').filter(Boolean)) told.push({ command: Number(command), name, text: describe(layouts.get(name)!) });
  told.push({ command: Commands.MSG_TICK, text: 'seconds since 1970: uint32' });
  for (const [name, id] of Object.entries(StringId)) told.push({ command: Commands.MSG_STRING, act: id, name, text: 'a text' });
  const action = namesIn(ActionId);
  const unasked = unaskedValues();
  const valuesOf = (id: number): string | undefined => actionValues[id] ?? unasked.get(id);
  // An action without a description stops the test here, and the failure shows its number.
  expect([...actions].filter((id) => !valuesOf(id)), 'what are their values? A line of testActionValues.ts tells it').toEqual([]);
  for (const id of actions) told.push({ command: Commands.MSG_ACTION, act: id, name: action.get(id), text: valuesOf(id)! });
  const requests = readSource(`${root}code/game/net/actionRequests.ts`);
  for (const [name, { id, act, values }] of Object.entries(actionRequests)) {
    // Types are gone at run time, so the parameter names are read from the source of the table; a
    // request without any gets an empty list.
    const names = new RegExp(`^  ${name}: \\w+<\\[([^\\]]*)`, 'm').exec(requests)?.[1].split(',').map((one) => one.trim().split(':')[0]).filter(Boolean) ?? [];
    asked.push({
      command: Commands.MSG_ACTION,
      act: id || undefined,
      name,
      text: [...names, ...(act ? [`seventh value = ${act}`] : []), `${values} values`].join(', '),
    });
  }
  // A row like > 2 read: id: int64. If both act and name are missing, the colon that would be left
  // behind the sign is removed.
  const lineOf =
    (sign: string) =>
    ({ act, name, text }: Line): string =>
      `  ${sign} ${[act, name].filter((one) => one !== undefined).join(' ')}${text && `: ${text}`}`.replace('  > :', '  >').replace('  < :', '  <');
  // Lines without an act come first, then by number, and by name where the numbers are equal.
  const byAct = (one: Line, other: Line): number => (one.act ?? -1) - (other.act ?? -1) || (one.name ?? '').localeCompare(other.name ?? '');
  for (const line of asked) {
    if (line.command === Commands.MSG_ACTION && line.act && answerOf(line.act) !== line.act) line.text += `; answered under ${answerOf(line.act)}`;
  }
  for (const line of told) {
    const agreed = agreedValues(line.command, line.act ?? 0);
    // Undefined means that nothing is recorded and the line stays as it is. A 0 marks an answer as
    // the local server's own, and any other number says how many values are agreed.
    if (agreed !== undefined) line.text += agreed ? `; of these ${agreed} values are agreed` : ' (own)';
  }
  const lines = [...commandNames(scripts)].sort(([one], [other]) => one - other).flatMap(([command, name]) => {
    // Several methods may send the same thing; the set leaves one line of it.
    const of = (all: Line[], sign: string): string[] => [...new Set(all.filter((line) => line.command === command).sort(byAct).map(lineOf(sign)))];
    // Begins anew for each command, so a note appears once under it and again under another that
    // uses the same record.
    const isTold = new Set<string>();
    const notesIn = (line: string): string[] =>
      [...notes].flatMap(([text, found]) => (line.includes(text) ? [...found] : [])).filter((note) => !isTold.has(note) && isTold.add(note));
    return ['', `${name} ${command}`, ...[...of(asked, '>'), ...of(told, '<')].flatMap((line) => [line, ...notesIn(line).map((note) => `      ${note}`)])];
  });
  const lists = [...new Set(Object.values(numbersIn).flatMap((fields) => Object.values(fields))), 'TaskType', 'TransferKind'].flatMap(listed);
  // The lists go behind the messages, and the whole text must equal the stored file. The long
  // limit of 600,000 ms, ten minutes, is for importing and tracing everything.
  await expect(`${HEAD}${lines.join('\n')}\n\nNumbers with names\n${lists.join('\n')}\n`).toMatchFileSnapshot('../../../docs/messages.txt');
}, 600_000);

/**
 * Part of the compared text, so a changed word here changes the snapshot as well. It may stand
 * below the test because it is read only when the test runs, after the module has been evaluated.
 */
const HEAD = `All messages between client and game server; how a session goes is told in server.md. Written by "npx vitest run code/game/net/messages -u".

MSG_NAME number           the command; one that a feature has chosen for itself is called like its folder in modules/
  > 2 read: id: int64     what the client sends: act 2, which it calls "read", then a value of 64 bits
  "data1: int64 = role"   a field that serves several acts: here it names a role
  < 2 read: int64         what it understands
  "?"                     may be left out, with all that follows it
  "(own)"                 the local server alone sends it; the client plays without
  "uint8 x { … }"         a list behind its length
  "key: int32 PlayerAttrib"   its numbers are listed at the end
  "text of 64"            UTF-8 in 64 bytes, filled up with zeros
Under MSG_ACTION the number is the action, an int16, and every value an int64, named in their order; "answered under 65" names the action of an answer that has another one.
A request without a number goes under the action of an activity's row.
`;
