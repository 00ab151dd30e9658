/*
 * Plays the skin module through `startPlay`: the tests ask through the collections or the proxy,
 * wait until the answer has come back, and compare it with the player that the play itself keeps,
 * `play.there`. They share one play and run in order, so each builds on what earlier ones bought.
 * The five stars of wing 1103 from the first test are looked for again after a login, and wing
 * 101, bought in the second, is part of the suit that is tried on later. A few tests change tables
 * or call `onAction` directly, without waiting for an answer.
 */
import { afterAll, beforeAll, expect, vi } from 'vitest';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { broughtBy, type Owned } from '#game/looks/collection';
import { Commands } from '#game/net/Commands';
import { WorldEvent } from '#game/WorldEvent';
import { test } from '#tests/play/inOrder';
import { startPlay, type TestPlay } from '#tests/play/startPlay';
import * as skin from './index';
import { isSkin, lineFacts, type SkinRow } from './lines';

const { lines, proxy } = skin.module;
let play: TestPlay;

beforeAll(async () => {
  play = await startPlay();
  play.cheat('level 60');
  play.open(skin);
});
afterAll(() => play.stop());

test('skins are paid for once, raised, and counted; legends begin with two stars', async () => {
  const { collected } = lines.hxWing;
  const refused = vi.spyOn(play.there, 'tip');
  // Asked through the proxy and not through `collected.raise`, before any skins are given, so that
  // the refusal has to come from the play's own side.
  proxy.toActiveSkin(Commands.MSG_WING, 1103);
  await play.until(() => refused.mock.calls.length);
  play.cheat('skins 60');
  await play.until(() => collected.canRaise(1103));
  const { fightPower } = Game.player.playerBaseAttribute;
  const { life } = play.there.strength;
  // The first raise already gives star 2, so four raises reach 5. Each one waits for the star of
  // the raise before it.
  for (const star of [2, 3, 4, 5]) {
    collected.raise(1103);
    await play.until(() => collected.own(1103)?.star === star);
  }
  // Nothing follows star 5. The life gained has to equal the whole total of this line, neither
  // more nor counted twice.
  expect([collected.next(1103), Game.player.playerBaseAttribute.fightPower > fightPower, play.there.strength.life - life]).toEqual([
    undefined,
    true,
    collected.total.life,
  ]);
  // Its last star brings its skills.
  expect([play.there.passive('heals'), play.there.passive('guards')]).toEqual([1, 3]);
});

test('wings of the second window cover those of the first, which show again when they are taken off', async () => {
  const put = vi.fn();
  Object.assign(Logics.storyLogic, { player: { changeWing: put } });
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockClear();
  // Skin 101 is put on before it has been raised, which accounts for the first of the two tips
  // expected below.
  lines.wing.collected.wear(101);
  lines.wing.collected.raise(101);
  await play.until(() => lines.wing.collected.own(101));
  lines.hxWing.collected.wear(1103);
  await play.until(() => lines.hxWing.collected.worn());
  // Wearing 101 beneath 1103 is kept but not shown: the second tip tells of it, and the look read
  // next is still 14_103.
  lines.wing.collected.wear(101);
  await play.until(() => lines.wing.collected.worn());
  const seen = [play.there.looks.wingType];
  // To wear what is worn already takes it off, and 101 comes to sight without being put on again.
  lines.hxWing.collected.wear(1103);
  await play.until(() => !lines.hxWing.collected.worn());
  const [above, below] = [lines.hxWing.collected.form.rows.row(1103)!.rid3d, lines.wing.collected.form.rows.row(101)!.rid3d];
  // The figure is changed twice only, for 1103 put on and for 101 uncovered; 101 put on beneath it
  // makes no call.
  expect([told.mock.calls.length, put.mock.calls, [...seen, play.there.looks.wingType]]).toEqual([2, [[above, 0], [below, 0]], [14_103, 10_101]]);
  expect(told.mock.lastCall![0]).toContain('Huyễn Hóa');
});

test('a new login takes no skin away, whatever the server tells again', () => {
  // Nothing is awaited between the login and the check, so the login itself must not empty what is
  // owned. The five stars come from the first test.
  skin.module.execute(WorldEvent.loginOk, []);
  expect(lines.hxWing.collected.own(1103)).toEqual({ star: 5 });
});

test('two weapons lend their strength to those of the first window alone', () => {
  const stars = (Game.jsons as unknown as Record<string, Record<number, object>>).godarmsunreal;
  // Rows of stars have 100 times the skin plus the star as their key, here 13_605 for star 5 of
  // skin 136.
  const lender = 136;
  const before = stars[100 * lender + 5];
  stars[100 * lender + 5] = { ...before, id: 100 * lender + 5, alladd: 10_000 };
  const lent = ([lines.godArms, lines.hxShenbin] as const).map(({ collected: { form } }) => {
    const { id } = form.rows.rows().find((row) => isSkin(row.id))!;
    // The strength of one skin is summed twice, with the lender at star 0 and at star 5; the last
    // argument tells `adds` the star of another skin.
    const [alone, helped] = [0, 5].map((star) => {
      let sum = 0;
      form.adds!((_type, value) => { sum += value; }, id, { star: 3 }, (one) => ({ star: one === lender ? star : 0 }));
      return sum;
    });
    return helped > alone;
  });
  // Put back before the check, so that a failed expectation does not leave the changed row to the
  // tests after it.
  stars[100 * lender + 5] = before;
  expect(lent).toEqual([true, false]);
});

test('of what is no skin nothing is kept, and a legend without a star stands at its first', () => {
  const tables = Game.jsons as unknown as Record<string, Record<number, object>>;
  // Skin 1 now has a row and is still not kept, so a row alone does not make a skin.
  tables.wingtype[1] = { id: 1, name: 'Plain', maxstar: 5 };
  for (const data1 of [777, 1]) {
    skin.module.onAction(Commands.MSG_WING, { act: 3, data1, data2: 1, data3: 0, data4: 0 });
    expect(lines.wing.collected.own(data1)).toBeUndefined();
  }
  // Told with star 0 in `data2`, the legend is kept with star 2, where its stars begin.
  skin.module.onAction(Commands.MSG_FASHION, { act: 3, data1: 1103, data2: 0, data3: 0, data4: 0 });
  expect(lines.hxZhanjia.collected.own(1103)).toEqual({ star: 2 });
});

test('of a suit one wears what one has, and reads what is missing; all of it brings its skill', async () => {
  const told = vi.spyOn(Logics.messageLogic, 'showSystemTips').mockClear();
  lines.fashion.collected.raise(101);
  await play.until(() => lines.fashion.collected.own(101));
  skin.module.suits.collected.wear(1);
  await play.until(() => lines.fashion.collected.worn());
  // Suit 1 has five members. Fashion 101 and wing 101 are owned and get worn, the other three are
  // named in a single tip.
  expect([told.mock.calls, lines.wing.collected.worn()]).toEqual([[['Còn thiếu: Bạch Hạc, Hàn Sương Kiếm, Nguyệt Hoa']], 101]);
  for (const line of [lines.godArms, lines.halo]) {
    line.collected.raise(101);
    await play.until(() => line.collected.own(101));
  }
  // Four of the five members bring nothing yet; the 1 comes from the legend of the first test.
  expect(play.there.passive('heals')).toBe(1);
  // The mount is written into the saved state instead of being raised, so `changed` has to be
  // called for it to count.
  play.there.saved.features.ride = { steps: { 100: { star: 0 } }, stars: { 100: { star: 0 } }, eaten: [0, 0, 0] };
  play.there.changed();
  expect(play.there.passive('heals')).toBe(1 + 5);
});

test('who cannot pay for a skin is shown where to get it; for its next star he hears nothing', () => {
  const guided = vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockReturnValue(undefined as never);
  const { collected } = lines.wing;
  // Every raise in this line now falls short of item 7. Skin 101 is owned and stays silent, the
  // other is not owned, hence one guide for two raises.
  const short = vi.spyOn(collected, 'raiseRefusal').mockReturnValue({ item: 7, num: 1 });
  const other = collected.listed().find(({ id }) => !collected.own(id))!.id;
  expect([101, other].map((id) => collected.isSilent(id))).toEqual([true, false]);
  for (const id of [101, other]) collected.raise(id);
  expect([collected.own(101) !== undefined, guided.mock.calls.length]).toEqual([true, 1]);
  // Without this the next test could not raise 101.
  short.mockRestore();
});

test('what a suit is worth follows its members', async () => {
  const { suits } = skin.module;
  const before = suits.collected.powerOf(1);
  play.cheat('skins 60');
  await play.until(() => lines.wing.collected.canRaise(101));
  lines.wing.collected.raise(101);
  await play.until(() => lines.wing.collected.own(101)?.star === 1);
  expect(suits.collected.powerOf(1)).toBeGreaterThan(before);
});

test('the further attribute of a star counts for halos alone', () => {
  const tables = Game.jsons as unknown as Record<string, Record<number, object>>;
  // The key 10_103 is star 3 of skin 101. Both tables get the same attribute, so only the line can
  // make the difference.
  for (const name of ['wingunreal', 'halounreal']) Object.assign(tables[name][10_103], { attribtype1: PropertyEnum.PROPERTY_ATK_PER, attribvalue1: 50 });
  const counts = (line: 'wing' | 'halo'): boolean =>
    broughtBy<SkinRow, Owned>(lineFacts[line].form, 101, 3).some(([type]) => type === PropertyEnum.PROPERTY_ATK_PER);
  expect([counts('wing'), counts('halo')]).toEqual([false, true]);
});

test('armour has a picture for each of its two cuts', () => {
  // Each number has two pictures, the odd one for profession 1 and the even one for 3: number 5
  // gives 09 and 10.
  const names = [[1, 1], [1, 3], [5, 1], [5, 3]].map(([number, profession]) => lineFacts.hxZhanjia.head!(number, profession));
  expect(names).toEqual(['01', '02', '09', '10'].map((number) => `huanhua/img_tx_zj_${number}.png`));
});
