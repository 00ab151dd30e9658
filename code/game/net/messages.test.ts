import { readdirSync, readFileSync } from 'node:fs';
import { expect, test, vi } from 'vitest';
import { Game } from '#game/Game';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { features } from '#game/module/features';
import { asksOf } from '../../../tools/faults/requestsOf';
import { ActionId } from './ActionId';
import { actionRequests } from './actionRequests';
import { CommandHandler } from './CommandHandler';
import { Commander } from './Commander';
import { Commands } from './Commands';
import { actionAnswers } from './commands/actionAnswers';
import { type Answers, FeatureHandler } from './FeatureHandler';
import { type Field, flag8, restMarkup, shortText } from './record';
import { fieldsOf, isLayout, runsOf, Tracing, widthsOf } from './testLayouts';
import { XByteArray } from './XByteArray';

const root = new URL('../../../', import.meta.url).pathname;
/** What is read by hand, because it comes so often, and the records that the local server writes it with. */
const byHand: Readonly<Record<number, string>> = {
  [Commands.MSG_CONNECT]: '', [Commands.MSG_PLAYER]: 'playerInView, monsterInView, itemInView', [Commands.MSG_WALKEX]: 'walkAnswer', [Commands.MSG_STATUS]: 'statusRecord',
  [Commands.MSG_ROLEATTRIB]: 'roleAttributes', [Commands.MSG_TALK]: 'chatLine', [Commands.MSG_MAGIC]: 'magicAction', [Commands.MSG_MAGICINFO]: 'magicInfo',
  [Commands.MSG_MAGICEFFECT]: 'magicEffect', [Commands.MSG_CLIENTCTRLBUF]: 'clientTextAnswer', [Commands.MSG_LUCKYLIST]: 'luckyList', [Commands.MSG_CHANGENAME]: 'changeNameAnswer',
  [Commands.MSG_STRING]: 'stringAnswer', [Commands.MSG_ACTION]: 'actionAnswer',
};

const layouts = new Map<string, Field<unknown>>();
/** Numbers with a name, such as acts: by the name of the constant that holds them. */
const constants = new Map<string, Readonly<Record<string, number>>>();
const sources = ['code/game', 'modules'].flatMap((folder) => readdirSync(root + folder, { recursive: true, encoding: 'utf8' }).map((file) => `${root}${folder}/${file}`)).filter((file) => /(?<!test)\.ts$/.test(file)).sort();

const plain = new Map<Field<unknown>, string>([[flag8, 'flag8'], [shortText, 'text behind its uint8 length'], [restMarkup, 'markup to the end']]);

/** The fields by their names, with what they are made of. */
function describe(field: Field<unknown>): string {
  const fields = fieldsOf(field);
  if (fields) return `{ ${Object.entries(fields).map(([name, one]) => `${name}: ${describe(one)}`).join(', ')} }`;
  const { parts, isTail } = field;
  if (!parts) return plain.get(field) ?? widthsOf(field);
  const { count, item } = parts;
  if (isTail) return `${describe(item)}?`;
  return `${typeof count === 'object' ? widthsOf(count) : count} x ${describe(item)}`;
}

/** What a handler reads that has no record of its own to show: the first one that it asks for, or single values. */
function traced(read: (body: XByteArray) => void): string {
  const body = new Tracing();
  let found = '';
  const spies = [...layouts].map(([, layout]) => vi.spyOn(layout, 'read').mockImplementation(() => {
    found = describe(layout);
    throw new Error('enough is known');
  }));
  try {
    read(body);
  } catch {
    // What it does with the values is of no interest.
  }
  for (const spy of spies) spy.mockRestore();
  return [runsOf(body.asked), found].filter(Boolean).join(', ');
}

/** What a function calls the values that it takes. */
const parametersOf = (called: unknown): string[] => (/^[\w\s]*\(?([^)=]*)/.exec(String(called))?.[1] ?? '').split(',').map((name) => name.trim()).filter((name) => /^\w+$/.test(name));

/** "Logics.vipLogic.onVipInfo(a.param1, a.param2)": who is called knows what each value is. */
function valuesOf(take: unknown): string {
  const used = [...new Set([...String(take).matchAll(/\b(userID|param[1-6]|text)\b/g)].map(([name]) => name))];
  const [, path, given] = /Logics\.([\w.]+)\(([^()]*)\)/.exec(String(take)) ?? [];
  const called = path?.split('.').reduce<unknown>((owner, name) => (owner as Record<string, unknown> | undefined)?.[name], Logics);
  const names = parametersOf(called);
  const order = given?.split(',').map((one) => /\.(userID|param[1-6]|text)$/.exec(one.trim())?.[1]);
  return used.sort().map((one) => {
    const name = names[order?.indexOf(one) ?? -1];
    return name ? `${one} ${name}` : one;
  }).join(', ') || 'all values';
}

const namesIn = (numbers: Readonly<Record<string, number>>): ReadonlyMap<number, string> => new Map(Object.entries(numbers).map(([name, number]) => [number, name]));

/** The names of acts as a handler's source has them: "[EmailAct.read]: gives(…)". */
function actNames(handler: object): ReadonlyMap<string, string> {
  const source = sources.map(readSource).find((text) => text.includes(`class ${handler.constructor.name} extends`)) ?? '';
  const found = new Map<string, string>();
  for (const [, command, lines] of source.matchAll(/\[Commands\.(\w+)\]: byAct\(\{([^]*?)\n {4}\}\)/g)) {
    for (const [, holder, name] of lines.matchAll(/\[(\w+)\.(\w+)\]:/g)) {
      const act = constants.get(holder)?.[name];
      if (act !== undefined) found.set(`${Commands[command as keyof typeof Commands]} ${act}`, name);
    }
  }
  return found;
}

const known = new Map<string, string>();
function readSource(file: string): string {
  const text = known.get(file) ?? readFileSync(file, 'utf8');
  known.set(file, text);
  return text;
}

/** What each method of a handler sends when it is called with numbers that can be told apart. */
function requestsOfAll(handlers: Iterable<object>): Line[] {
  const found: Line[] = [];
  const written: [kind: string, value: unknown][] = [];
  let depth = 0;
  let layout: Field<unknown> | undefined;
  const spies = writers.map((name) => {
    const write = XByteArray.prototype[name] as (...values: unknown[]) => void;
    return vi.spyOn(XByteArray.prototype, name).mockImplementation(function (this: XByteArray, ...values: unknown[]) {
      if (!depth) written.push([kindOf(name, values[1]), values[0]]);
      depth += 1;
      try {
        write.apply(this, values);
      } finally {
        depth -= 1;
      }
    } as never);
  });
  const handed = FeatureHandler.prototype as unknown as { request(command: number, own: Field<unknown>, ...rest: unknown[]): void };
  const { request } = handed;
  handed.request = function (command, own, ...rest) {
    layout = own;
    request.call(this, command, own, ...rest);
  };
  for (const handler of handlers) {
    for (const [name, ask] of asksOf(handler, isRequest)) {
      const names = parametersOf((Object.getPrototypeOf(handler) as Record<string, unknown>)[name]);
      Game.server = { sendQueue: () => {
        // Tag, length and version stand before the command.
        const [[, command], ...body] = written.splice(0).slice(3);
        const labels = body.map(([kind, value]) => {
          const place = names.findIndex((_name, i) => String(value) === String(FIRST + i));
          return place >= 0 ? `${names[place]}: ${kind}` : `${kind}${typeof value === 'number' && value ? ` = ${value}` : ''}`;
        });
        const act = /^(?:u?int8|int16) = (\d+)$/.exec(labels[0] ?? '');
        const isWhole = layout && fieldsOf(layout);
        found.push({ command: Number(command), act: act ? Number(act[1]) : undefined, name, text: isWhole ? describe(layout!) : labels.slice(act ? 1 : 0).join(', ') });
        layout = undefined;
      } } as never;
      try {
        ask(...names.map((_name, i) => FIRST + i));
      } catch {
        // It wants something that is no number.
      }
      written.length = 0;
      layout = undefined;
    }
  }
  handed.request = request;
  for (const spy of spies) spy.mockRestore();
  return found;
}

/** Of the game's own handlers all that does not answer, of features what says by its name that it asks. */
const isRequest = (name: string, handler: object): boolean => !/^(constructor|execute|on|_|read|told|tell|interect|isInter|queue|build|join|sendNumbers)/.test(name) && (handler instanceof CommandHandler || /^(to|wareHouseTo)[A-Z]/.test(name));

/** No act and no constant is so large. */
const FIRST = 7_000_001;
const writers = ['writeByte', 'writeUint8', 'writeInt16', 'writeUint16', 'writeInt32', 'writeUint32', 'writeInt64', 'writeString', 'writeUTFBytes'] as const;
function kindOf(writer: (typeof writers)[number], width: unknown): string {
  if (writer === 'writeString') return `text of ${String(width)}`;
  return writer === 'writeUTFBytes' ? 'text to the end' : writer === 'writeByte' ? 'int8' : writer.slice(5).toLowerCase();
}

interface Line { command: number; act?: number; name?: string; text: string }

test('every message stands in the list for who writes a server', async () => {
  testGame();
  for (const file of sources) {
    const source = readSource(file);
    if (!/^import \{.*\} from '(#game\/net|\.)\/record'/m.test(source) && !/^export const \w+ = \{[^}]*\w+: \d/m.test(source)) continue;
    for (const [name, value] of Object.entries((await import(/* @vite-ignore */ file)) as Record<string, unknown>)) {
      if (isLayout(value)) layouts.set(name, value);
      else if (typeof value === 'object' && value !== null && Object.values(value).every((one) => typeof one === 'number')) constants.set(name, value as Record<string, number>);
    }
  }
  Game.commander = new Commander();
  Game.commander.initCommands();
  const handlers = new Set<object>(Object.values(Game.commander).filter((one) => one instanceof CommandHandler));
  const actions = new Map<number, string>([...actionAnswers].map(([action, take]) => [action, typeof take === 'function' ? valuesOf(take) : 'all values']));
  for (const { script } of Object.values(features)) {
    const { module = {}, proxy } = await script();
    for (const one of [proxy, ...Object.values(module)]) if (one instanceof FeatureHandler) handlers.add(one);
  }
  const asked = requestsOfAll(handlers);
  const told: Line[] = [];
  for (const handler of handlers) {
    if (!(handler instanceof FeatureHandler)) continue;
    const names = actNames(handler);
    for (const [action, take] of Object.entries(handler.actions ?? {})) actions.set(Number(action), valuesOf(take));
    for (const [command, answer] of Object.entries((handler as unknown as { answers: Answers }).answers)) {
      const lines = answer.acts ? Object.entries(answer.acts) : [[undefined, answer] as const];
      for (const [act, read] of lines) told.push({ command: Number(command), act: act === undefined ? undefined : Number(act), name: names.get(`${command} ${act}`), text: read.layout ? describe(read.layout) : traced(read) });
    }
  }
  for (const [command, records] of Object.entries(byHand)) for (const name of records.split(', ').filter(Boolean)) told.push({ command: Number(command), name, text: describe(layouts.get(name)!) });
  const action = namesIn(ActionId);
  for (const [id, values] of actions) told.push({ command: Commands.MSG_ACTION, act: id, name: action.get(id), text: values });
  const requests = readSource(`${root}code/game/net/actionRequests.ts`);
  for (const [name, { id, act, values }] of Object.entries(actionRequests)) {
    const names = new RegExp(`^  ${name}: \\w+<\\[([^\\]]*)`, 'm').exec(requests)?.[1].split(',').map((one) => one.trim().split(':')[0]).filter(Boolean) ?? [];
    asked.push({ command: Commands.MSG_ACTION, act: id || undefined, name, text: [...names, ...(act ? [`seventh value = ${act}`] : []), `${values} values`].join(', ') });
  }
  const lineOf = (sign: string) => ({ act, name, text }: Line): string => `  ${sign} ${[act, name].filter((one) => one !== undefined).join(' ')}${text && `: ${text}`}`.replace('  > :', '  >').replace('  < :', '  <');
  const byAct = (one: Line, other: Line): number => (one.act ?? -1) - (other.act ?? -1) || (one.name ?? '').localeCompare(other.name ?? '');
  const lines = Object.entries(Commands).sort(([, one], [, other]) => one - other).flatMap(([name, command]) => {
    const of = (all: Line[], sign: string): string[] => [...new Set(all.filter((line) => line.command === command).sort(byAct).map(lineOf(sign)))];
    return ['', `${name} ${command}`, ...of(asked, '>'), ...of(told, '<')];
  });
  await expect(`${HEAD}${lines.join('\n')}\n`).toMatchFileSnapshot('../../../docs/messages.txt');
}, 600_000);

const HEAD = `All messages between client and game server; how a session goes is told in server.md. Written by "npx vitest run code/game/net/messages -u".

MSG_NAME number           the command
  > 2 read: id: int64     the client sends act 2, which it calls "read", then a value of 64 bits
  < 2 read: int64         the server sends act 2; a "?" marks what may be left out at the end, "uint8 x" a list behind its length
Under MSG_ACTION the number is the action, an int16, and all values are an int64.
`;
