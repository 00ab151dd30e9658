import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import type * as net from '#game/net/once';
import type * as costs from '#game/shop/costs';
import { itemTypes } from '#game/items/itemTables';
import { screenSamples } from '#game/ui/screenSamples';
import type { ForgeModule } from '#modules/forge/ForgeModule';
import type { FriendsModule } from '#modules/friends/FriendsModule';
import type { XianMengModule } from '#modules/xianmeng/XianMengModule';
import { activities, collections } from '../tools/faults/families';
import { found, join } from './server/groups';
import { setLevels } from './server/levels';
import { type EventPlay, startWithEverything } from './testEvents';
import { allScripts, grow, type Scripts, showFeatures } from './testKnown';
import { countsBy, meansOwnServer } from './testPlay';
import { beginToCount, isAllowed, noteOnce, PLENTY, pressEverything } from './testPresses';

/**
 * What every button of the game asks for stands in `presses.txt`, with the numbers beside it: whoever changes one sees there whether he meant it.
 * `npx vitest run sandbox/presses -u` writes the list anew.
 */

vi.mock('#game/shop/costs', async (original) => {
  const known = await original<typeof costs>();
  return {
    ...known,
    can: (refusal: costs.Refusal, tells?: boolean) => isAllowed() || known.can(refusal, tells),
    heldAmount: (kind: number) => (isAllowed() && kind !== known.JADE ? PLENTY : known.heldAmount(kind)),
    shortOf: (...asked: Parameters<typeof known.shortOf>) => (isAllowed() ? undefined : known.shortOf(...asked)),
  };
});

/** Where views stand on the main screen nobody sees here. */
vi.mock('#game/mainscreen/screenPlan', () => ({ standAs() {}, arrangeSoon() {}, arrangeScreen() {} }));

vi.mock('#game/net/once', async (original) => {
  const known = await original<typeof net>();
  return {
    ...known,
    once: (...asked: Parameters<typeof known.once>) => noteOnce(asked[0], () => known.once(...asked)),
    choose: (...asked: Parameters<typeof known.choose>) => noteOnce(asked[0], () => known.choose(...asked)),
  };
});

const samples = import.meta.glob<{ samples: typeof screenSamples }>('../modules/*/samples.ts', { eager: true });
const GEM_PLACE = 10202;
let play: EventPlay;
let told: string[];

meansOwnServer();
countsBy();

beforeAll(async () => {
  // What the server draws by lot is the same however busy the machine is.
  Math.random = () => 0.5;
  play = await startWithEverything(({ cheat, host }) => {
    // Whom nobody plays does nothing by himself, however slow the machine is.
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
    for (const fun of new Set(Object.values(host.world.rows<{ fun?: number }>('sevendaylateron')).flatMap(({ fun }) => fun ?? []))) cheat(`event ${fun} 3000`);
  });
  const all = await allScripts();
  showFeatures(all);
  await grow(({ item, num }) => play.there.bag.give(item, num), play.answered);
  wearLooks();
  // Some events tell how many he has of a thing.
  for (const { param } of activities()) if (itemTypes.row(Number(param))) play.there.bag.give(Number(param), 7);
  await joinOthers(play, all);
  setLevels(play.there, { realm: 8, gm: 4 });
  (all.forge.module as ForgeModule).gems.inlay(GEM_PLACE);
  Object.assign(play.there.saved.features.battlepass as object, { exp: 900 });
  // Of his letters one is empty, and the last costs something.
  const post = play.there.saved.features.email as { mails: { needEMoney: number; isHaveAttach: number }[] };
  post.mails = post.mails.filter(({ needEMoney }, i) => needEMoney || i < 2);
  post.mails[0].isHaveAttach = 0;
  await play.answered();
  beginToCount(play.there);
  await play.reconnect();
  (all.xianmeng.module as XianMengModule).queryAll();
  await play.answered();
  told = await pressEverything(Object.assign({}, screenSamples, ...Object.values(samples).map((file) => file.samples)), (id) =>
    Boolean(play.host.world.file.withId(id)),
  );
});
afterAll(() => play.stop());

test('each press asks for what stands beside it', async () => {
  await expect(`${told.join('\n')}\n`).toMatchFileSnapshot('presses.txt');
});

/** He leads a guild in which something goes on, and knows people. */
async function joinOthers({ host, there, cheat, until, answered }: EventPlay, all: Scripts): Promise<void> {
  const [guild, people] = [all.xianmeng.module as XianMengModule, all.friends.module as FriendsModule];
  guild.proxy.toCreateGang('LạcHồng');
  await until(() => guild.myXianmengId);
  for (const event of ['guild 6', 'warehouse 4', 'redpacket 1', 'box 1 2', 'signs 4', 'corral 70', 'callhelp']) cheat(event);
  const others = host.world.file.all().filter(({ id }) => id !== there.id);
  for (const { id } of others.slice(0, 3)) people.proxy.addFriendByid(id);
  join(host.world, found(host.world, there.id), others[0].id);
  await answered();
}

/** Of the looks that are taken off as well he wears one. */
function wearLooks(): void {
  for (const one of collections()) {
    const own = one['asks'].again && one.listed().find(({ id }) => id in one.owned);
    if (own) one.wear(own.id);
  }
}
