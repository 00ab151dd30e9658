import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { assign } from '#engine/assign';
import { Button } from '#engine/Button';
import { Clip } from '#engine/Clip';
import { Image } from '#engine/Image';
import { ProgressBar } from '#engine/ProgressBar';
import type { Sprite } from '#engine/Sprite';
import type { View } from '#engine/View';
import { Common } from '#game/Common';
import type { GearOpening } from '#game/items/GearModule';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { BtnInfoView } from '#game/mainscreen/BtnInfoView';
import { InfoView } from '#game/mainscreen/InfoView';
import { MainStatusView } from '#game/mainscreen/MainStatusView';
import { MobileMainView } from '#game/mainscreen/mobile/MobileMainView';
import { PackageTipsView } from '#game/mainscreen/PackageTipsView';
import { type HubPage, isShown } from '#game/module/hub';
import { Commands } from '#game/net/Commands';
import { HEADER_LENGTH } from '#game/net/protocol';
import type { XByteArray } from '#game/net/XByteArray';
import { DialogBase } from '#game/ui/DialogBase';
import { HubPages } from '#game/ui/HubPages';
import { linesOf } from '#modules/rank/lines';
import { type EventPlay, startWithEverything } from '../play/startEvents';
import { skins } from '../../layouts/skins';
import { openFeatures } from '../../tools/faults/families';
import { press } from '../../tools/faults/reading';
import { requestsOf } from '../../tools/faults/requestsOf';
import { allScripts, grow, showFeatures, useDay } from '../play/known';
import { countsBy, meansOwnServer } from '../play/startPlay';
import { canPress, isTab, look, put, quietly, samples, type Screen, textOf, useScreens } from '../play/views';

/*
 * Two windows about the same say the same: whatever changes while one stands open, it says what a new one would say, and whoever looks at another
 * player's gear reads what that one reads himself, and nothing of his own.
 */

/** Clocks go on, each from its own beginning. */
const clocks = /\d+ ?(s|giây|phút|giờ)( |$)|\d:\d\d|\(\d+\)$/;
/** So many new ones stand beside the old ones at a time. */
const AT_ONCE = 40;
/** Views draw what has changed a moment later. */
const QUIET_MS = 300;
/** More than anything can be done on one day. */
const MOST = 99;

let play: EventPlay;
let byName: Map<Screen, string>;
let screens: (readonly [name: string, Screen])[];
let standing: Map<string, View>;
/** What they show first they have chosen for the player, were told of once, or wait for. */
const ownWays =
  /\.(HintDialog|FastUseView|YuanShenDragonView|DisplaceView|ForgeBlessView|SevenDayGiftTargetView|SevenDayGiftTaskView|ProfileTittleView|VipResultDialog|RankProfilePropertyView|ShanhaiRankView|XianmengResultView)$/;

/** What stands on the main screen all the time. */
const always = { InfoView, BtnInfoView, MainStatusView, MobileMainView, PackageTipsView };
/** The game tells it to the one that it has made; a page of realm gear keeps its dot for a while. */
const toldThere = /^realmequip\.RealmEquipView pages|^main\.MainStatusView upBtn:/;

async function settled(): Promise<void> {
  await play.answered();
  const quietAt = performance.now() + QUIET_MS;
  await play.until(() => performance.now() > quietAt);
}

async function open(some: typeof screens): Promise<Map<string, View>> {
  const views = new Map<string, View>();
  for (const [name, Screen] of some) quietly(() => void views.set(name, put(new Screen(), samples[name.split('.')[1]])));
  await settled();
  return views;
}

/** In words, by a dot, by how full it is; a button also by whether it is there, and can be pressed. */
function stateOf(node: Sprite): string | undefined {
  // Some fill with the time.
  if (node instanceof ProgressBar) return `${Math.round(4 * node.value)}/4`;
  if (node instanceof Clip) return `#${node.index}`;
  if (node instanceof Image) return node.skin === skins.dot.path ? '•' : undefined;
  const text = textOf(node);
  return node instanceof Button ? `${text ?? '▸'}${node.looksGray ? ' (gray)' : ''}` : text;
}

/** What it says, by the places where that stands. */
function textsOf(view: View): Map<string, string> {
  const found = new Map<string, string>();
  const times = new Map<string, number>();
  for (const { path, node } of look(view, byName)) {
    const text = stateOf(node);
    if (!text || clocks.test(text)) continue;
    const time = (times.get(path) ?? 0) + 1;
    times.set(path, time);
    found.set(time > 1 ? `${path} ${time}` : path, text);
  }
  return found;
}

/** How the old ones differ from new ones; most of them can be compared. */
async function differences(): Promise<[string[], areMany: boolean]> {
  const found: string[] = [];
  let compared = 0;
  const left = screens.filter(([name]) => standing.get(name)?.onStage);
  for (let at = 0; at < left.length; at += AT_ONCE) {
    const fresh = await open(left.slice(at, at + AT_ONCE));
    for (const [name, view] of fresh) {
      if (!view.onStage || !standing.get(name)!.onStage) continue;
      compared += 1;
      const [old, now] = [textsOf(standing.get(name)!), textsOf(view)];
      for (const path of new Set([...old.keys(), ...now.keys()]))
        if (old.get(path) !== now.get(path)) found.push(`${name} ${path}: ${old.get(path)}, now ${now.get(path)}`);
    }
    for (const view of fresh.values()) quietly(() => view.destroy());
  }
  return [found.filter((line) => !toldThere.test(line)), compared > 300];
}

meansOwnServer();
countsBy();

beforeAll(async () => {
  Math.random = () => 0.5;
  play = await startWithEverything();
  showFeatures(await allScripts());
  await grow(({ item, num }) => play.there.bag.give(item, num), play.answered);
  byName = await useScreens();
  for (const [name, Screen] of Object.entries(always)) byName.set(Screen, `main.${name}`);
  screens = [...byName].map(([Screen, name]) => [name, Screen] as const).filter(([name]) => !ownWays.test(name));
  // Else one closes another.
  Object.assign(Common.dlgMgr, { closeOthers() {} });
  standing = await open(screens);
});
afterAll(() => play.stop());

const flat = (pages: readonly HubPage[]): HubPage[] => pages.flatMap((page) => (page.pages ? flat(page.pages) : page.page ? [page] : []));
/** Told to himself alone: what shares bring him of his own values, what he can do next, and what others are not told of. */
const forHimself =
  /^(yuanshenequip|ringwraiths|wukusystem)\.\w+ values\.lab(Atk|Def|Life):|^(icesnowequip|zodiacequip)\.\w+ txtMore:|^dragonring\.\w+ (actdesc| \d+):/;

/** What he reads of a friend, page by page. */
const ofFriend: ReadonlyMap<string, string>[] = [];
let friendId = 0;
/** The little beasts have a window of their own. */
const friendPages = (): HubPage[] => [
  ...flat(linesOf(() => friendId, { name: '' })), { name: '', page: 'minikerun.MiniKerunEquipView', data: { owner: friendId } satisfies GearOpening },
];

test('whoever looks at another player reads what that one reads himself', async () => {
  const wrong: string[] = [];
  let compared = 0;
  // Somebody who has come just as far.
  const friend = play.host.world.file.create('TrúcLâm', 'TrúcLâm', 2);
  const { id, name: called, account } = friend;
  friendId = id;
  assign(friend, { ...structuredClone(play.there.saved), id, name: called, account });
  const classes = new Map(screens);
  // Nothing there is done with one's own.
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips');
  const opened = vi.spyOn(Common.dlgMgr, 'openByName').mockReturnValue(undefined as never);
  const asked = vi.spyOn((Game.server as unknown as { pending: XByteArray }).pending, 'append');
  for (const { page, data } of friendPages()) {
    const name = String(page);
    const Screen = classes.get(name)!;
    const [own, theirs] = [new Screen(), new Screen()];
    quietly(() => put(own, () => ({ data: { ...(data as GearOpening), owner: undefined } })));
    quietly(() => put(theirs, () => ({ data })));
    await settled();
    const [mine, his] = [textsOf(own), textsOf(theirs)];
    compared += his.size;
    ofFriend.push(his);
    for (const [path, text] of his) if (mine.get(path) !== text) wrong.push(`${name} ${path}: ${text}, himself ${mine.get(path)}`);
    for (const { path, node } of look(theirs, byName).filter((seen) => !seen.isHidden && canPress(seen) && !isTab(seen))) {
      for (const spy of [told, asked, opened]) spy.mockClear();
      quietly(() => press(node));
      const commands = asked.mock.calls.map(([bytes]) => bytes[HEADER_LENGTH - 2] | (bytes[HEADER_LENGTH - 1] << 8));
      for (const what of [
        ...commands.filter((command) => command !== Commands.MSG_QUERYOTHER),
        ...told.mock.calls.map(([text]) => text),
        ...opened.mock.calls.map(([, screen]) => screen),
      ])
        wrong.push(`${name} ${path} is pressed: ${what}`);
    }
    own.destroy();
    theirs.destroy();
  }
  expect([wrong.filter((line) => !forHimself.test(line)), compared > 300]).toEqual([[], true]);
});

test.each<[string, () => unknown]>([
  ['all grows', () => grow(({ item, num }) => play.there.bag.give(item, num), play.answered)],
  ['he does whatever he can', async () => {
    for (const [, script] of openFeatures()) {
      for (const [, ask] of requestsOf(script)) for (const value of [1, 2, 3]) quietly(() => ask(value, value, value, value));
      await play.answered();
    }
  }],
  ['money and things come', () => {
    play.host.world.pay('Mai', 500, 0);
    for (const gift of ['give 960000010 5', 'give 980000715 20', 'give 980000930 7', 'active 300']) play.cheat(gift);
  }],
  ['the line was lost, and all of the day is used', () => {
    useDay(play.there, MOST);
    return play.reconnect();
  }],
  ['a new day begins', () => play.host.world.skip(play.host.world.midnightMs - play.host.world.nowMs + 1000)],
])('%s', async (_name, change) => {
  await change();
  await settled();
  expect(await differences()).toEqual([[], true]);
});

test('what he reads of a friend has not changed while he himself has grown', async () => {
  const classes = new Map(screens);
  const wrong: string[] = [];
  for (const [i, { page, data }] of friendPages().entries()) {
    const name = String(page);
    const view = new (classes.get(name)!)();
    quietly(() => put(view, () => ({ data })));
    await settled();
    for (const [path, text] of textsOf(view)) if (ofFriend[i].get(path) !== text) wrong.push(`${name} ${path}: ${text}, before ${ofFriend[i].get(path)}`);
    view.destroy();
  }
  expect(wrong).toEqual([]);
});

test('a window that stands open turns to the page to which a way leads, as a new one begins there', async () => {
  const wrong: string[] = [];
  let turned = 0;
  const pagesOf = (view: View): HubPages | undefined => {
    const pages: unknown = Reflect.get(view, 'pages');
    return pages instanceof HubPages ? pages : undefined;
  };
  for (const [name, Screen] of screens) {
    const [standing, fresh] = [new Screen(), new Screen()];
    const hub = standing instanceof DialogBase && pagesOf(standing);
    const funs = hub ? [...new Set(flat(hub['pages']).flatMap((page) => (isShown(page) && page.fun) || []))] : [];
    for (const fun of funs.length > 1 ? [...funs, funs[0]] : []) {
      const [old, now] = [standing, fresh] as DialogBase[];
      quietly(() => {
        if (old.onStage) {
          old.data = fun;
          (old as { reOpen?(): void }).reOpen?.();
        } else put(old, () => fun);
        put(now, () => fun);
      });
      const [there, here] = [old, now].map((view) => pagesOf(view)!.shown?.constructor.name);
      if (there !== here) wrong.push(`${name} ${fun}: ${there}, a new one ${here}`);
      turned += Number(there !== undefined);
      quietly(() => now.close());
    }
    for (const view of [standing, fresh]) quietly(() => view.destroy());
  }
  await settled();
  expect([wrong, turned > 40]).toEqual([[], true]);
});
