/*
 * Plays the titles through a started game with a server: cheats give items or shoot the title
 * down, calls on the module and its proxy send wishes, and the tests wait until the answer has
 * changed the client's state. They share one player and run in order, so later ones build on
 * earlier ones: title 2 is won and worn in the first, raised in the second and shot down in the
 * third. Some tests skip the server and hand its messages to the module directly, or open dialogs
 * and read their views. Table rows that are altered in place matter to whatever runs afterwards.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { Events } from '#engine/Events';
import { title, titleStars } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import { DialogManager } from '#game/managers/DialogManager';
import { costs } from '#game/shop/costs';
import { test } from '#tests/play/inOrder';
import { TestClient } from '#tests/play/TestClient';
import { countsBy, startPlay, type TestPlay } from '#tests/play/startPlay';
import * as profiletittle from './index';
import { ProfileTittleDialog, type ProfileTittleView } from './ui/index';

countsBy('titleupstar');

const { module } = profiletittle;
const { titles } = module;
/**
 * Collects the arguments of each openByName call, so that a test can read which dialog was asked
 * for last without one being built.
 */
const opened: unknown[][] = [];
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  Object.assign(Common.dlgMgr, { openByName: (...values: unknown[]) => void opened.push(values) });
  play.cheat('level 60');
  play.open(profiletittle);
  await play.answered();
});
afterAll(() => play.stop());

/**
 * Undefined means not won; 0 is a title just won, so the two must not be taken for one another.
 */
const star = (id: number): number | undefined => titles.own(id)?.star;

test('titles are won, raised and worn, and others see the worn one', async () => {
  const lan = await TestClient.play(play.host.url, 'Lan');
  await lan.seen(play.there.id);
  titles.raise(2);
  module.proxy.toUpTitleLev(2, false);
  module.proxy.toEquipTitle(2);
  await play.answered();
  // Raising, starring and wearing a title that is neither won nor payable must all leave the state
  // as it was.
  expect([star(2), titles.worn()]).toEqual([undefined, 0]);
  play.cheat('titles 3');
  await play.until(() => module.dots.has('up', 2));
  titles.raise(2);
  await play.until(() => star(2) === 0);
  // The pair is the title worn before, 0 for none, and the one just won.
  expect(opened.at(-1)).toEqual(['profiletittle', 'ProfileTittleRemindDialog', [0, 2]]);
  titles.raise(2);
  await play.until(() => star(2) === 1);
  titles.wear(2);
  await play.until(() => titles.worn() === 2);
  expect(await lan.seen(play.there.id)).toMatchObject({ profiletittleid: 2 });
  expect([Logics.commonLogic.tittleMap[2].star, module.point]).toEqual([1, 4]);
  // A wish that comes late names another one: it stays on.
  titles.raise(3);
  await play.until(() => star(3) === 0);
  module.proxy.toUnequipTitle(3);
  await play.answered();
  expect([titles.worn(), play.there.looks.profiletittleid]).toEqual([2, 2]);
  lan.close();
});

test('what is missing may be made up for with another item', async () => {
  // Title 2 has star 1 from the test before, so the next step is star 2, whose row key is 10 * 2 +
  // 2 = 22.
  const [price] = costs(titles.next(2));
  const { replaceitem = 0 } = titleStars.row(22)!;
  expect([price.num, titles.canRaise(2)]).toEqual([3, false]);
  // Three pieces are asked and one is given, so two are missing. At two replacements for each that
  // makes 4, the number the label must show and the amount that must be gone afterwards.
  play.cheat(`give ${price.item} 1`);
  play.cheat(`give ${replaceitem} 4`);
  await play.until(() => Logics.itemLogic.itemPack.countOf(replaceitem) === 4);
  const dialogs = new DialogManager();
  // The link makes the view choose title 2, and the dialog is opened with that title's kind so
  // that it is among those listed.
  module.curLinkTittleID = 2;
  const { view } = dialogs.open(ProfileTittleDialog, title.row(2)!.type) as unknown as { view: ProfileTittleView };
  view.__check.selected = true;
  // The view writes its label anew on the change event, which is sent by hand here.
  view.__check.event(Events.change, true);
  expect(view.__labCheck.innerHTML).toContain(`#01FF00'>4</font>`);
  dialogs.closeAll();
  titles.raise(2, true);
  await play.until(() => star(2) === 2);
  expect(Logics.itemLogic.itemPack.countOf(replaceitem)).toBe(0);
});

test('a title that is shot down takes with it all that titles give, until it comes back', async () => {
  const { atk } = titles.total;
  const { strength } = play.there;
  // A bare player that only notes whether his title is down and which title is put back over his
  // head.
  const role = { titleFall: false, letFall: (_: number, isFallen: boolean) => { role.titleFall = isFallen; }, title: { addTitle: vi.fn() } };
  Object.assign(Logics.storyLogic, { player: role });
  play.cheat('titlefall 60');
  await play.until(() => module.isfall);
  // The fallen title takes the attack of all titles, not just its own: the total is 0 and the
  // player's strength is lower by exactly the former total.
  expect([titles.total.atk, role.titleFall, strength.atk - play.there.strength.atk, play.there.looks.profiletittleid]).toEqual([0, true, atk, 0]);
  // 61 000 ms is just past the 60 seconds of the fall, so the title must return by itself.
  play.there.world.skip(61_000);
  await play.until(() => !module.isfall);
  expect([titles.total.atk, role.titleFall, role.title.addTitle.mock.lastCall, play.there.looks.profiletittleid]).toEqual([atk, false, [2], 2]);
  // The server may end it early.
  module.onQueryFallStar(20_991_231_235_959);
  expect(module.isfall).toBe(true);
  // An end of 0 clears the fall at once, whatever end was told before.
  module.onQueryFallStar(0);
  expect([module.isfall, titles.total.atk]).toEqual([false, atk]);
});

test('a title that has come back while its owner was away is seen again', async () => {
  play.cheat('titlefall 60');
  const { saved, world } = play.there;
  // The saved end is put one millisecond into the past, so the fall is already over when the
  // player connects again.
  (saved.features.profiletittle as { fallUntilMs: number }).fallUntilMs = world.nowMs - 1;
  await play.reconnect();
  expect(play.there.looks.profiletittleid).toBe(2);
});

test('players see the titles of their publisher and of the server\'s age, and those without a row are left out', () => {
  const row = title.row(5)!;
  const isListed = (): boolean => module.listedOf(1).includes(5);
  const { openServerDay } = Common.timMgr;
  expect(isListed()).toBe(true);
  // Each change alone must hide the row: a foreign platform, an opening one day ahead, and no
  // kind. The row is put back before the next one is tried.
  for (const change of [{ platform: '999|888' }, { opentype: openServerDay + 1 }, { type: 0 }]) {
    const before = { ...row };
    Object.assign(row, change);
    expect(isListed()).toBe(false);
    Object.assign(row, before);
  }
  // The opening day itself counts as open; only later days hide the title.
  Object.assign(row, { opentype: openServerDay });
  expect(isListed()).toBe(true);
  const { of } = module.countOf(1);
  Object.assign(row, { notice: 0 });
  // Without notice a title that is not owned leaves the list, yet it still counts towards the
  // total of its kind.
  expect([isListed(), module.countOf(1).of]).toEqual([false, of]);
  Object.assign(row, { notice: 1 });
  module.onProfileTitleInfo([{ tittleID: 999, star: 1, equip: true }]);
  expect(titles.own(999)).toBeUndefined();
});

test('an item that wins one title here and another one elsewhere reminds of the one that he can have', async () => {
  const [elsewhere, here] = [title.row(6)!, title.row(7)!];
  const before = { ...elsewhere };
  // Both titles now ask for the same item, but title 6 belongs to a platform that is not this one,
  // so only title 7 may be named.
  Object.assign(elsewhere, { platform: '999', suiticon: here.suiticon });
  // Wait for what earlier tests left pending, or it could show a reminder that is counted here.
  await play.until(() => !module['pending'].size);
  const shown = vi.spyOn(module['activeView'], 'show').mockReturnValue();
  play.cheat(`give ${here.suiticon} 1`);
  await play.until(() => shown.mock.calls.length);
  // What is told again after a lost line is nothing new.
  await play.reconnect();
  // Once the titles are back and nothing is pending, a repeated reminder would have come, which
  // makes the count of one meaningful.
  await play.until(() => star(2) !== undefined && !module['pending'].size);
  expect(shown).toHaveBeenCalledExactlyOnceWith({ title: here.id });
  Object.assign(elsewhere, before);
});

test('a reminder that is pressed while the titles are open leads to its title', () => {
  const dialogs = new DialogManager();
  const shown = dialogs.open(ProfileTittleDialog);
  for (const id of [1, module.listedOf(2)[0]]) {
    module.curLinkTittleID = id;
    // On the second round the dialog already stands, so this goes through its reOpen and must
    // replace the view of the first kind.
    dialogs.open(ProfileTittleDialog, title.row(id)!.type);
    expect([shown['view']?.type, shown['view']?.['chosen']]).toEqual([title.row(id)!.type, id]);
  }
  dialogs.closeAll();
  // A link hands its kind over as text.
  dialogs.open(ProfileTittleDialog, '2');
  expect(shown['view']?.type).toBe(2);
  dialogs.closeAll();
});

test('a title that is told to be off after the next one is on leaves that one on', () => {
  module.onProfileTitleEquip({ tittleID: 1, star: 0, equip: true }, true);
  module.onProfileTitleEquip({ tittleID: 2, star: 0, equip: true }, true);
  // Taking off title 1 must not clear title 2, which went on in between; only taking off the worn
  // one leads to 0.
  module.onProfileTitleEquip({ tittleID: 1, star: 0, equip: false }, false);
  expect(titles.worn()).toBe(2);
  module.onProfileTitleEquip({ tittleID: 2, star: 0, equip: false }, false);
  expect(titles.worn()).toBe(0);
});

test('titles stand eight on a page, which turns no further than there are any, and shows where the next one waits', () => {
  const dialogs = new DialogManager();
  // Seven and three ids make ten entries: a page of eight and one of two. Ids repeat because only
  // the length matters.
  const rows = vi.spyOn(module, 'listedOf').mockReturnValue(title.ids().slice(0, 7).concat(title.ids().slice(0, 3)));
  const raises = vi.spyOn(titles, 'canRaise').mockReturnValue(false);
  const { view } = dialogs.open(ProfileTittleDialog, 1) as unknown as { view: ProfileTittleView };
  // The first click to the left and the second to the right run against the ends and must leave
  // the page as it is.
  const pages = [view.__btnLeft, view.__btnRight, view.__btnRight, view.__btnLeft].map((button) => {
    button.event(Events.click);
    return view.__labPage.text;
  });
  expect(pages).toEqual(['1/2', '2/2', '2/2', '1/2']);
  raises.mockRestore();
  rows.mockRestore();
  dialogs.closeAll();
});
