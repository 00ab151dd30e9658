import { vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Channel } from '#game/chat/channels';
import { itemTypes } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { MapKinds, mapQuestions } from '#game/map/MapKinds';
import { features } from '#game/module/features';
import { ModuleManager } from '#game/module/ModuleManager';
import { chatLine } from '#game/net/ChatRecords';
import { Commands } from '#game/net/Commands';
import type { ForgeModule } from '#modules/forge/ForgeModule';
import type { FriendsModule } from '#modules/friends/FriendsModule';
import type { XmCorralModule } from '#modules/xianmengcorral/XmCorralModule';
import type { XianMengModule } from '#modules/xianmeng/XianMengModule';
import { activities, collections } from '../../tools/faults/families';
import type { Days } from '#sandbox/players/PlayerFile';
import { found, join } from '#sandbox/server/groups';
import type { Player } from '#sandbox/server/Player';
import { setLevels } from '#sandbox/server/levels';
import { type EventPlay, startWithEverything } from './startEvents';
import { allScripts, grow, type Scripts, showFeatures } from './known';

/** The clock stands still meanwhile: all that ends is told with the same time left. */
const START = Date.UTC(2026, 2, 10, 5);
/** An hour before the noon at which screens are looked at, while no second begins or ends. */
const INTO_THE_DAY = 11 * 3_600_000 + 300;
const GEM_PLACE = 10202;
const SETTLED_S = 12;
const HURT = 0.66;
/** Tickets to a boss, chests of the bounty: so many that one, some and all of them are told apart. */
const FEW = [[960_000_402, 4], [980_000_710, 13]] as const;

/** He stands on a map of no kind; of others it is told. */
export const kindsOfMaps = Object.fromEntries(
  mapQuestions.map((kind) => [kind, (map = 0) => map > 0 && MapKinds.prototype[kind].call(undefined as never, map)]),
);

/** A role in mid-growth and mid-day: of all that there is he has something, and of nothing everything. The same each time, however busy the machine is. */
export async function startMidway(): Promise<EventPlay> {
  // What the server draws by lot.
  Math.random = () => 0.5;
  const standing = setInterval(() => vi.setSystemTime(START), 1);
  const play = await startWithEverything(({ cheat, host }) => {
    // Windows have the pages that other features put there.
    const all = new ModuleManager();
    all.setSources(features);
    Object.assign(Common.moduleMgr, { pagesFor: (fun: number) => all.pagesFor(fun), isKnown: (name: string) => all.isKnown(name) });
    // Features learn which maps are theirs.
    Object.assign(Logics.mapLogic, kindsOfMaps);
    // Whom nobody plays does nothing by himself.
    host.world.stop();
    for (const gift of [
      'serverday 3',
      'recharge 1200',
      'vip 4',
      'card 1 20',
      'month 1 20',
      'helper 20 2',
      'realmpellets 7',
      'battle 1500',
      'duel 1500',
      'gems 5',
      'mail 2',
    ])
      cheat(gift);
    host.world.skip(INTO_THE_DAY);
    for (const fun of new Set(Object.values(host.world.rows<{ fun?: number }>('sevendaylateron')).flatMap(({ fun }) => fun ?? []))) cheat(`event ${fun} 3000`);
    // What he does counts from the moment after they have begun.
    host.world.skip(60_000);
  });
  const all = await allScripts();
  showFeatures(all);
  await grow(({ item, num }) => play.there.bag.give(item, num), play.answered);
  wearLooks();
  // Some events tell how many he has of a thing.
  for (const { param } of activities()) if (itemTypes.row(Number(param))) play.there.bag.give(Number(param), 7);
  for (const [type, amount] of FEW) play.there.bag.give(type, amount);
  await joinOthers(play, all);
  setLevels(play.there, { realm: 8, gm: 4 });
  (all.forge.module as ForgeModule).gems.inlay(GEM_PLACE);
  Object.assign(play.there.saved.features.battlepass as object, { exp: 900 });
  // Of his letters one is empty, one comes from a friend, and the last costs something.
  const post = play.there.saved.features.email as { mails: { id: number; type: number; needEMoney: number; isHaveAttach: number }[] };
  post.mails = post.mails.filter(({ needEMoney }, i) => needEMoney || i < 2);
  post.mails[0].isHaveAttach = 0;
  post.mails.push({ ...post.mails[1], id: post.mails[1].id + 50, type: 100 });
  await play.answered();
  beginToCount(play.there);
  // His life grows with his gear: how much of it he has by now depends on what came first.
  play.there.setLife(Math.round(play.there.strength.life * HURT));
  await play.reconnect();
  await settle(play);
  (all.xianmeng.module as XianMengModule).queryAll();
  await play.answered();
  clearInterval(standing);
  return play;
}

/** What features ask for some seconds after a login has been answered, too, and what they ask on that, however many frames there were. */
async function settle({ answered }: EventPlay): Promise<void> {
  for (let second = 0; second < SETTLED_S; second++) {
    pass(1000, 50);
    await answered();
  }
}

/** He leads a guild in which something goes on, and knows people. */
async function joinOthers({ host, there, cheat, until, answered }: EventPlay, all: Scripts): Promise<void> {
  const [guild, people] = [all.xianmeng.module as XianMengModule, all.friends.module as FriendsModule];
  guild.proxy.toCreateGang('LạcHồng');
  await until(() => guild.myXianmengId);
  for (const event of ['guild 6', 'warehouse 4', 'redpacket 1', 'box 1 2', 'signs 4', 'corral 70', 'callhelp']) {
    // What comes later is told later, though the clock stands still.
    host.world.skip(1000);
    cheat(event);
  }
  const others = host.world.file.all().filter(({ id }) => id !== there.id);
  for (const { id } of others.slice(0, 3)) people.proxy.addFriendByid(id);
  // A friend has written to him, and somebody whom he does not know.
  for (const { id, name } of [others[1], others[4]])
    there.send(
      Commands.MSG_TALK,
      chatLine,
      chatLine.make({
        channel: Channel.whisper,
        message: 'Tối nay đi Thanh Vân Sơn không?',
        time: host.world.nowMs,
        senderId: id,
        senderName: name,
        receiverId: there.id,
        online: 1,
      }),
    );
  join(host.world, found(host.world, there.id), others[0].id);
  const corral = all.xianmengcorral.module as XmCorralModule;
  corral.proxy.toReplace(1, corral.beastsFor(undefined)[0].itemTypeId);
  await answered();
}

/** Of the looks that are taken off as well he wears one. */
function wearLooks(): void {
  for (const one of collections()) {
    const own = one['asks'].again && one.listed().find(({ id }) => id in one.owned);
    if (own) one.wear(own.id);
  }
}

/** What he has taken, and what is no number of things. */
const notCounted = /mask|taken|given|[Ss]igned|claim|[Pp]rize|award|worn|chosen|look|mails|map|place|season|round|floor|flags|status|capacity|(Ms|At|id|ID)$/;
/** So many he has used of what there is each day; of what grows for good. */
const [OF_A_DAY, FOR_GOOD] = [2, 4];
const usedUp = /^(bought|kills)$/;
const byNumber = Array.from({ length: 30 }, (_, number) => [number, 1]);

/** He has begun with all that is counted, with each in a set with other numbers: when two of them change places, it shows. */
function beginToCount({ saved }: Player): void {
  const begin = (counters: Record<string, unknown>, most: number): void => {
    const names = Object.keys(counters).filter((name) => !notCounted.test(name));
    const fresh = names.filter((name) => counters[name] === 0);
    // Events ask for it at a moment of their own while he grows.
    if (counters.power) counters.power = 1_000_000;
    // In a row the first place has the lowest limit.
    for (const [i, name] of fresh.entries()) counters[name] = Math.min(Array.isArray(counters) ? i + 1 : fresh.length - i, most);
    // What is counted by number begins with the first use.
    for (const name of names) if (usedUp.test(name) && JSON.stringify(counters[name]) === '{}') counters[name] = Object.fromEntries(byNumber);
    for (const name of names) if (typeof counters[name] === 'object' && counters[name]) begin(counters[name] as Record<string, unknown>, most);
  };
  const { daily, ...others } = saved.features;
  begin((daily as Days).features, OF_A_DAY);
  begin(others, FOR_GOOD);
}
