/*
 * Checks the shared game logic in `commonLogic`, with the tables, attribute names and conditions
 * that it rests on. Each test builds a small game with `testGame`, passing only the table rows it
 * needs, then sets values and looks at results or at the events collected by `heard`. Where
 * followers are concerned, the order is fixed: let pending frames run, read through `workOut`,
 * change something, and run the frames again. Several tests replace methods of the logics or
 * properties of the player, so they depend on starting from a fresh game.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { frames } from '#engine/frames';
import { Sprite } from '#engine/Sprite';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { KERUN_CLICKTYPE } from '#game/looks/beastGroups';
import { ModuleEvent } from '#game/ModuleEvent';
import { ProfileConst } from '#game/player/ProfileConst';
import { WorldEvent } from '#game/WorldEvent';
import { attributeName } from './attributeNames';
import { BaseAttribute } from './BaseAttribute';
import { conditionKinds } from './conditions';
import { workOut } from './Followed';
import { GameFunNumber } from './GameFunNumber';
import { numbers } from './numbers';
import type { BeastInfo } from './published';
import { StringTable } from './StringTable';
import { maybeNum, maybeText, num, table, text } from './table';
import { heard, testGame, wear } from './testGame';

/**
 * A function and not a constant, so that each use asks `Logics` again and gets what belongs to the
 * game that `testGame` started last.
 */
const common = () => Logics.commonLogic;
/**
 * Packs place, colour and rank into one item id: place 364, colour 5, rank 3 gives 136,405,003.
 * The item table in 'conditions' takes the same digits apart again, which works while the rank
 * stays below 1000 and the colour below 100.
 */
const piece = (position: number, colour: number, rank: number) => 100_000_000 + 100_000 * position + 1000 * colour + rank;

test('no two functions share an id, also when two hands have added one each', () => {
  const ids = Object.values(GameFunNumber);
  // `indexOf` finds the first occurrence, so the filter keeps only repetitions. A failure thus
  // prints the shared ids themselves.
  expect(ids.filter((id, i) => ids.indexOf(id) !== i)).toEqual([]);
});

test('what a table writes as an empty text or as 0 is not there, where the text may be missing; a row without its number has that of its key', () => {
  testGame({ trial: { 1: { id: 1, name: '', desc: '' }, 2: { name: 0, desc: 0 } } });
  const trials = table('trial', { id: num, name: text, desc: maybeText });
  // Row 2 has no id and takes 2 from its key. Its 0 becomes '0' in a `text` column but counts as
  // absent in a `maybeText` one.
  expect(trials.rows().map(({ id, name, desc }) => [id, name, desc ?? 'none'])).toEqual([[1, '', 'none'], [2, '0', 'none']]);
});

test('numbers written as texts are numbers, and cells without anything are not there, without a word in the console', () => {
  // Silences the console and records it as well, so that the test can demand exactly one warning
  // at the end.
  const told = vi.spyOn(console, 'warn').mockImplementation(() => {});
  testGame({ numbers: { 1: { id: 1, need: '30', speed: ' 0.25', most: '', note: null }, 2: { id: 2, need: '5*3', speed: 1 } } });
  const trials = table('numbers', { id: num, need: num, speed: maybeNum, most: maybeNum, note: maybeText });
  // Defaults in a destructuring replace undefined only, so 'none' also proves that an empty cell
  // is not handed out as null or ''.
  expect(trials.rows().map(({ need, speed, most = 'none', note = 'none' }) => [need, speed, most, note])).toEqual([
    [30, 0.25, 'none', 'none'],
    [0, 1, 'none', 'none'],
  ]);
  // The whole list of calls is compared: '5*3' is reported once and read as 0, while the empty
  // text and the null in row 1 cause no message.
  expect(told.mock.calls).toEqual([['table numbers, row 2, column need: holds "5*3" where a number is expected']]);
});

test('an attribute that the tables alone know is called as they call it', () => {
  testGame({ attribtxt: { 99: { id: 99, name: 'Phong Ấn', declaration: '', rank: 1 } } });
  // 99 is named by the table alone, and 98 by nobody, which gives an empty text and no error.
  expect([99, 98].map(attributeName)).toEqual(['Phong Ấn', '']);
});

test('a percentage bears its sign once, whatever its attribute is called', () => {
  // Takes every known attribute, since names such as 'Công %' already hold a sign that could be
  // doubled by the value's own.
  const told = Object.keys(StringTable.PROPERTY_SPECIAL).map((type) => ProfileConst.gainText([Number(type), 1250]));
  // Splitting at the sign gives one part more than there are signs, so more than two parts mean a
  // doubled sign.
  expect(told.filter((words) => words.split('%').length > 2)).toEqual([]);
});

test('the holy light is as strong as all god mounts together, and as their skills from the level on that each asks for', () => {
  testGame({
    godridingskill: { 11: { id: 11, addlev: 2, needlev: 5 }, 12: { id: 12, addlev: 40, needlev: 6 }, 21: { id: 21 }, 22: { id: 22, addlev: 1, needlev: 3 } },
  });
  common().godrideInfo = { 1: { step: 5 }, 2: { step: 3 } };
  // Steps 5 and 3, plus 2 from skill 11 and 1 from skill 22, whose demands are met exactly. Skill
  // 12 asks for step 6; its 40 would make the sum 51 if it were counted wrongly. Skill 21 has no
  // numbers and must add nothing.
  expect(common().getHolyLightLev()).toBe(5 + 2 + 3 + 1);
});

describe('values on the board', () => {
  beforeEach(() => void testGame());

  test('tell their conditions and listeners, but only when they have changed', () => {
    const told = heard(ModuleEvent.commonConditionChange);
    const realm = heard(ModuleEvent.realmchange);
    common().realmlevel = 7;
    common().realmlevel = 7;
    // The second assignment of 7 is silent, so each list holds one entry. `moxiuLev` follows the
    // realm level.
    expect([told, realm, common().moxiuLev]).toEqual([[[6]], [[7]], 7]);
    // A list changed in place and handed over again counts as new.
    const looks = common().waiGuanUpInfo;
    looks[0] = { star: 5, fightPower: 1, pelletArr: [] };
    common().waiGuanUpInfo = looks;
    // The 6 is left from the realm level, as the list goes on growing. The looks add 3, 11 and 18:
    // one value can concern several kinds of conditions.
    expect(told).toEqual([[6], [3], [11], [18]]);
  });

  test('start empty, apart for each run', () => {
    // Writes into the starting object itself and does not assign a new one. If two runs shared
    // that object, the entry would turn up after the next `testGame`.
    common().kerunInfo[1] = {} as BeastInfo;
    testGame();
    expect([common().kerunInfo, common().realmDemands, common().isExpireHelper, common().touxianInfo]).toEqual([{}, {}, true, undefined]);
  });

  test('the server\'s counters come all at once, then one by one', () => {
    const starts = heard('commondata_init');
    const changes = heard('commondata_change');
    const told = heard(ModuleEvent.commonConditionChange);
    // Texts that begin with 1 bring the full set, those with 2 a single counter. The space at the
    // end of the second and the repeated last one are there on purpose.
    for (const text of ['1-5|100 7|3', '1-5|100 8|4 ', '2-5|101', '2-5|101']) common().onQueryAllData(text);
    // The repeated 101 brings no second 'commondata_change', but conditions are told for all four
    // texts.
    expect([starts.length, changes, told]).toEqual([2, [[5]], [[10], [10], [10], [10]]]);
    // Counter 7 came only with the first full set, and the second replaced that set, so it reads 0
    // again.
    expect([5, 7, 8].map((type) => common().getDataByType(type))).toEqual([101, 0, 4]);
  });
});

describe('conditions', () => {
  // Gives a table with one entry, keyed by its id, so that several can be spread into one table or
  // one can stand as the whole table.
  const row = (id: number, type: number, param1 = 0, param2 = 0, param3 = 0, more: object = {}) => ({
    [id]: { id, type, param1, param2, param3, desc: 'Lực', ...more },
  });

  beforeEach(() => {
    // Ranks 3, 1 and 2 in colours 5, 6 and 5. Two pieces reach rank 2, which condition 2 counts.
    // For condition 3 all three count, the colour 6 piece in spite of its rank 1. Of the suit only
    // the piece for place 366 is worn exactly as listed.
    const gear = [piece(364, 5, 3), piece(365, 6, 1), piece(366, 5, 2)];
    testGame({
      itemtype: Object.fromEntries(
        gear.map((id) => [id, { id, name: '', color: Math.floor((id % 100_000) / 1000), rank: id % 1000, equipposition: Math.floor(id / 100_000) % 1000 }]),
      ),
      reelsuit: { 4: { id: 4, part: `${piece(364, 5, 2)}-${piece(365, 6, 2)}-${piece(366, 5, 2)}` } },
      conditionalunlocking: {
        ...row(1, 1, 80), ...row(2, 2, 3, 364_366, 2), ...row(3, 2, 3, 364_366, 5002), ...row(4, 11, 3, 100_000, 50_000), ...row(5, 43, 0, 4, 2),
        ...row(6, 7, 9), ...row(7, 11, 2, 500, 0), ...row(8, 27, 200_000), ...row(9, 27, 200_000, 0, 0, { isfightcon: 1 }), ...row(10, 10, 5, 60),
      },
    });
    gear.forEach(wear);
  });

  test.each([
    ['pieces of a rank', 2, 3, 2],
    ['pieces of a colour and rank, or of any higher colour', 3, 3, 3],
    ['places of a suit', 5, 2, 1],
    ['a kind that nobody counts', 6, 0, 0],
    ['no such condition', 99, 0, 0],
  ])('%s', (_what, id, target, progress) => {
    // For 99 the row itself is undefined, so both methods have to cope with a condition that does
    // not exist and answer 0.
    expect([common().getVLFinishNum(Game.jsons.conditionalunlocking[id] as never), common().getVLCompeleteNum(id)]).toEqual([target, progress]);
  });

  test('kinds that features bring count before anybody has opened these', async () => {
    // Importing the features is all that happens here: none is opened, and still the kind must
    // have its entry.
    await import('#game/module/features');
    expect(conditionKinds[numbers.competition.other]).toBeDefined();
  });

  test('what counts today is not met by what was done on other days', () => {
    Game.jsons.conditionalunlocking = row(1, 32, 5, 3);
    common().taskProInfo = { 5: { comnum: 9, todaynum: 2 } };
    const told = [false, true].map((today) => [
      common().isCompeletVL(1, today),
      common().isCompeletHH(1, today),
      common().getCompeleteDesc(1, 3, 16, false, false, today),
    ]);
    // The target is 3. The total of 9 meets it, today's 2 does not, and the text has to show the
    // same number that the decision was based on.
    expect(told).toEqual([[true, true, expect.stringContaining('(9/3)')], [false, false, expect.stringContaining('(2/3)')]]);
  });

  test('power demanded shrinks with the realm tasks, down to a least', () => {
    const finish = () => common().getVLFinishNum(Game.jsons.conditionalunlocking[4] as never);
    common().realmDemands = { 4: { share: 0.9, claimedAt: 0 } };
    expect(finish()).toBe(90_000);
    // 45% of 100,000 would be 45,000, which lies below the least of 50,000 given in `param3`, so
    // the least holds.
    common().realmDemands = { 4: { share: 0.45, claimedAt: 0 } };
    expect(finish()).toBe(50_000);
  });

  test('who compares the power of all treasures hears when something else has strengthened them', () => {
    Game.jsons.conditionalunlocking = row(1, 11, 1, 100);
    const total = new BaseAttribute(true, { joins: 'role', id: GameFunNumber.FABAO_VALDOR });
    common().fabaoAllAttr = total;
    // Lets everything that the assignment has put off run first. Otherwise a late notice from it
    // could reach the dot and the test would pass without the change below.
    frames.flush();
    const dot = { dataChanged: vi.fn() };
    // The result is not needed. What counts is that values read during the call take the dot as
    // their follower.
    workOut(dot, () => common().isCompeletVL(1));
    total.dataChanged();
    frames.flush();
    expect(dot.dataChanged).toHaveBeenCalled();
  });

  test('who counts worn pieces hears when another one is worn', () => {
    const dot = { dataChanged: vi.fn() };
    workOut(dot, () => common().isCompeletVL(2));
    // The same item id is already worn in this place, so the progress stays as it was; putting a
    // piece on has to be announced all the same.
    wear(piece(364, 5, 3));
    frames.flush();
    expect(dot.dataChanged).toHaveBeenCalled();
  });

  test('read as rich text in each form', () => {
    common().zsXiuWeiByAct = 123_456;
    // Form 3 shortens to units of 10,000: 123,456 becomes 12,3 vạn. The red is that of a condition
    // not yet met.
    expect([0, 1, 3, 4].map((form) => common().getCompeleteDesc(8, form, 18))).toEqual([
      "Lực<font style = 'font-size: 18;color:#ff0000'>(123.456/200.000)</font>",
      "<font style = 'font-size: 18;text-decoration:underline;color:#ff0000;'>Lực</font>",
      "<font style = 'fontSize: 18;color:#ff0000'>(12,3 vạn/20 vạn)</font>",
      "<font style = 'font-size: 18;color:#ff0000;'>Lực</font>",
    ]);
    // `isfightcon` moves the numbers to a line of their own.
    expect(common().getCompeleteDesc(9)).toContain('<br/>(123.456/200.000)');
    // The fifth argument shows the condition as met: progress is raised to the target and turns
    // green, although only 123,456 has been reached.
    expect(common().getCompeleteDesc(8, 0, 18, false, true)).toBe("Lực<font style = 'font-size: 18;color:#6bff1b'>(200.000/200.000)</font>");
    expect(common().getCompeleteDesc(7, 2, 18, true, true)).toBe("<font style = 'font-size:  18;text-decoration:underline;color:#ffff00;'>Lực500</font>");
    expect([common().getCompeleteDesc(7), common().getCompeleteDesc(99)]).toEqual(["Lực<font style = 'font-size: 16;color:#ff0000'>500</font>", '']);
  });
});

describe('shared questions', () => {
  beforeEach(() => void testGame());

  test('maximum life with a heart method and a status', () => {
    Object.defineProperty(Game.player, 'life', { value: 10_000 });
    common().xinFaLifePre = 500;
    Logics.statusLogic.onStatusAction({ id: 1, roleId: Game.player.id, infos: [[555, 1, 0, 0, 0, 1000]] });
    // The two gains multiply: 10,000 x 1.05 x 1.1 = 11,550. Adding 5% and 10% first would give
    // 11,500.
    expect(common().playerMaxLife).toBe(11_550);
  });

  test('who is hurt before all features have come keeps his maximum life', () => {
    // `configurable` is needed because the property is defined a second time below; without it
    // that would throw a TypeError.
    Object.defineProperty(Game.player, 'life', { value: 10_000, configurable: true });
    Logics.distributeLogic.hasLoaded = false;
    for (const life of [22_500, 16_000]) Game.player.serverlife = life;
    // Until the features have loaded, the highest life that the server has reported counts. The
    // later 16,000 is a wound and must not lower the maximum.
    expect(common().playerMaxLife).toBe(22_500);
    Logics.distributeLogic.hasLoaded = true;
    Object.defineProperty(Game.player, 'life', { value: 22_700 });
    expect(common().playerMaxLife).toBe(22_700);
  });

  test('the helper prefers the families at the end of its list, then stays with one while it can', () => {
    const { hookSet } = Logics.hookLogic;
    const next = () => common().getHelperBossID()?.index;
    hookSet.helper = [];
    common().helperBossMap = [0, 1, 2, -1, -1, -1, -1, -1, 8, 9];
    common().helperBossArr = { 0: [], 1: [11], 2: [22], 8: [88], 9: [99] };
    expect(next()).toBeUndefined();
    hookSet.helper = [1, 1, 1, 0, 0, 0, 0, 0, 1, 1];
    // Families 1, 2, 8 and 9 are all switched on and have a boss. The last two go before the
    // others, and 8 before 9.
    expect(next()).toBe(8);
    hookSet.helper[8] = hookSet.helper[9] = 0;
    // Asked twice, because the first answer is remembered and the second must not move on to
    // family 2.
    expect([next(), next()]).toEqual([1, 1]);
    common().helperBossArr = { 1: [], 2: [22] };
    expect(next()).toBe(2);
    // The present family goes on although an earlier one has a boss again.
    common().helperBossArr = { 1: [11], 2: [22] };
    // Family 2 is the present one and still has a boss, so the return of family 1 changes nothing.
    expect(next()).toBe(2);
  });

  test('groups of beasts open one after the other', () => {
    const { CANSEE, NOTCANSEE, NOTCANSEETIPS1, NOTCANSEETIPS2 } = KERUN_CLICKTYPE;
    Object.assign(Game.jsons, {
      rareanimalstype: Object.fromEntries([101, 201, 301, 401, 1101].map((id) => [id, { id, monsterid: 1 }])),
      rareanimalsunlock: { 3: { id: 3, exneedranum: 2, needrapower: 500 }, 4: { id: 4, exneedranum: 5, needrapower: 900 } },
    });
    // Active beasts count towards `exneedranum`, and the two added below are just what group 3
    // asks for.
    const beast = (id: number): BeastInfo => ({ id, isActive: true, skilllev: 5, oConfig: { debrisnum: 10, debris: 7 } });
    const groups = () => [1, 3, 4, 5, 11].map((group) => common().kerunGroupCheckCanClick(group));
    expect(groups()).toEqual([CANSEE, NOTCANSEETIPS1, NOTCANSEE, NOTCANSEE, NOTCANSEETIPS2]);
    common().kerunInfo = { 201: beast(201), 202: beast(202) };
    common().kerunPower = 499;
    // One point of power short of 500 keeps group 3 closed, although the number of beasts is
    // reached.
    expect(groups()[1]).toBe(NOTCANSEETIPS1);
    common().kerunPower = 500;
    // Opening group 3 also moves group 4 from hidden to announced. Group 5 has no type in the
    // table and stays hidden.
    expect(groups()).toEqual([CANSEE, CANSEE, NOTCANSEETIPS1, NOTCANSEE, NOTCANSEETIPS2]);
    Logics.itemLogic.checkItemCountInPackage = () => 20;
    expect(common().getRestSuipian(201)).toBe(-20);
  });

  test('a death shows how to come back, once the login is complete', () => {
    const shown = [heard(ModuleEvent.showReborn), heard(ModuleEvent.showRebornView)];
    const death = { punishtime: 3 };
    common().execute(WorldEvent.loginOk, []);
    common().fuhuo(death);
    // Without the status below, a death after the login shows neither window.
    expect(shown).toEqual([[], []]);
    Logics.statusLogic.hasStatus = (_id, type) => type === 201;
    common().fuhuo(death);
    // `execute` was called by hand above, so this checks separately that the logic has the login's
    // bit among the events it asks for.
    expect(common().interesting & WorldEvent.loginOk).toBeTruthy();
    expect(shown).toEqual([[[death]], []]);
  });

  test('of several hint bubbles the lowest type is shown', () => {
    // Hands over a bare `Sprite` class at once in place of loading a screen, so bubbles appear
    // within the same call.
    Common.moduleMgr.getScreen = ((_module: string, _name: string, done: (screen: unknown) => void) => done(Sprite)) as never;
    Game.uiSprite = new Sprite();
    vi.spyOn(Logics.mainScreenLogic, 'addViewClean').mockImplementation((view) => void Game.uiSprite.addChild(view));
    // One entry for each bubble on the stage, each with the present type: [1] means a single
    // bubble, of type 1.
    const shown = () => Game.uiSprite.children.map(() => common().hintBubble);
    const closed = heard(ModuleEvent.commonbubblestatuschange);
    common().setCommonBubbleChange(3);
    common().setCommonBubbleChange(1);
    common().setCommonBubbleChange(2);
    common().setCommonBubbleChange(3, false);
    expect([shown(), closed.length]).toEqual([[1], 0]);
    common().setCommonBubbleChange(1, false);
    // Type 2 was refused while 1 was showing and does not step in by itself. The event tells its
    // owner that there is room to ask again.
    expect([shown(), closed.length]).toEqual([[], 1]);
    // One that was clicked does not come back, nor one that counts less; others hear when there is room for them.
    common().setCommonBubbleChange(4);
    // Removing the bubble from outside stands for the player's click.
    Game.uiSprite.getChildAt(0)!.removeSelf();
    for (const type of [4, 5]) common().setCommonBubbleChange(type);
    expect(shown()).toEqual([]);
    common().setCommonBubbleChange(4, false);
    common().setCommonBubbleChange(5);
    // Only after type 4 has been withdrawn, which is the second event, can type 5 be shown.
    expect([shown(), closed.length]).toEqual([[5], 2]);
  });
});
