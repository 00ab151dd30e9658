/*
 * Tells where the buttons of the game lead, by pressing them and noting what reaches the outside.
 * `pagesWith` first replaces the ways out, such as `open`, `parent`, the clipboard and the native
 * bridge, with functions that write into one shared list. Then, for each channel in turn, it sets
 * the launch parameters and the tables, gathers the buttons and presses them one by one, emptying
 * that list before each press. Parameters and tables have to be in place before the buttons are
 * gathered, since which features and offers show is asked at that time. Channels with the same
 * outcome end up in one line.
 */
import { vi } from 'vitest';
import { WebParam } from '#core/WebParam';
import { Events } from '#engine/Events';
import { NativeBridge } from '#engine/NativeBridge';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { claim, type Offer } from '#game/activity/claim';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DisconnectView } from '#game/main/DisconnectView';
import { gotoURL, showService } from '#game/main/page';
import { gotoPay } from '#game/main/payment';
import { DialogUtils } from '#game/module/DialogUtils';
import { features } from '#game/module/features';
import { ModuleEvent } from '#game/ModuleEvent';
import { ButtonView } from '#lander/mobile/ButtonView';
import { MobileStringTable } from '#lander/mobile/MobileStringTable';
import { channels } from '#sandbox/channels';
import { loadTables } from './loadTables';

export type Rows = Record<string, Record<string, unknown>>;

/** Channels for which the game has something of its own, beside those that the local host plays. They get the tables of these. */
export const others = [1016, 14_012, 14_013, 14_017, 15_021, 30_000, 58_000, 72_000, 83_000, 86_073, 96_026, 96_059, 97_035, 97_089];
/**
 * Not one of `others`, so `rowsFor` gives it the tables as they are.
 */
const anyOther = 1000;
/**
 * Ascending, and `pagesWith` goes through them in this order, so the channels that `named` lists
 * come out ascending, too.
 */
export const all = [anyOther, ...Object.keys(channels).map(Number), ...others].sort((a, b) => a - b);
/** How each table of channels names them. */
const columns = { mixphone: 'id', mixweiduan: 'id', mixtolvi: 'id', supervip: 'id', platformright: 'platid' } as const;

export function rowsFor(channel: number, tables: Readonly<Record<string, Rows>>): Record<string, Rows> {
  if (!others.includes(channel)) return tables;
  // A channel of `others` gets copies of the rows of the last channel in each table, under its own
  // number. Each of these tables needs at least one row, or `at(-1)!` fails. Where the column is
  // `id`, the key changes with it: if the last row of `mixphone` is 9, channel 1016 gets a table
  // with the single row 1016. Rows of `platformright` keep their keys, as several may share a
  // `platid`.
  const own = Object.entries(columns).map(([name, column]) => {
    const known = Object.entries(tables[name]);
    const copied = known.at(-1)![1][column];
    const rows = known.filter(([, row]) => row[column] === copied).map(([id, row]) => [column === 'id' ? channel : id, { ...row, [column]: channel }]);
    return [name, Object.fromEntries(rows) as Rows];
  });
  // The changed tables come last to replace the loaded ones in a new object; `tables` itself stays
  // as it was for the next channel.
  return { ...tables, ...Object.fromEntries(own) };
}

/** He has recharged much and taken one gift, and the other one waits. */
function tellAnswers(): void {
  Common.evtMgr.dispatch(ModuleEvent.weiduanaward, { param1: 1, param2: 0 } as never);
  Common.evtMgr.dispatch(ModuleEvent.sanduangiftaward, { param1: 1, param2: 1 } as never);
  Common.evtMgr.dispatch(ModuleEvent.supervip, 1e9, 1e9, 1e9, 0);
}

/** Steps beside the lines say by themselves where they lead; icons and lines are told of where they open something. */
interface Button {
  name: string;
  /**
   * Where this is set, a press that leads nowhere still gets a line, with the tip that was shown
   * or "nowhere". Without it such a press leaves no line.
   */
  isStep?: boolean;
  press(): unknown;
}

/** All that can be pressed in the features of the present channel. */
async function buttons(): Promise<Button[]> {
  const found: Button[] = [
    { name: 'Nạp', press: gotoPay },
    { name: 'Xác minh', press: proveIdentity },
    ...buttonsIn(new DisconnectView(), { __btnUrl: 'Mất kết nối' }),
    // The login inside a shell has these.
    ...(NativeBridge.os ? buttonsIn(new ButtonView(), { exit: MobileStringTable.exit, delete: MobileStringTable.delete }) : []),
  ];
  // The spy still calls the real function; it is there to note which handler is registered for
  // which `fun`.
  const registered = vi.spyOn(DialogUtils, 'registerFunc');
  for (const { opens, script } of Object.values(features)) {
    if (!opens?.isHere?.()) continue;
    const { module } = await script();
    // Has to come before `initModule`, so that the calls read below are those of this feature
    // alone.
    registered.mockClear();
    module.initModule();
    tellAnswers();
    for (const offer of module.occasions) offer.checkRewardCanGain();
    const shown = module.occasions.filter((offer) => Logics.funnyActLogic.isRunning(offer));
    // Handlers whose `fun` belongs to no running offer are left out. If several offers share one,
    // the first gives the name.
    for (const [fun, caller, handler] of registered.mock.calls) {
      const offer = shown.find((one) => one.fun === fun);
      if (offer) found.push({ name: offer.name, press: () => handler.call(caller, [null, false] as never) });
    }
    for (const offer of shown) {
      const { lines, steps } = offer.content;
      for (const { words, parts } of lines?.(offer) ?? [])
        for (const part of parts) found.push({ name: `${offer.name}: ${part.label ?? words}`, press: () => claim(part as Offer) });
      for (const step of steps?.(offer) ?? []) if (!step.isGone) found.push({ name: `${offer.name}: ${step.label}`, isStep: true, press: () => claim(step) });
    }
  }
  registered.mockRestore();
  return found;
}

/** Those that show in a view of their own. */
function buttonsIn(view: Sprite, names: Readonly<Record<string, string>>): Button[] {
  // Visibility is read now, the click comes later, so the view stays on the stage until
  // `pagesWith` clears it. Each name must be a member of the view.
  const parts = stage.addChild(view) as unknown as Record<string, Sprite>;
  const shown = Object.keys(names).filter((name) => parts[name].visible);
  return shown.map((name) => ({ name: names[name], isStep: true, press: () => parts[name].event(Events.click) }));
}

/** Who has not proved who he is logs in, and presses what comes. */
function proveIdentity(): void {
  const { realName } = Logics.playerLogic;
  // `asked` is shared and keeps earlier entries; emptied, it shows below only what this check asks
  // for.
  asked.length = 0;
  realName.check();
  if (asked.some(([, , screen]) => screen === 'RealNameView1')) realName.openChannelPage();
}

const functionNames = new Map<number, string>(Object.entries(GameFunNumber).map(([name, fun]) => [fun, name]));
/**
 * Holds the promise and not its result, so that calls which overlap share one loading.
 */
let loaded: Promise<Record<string, Rows>> | undefined;

/** Channels in few words: what nearly all have names those that are missing. */
export function named(on: ReadonlySet<number>, among: readonly number[] = all): string {
  const but = (list: readonly number[]): string[] => {
    const missing = list.filter((channel) => !on.has(channel));
    return missing.length ? ['but', ...missing.map(String)] : [];
  };
  const own = [...on].filter((channel) => !others.includes(channel));
  // Three ways to say the same, of which the shortest wins: every channel except 1016 becomes "all
  // but 1016", and exactly those of `others` become "others".
  const ways = [[...on], ['all', ...but(among)], [...own, 'others', ...but(others)]];
  return ways.map((words) => words.join(' ')).sort((a, b) => a.length - b.length)[0];
}

/** Where each button leads with these launch parameters, and on which channels: a line for each place. */
export async function pagesWith(launch: Readonly<Record<string, unknown>>, os?: 'iOS' | 'Android'): Promise<string[]> {
  const tables = await (loaded ??= loadTables().then((made) => made.all('res') as Record<string, Rows>));
  // The functions below hold on to this very array, so it is emptied by its length and never
  // replaced.
  const led: string[] = [];
  vi.stubGlobal('location', { href: 'https://game.example/' });
  // It opens beside the game, and has no hold of it.
  vi.stubGlobal('open', (address: string, ...how: string[]) => led.push(how.join() === '_blank,noopener' ? address : `${address} ${how.join()}`));
  vi.stubGlobal('parent', { postMessage: ({ id }: { id: string }) => led.push(`${id} to the page around the game`) });
  vi.stubGlobal('flashvars', launch);
  vi.stubGlobal('navigator', { clipboard: { writeText: async (text: string) => void led.push(`a copy of "${text.replaceAll('\n', ' · ')}"`) } });
  vi.stubGlobal('nativeRuntime', os && { os });
  vi.spyOn(NativeBridge, 'call').mockImplementation((method) => void led.push(`the shell's ${method}`));
  vi.stubGlobal('flashpay', () => led.push('flashpay()'));
  vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockImplementation((fun) => void led.push(`the window ${functionNames.get(fun)}`) as never);
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockReturnValue(true);
  const tips = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockReturnValue();
  Object.assign(Game, { gotoURL, showService });
  // Months count from 0, so this is June. A fixed time keeps offers that go by it from changing
  // with the day of the run.
  Common.timMgr.serverTime = Date.UTC(2026, 5, 1);
  const places = new Map<string, Set<number>>();
  for (const channel of all) {
    // The last three digits are `pf`, the rest is `platform`: 14012 gives 14 and 12. They stand
    // after `launch` and so override what it says of them.
    WebParam.Inst().init({ ...launch, platform: Math.floor(channel / 1000), pf: channel % 1000 });
    Game.jsons = rowsFor(channel, tables) as never;
    for (const { name, isStep, press } of await buttons()) {
      led.length = 0;
      tips.mockClear();
      // Not awaited: what a press does only later is not counted for it.
      press();
      if (isStep && !led.length) led.push(tips.mock.calls.length ? `"${tips.mock.calls.join()}"` : 'nowhere');
      for (const place of led) {
        const line = `${name} → ${place}`;
        places.set(line, (places.get(line) ?? new Set()).add(channel));
      }
    }
    // Takes away the views that `buttonsIn` added, before the next channel adds its own.
    stage.removeChildren(true);
  }
  return [...places].map(([line, on]) => `  ${line}   ${named(on)}`).sort();
}
