/*
 * Checks what a line's page shows for the look that is chosen: buttons, costs, power, lit skills
 * and the turning figure. Every test calls `testScreens` first, handing it the table rows that it
 * looks up, if any. Those about the page give a view its `data`, add it to `Game.uiSprite` so that
 * it draws, and then read the layout's fields. Two tests need no page and call `showSkill` on a
 * bare cell. In the fixtures a step's id is 100 times its row's id, so 200 is the first step of
 * row 2.
 */
import { expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { frames } from '#engine/frames';
import { PropertyEnum } from '#game/data/PropertyEnum';
import { fixedRows } from '#game/data/table';
import { Game } from '#game/Game';
import { type SkillCellData, SkillIconRender } from '#game/ui/SkillIconRender';
import { testScreens } from '#game/ui/testScreens';
import { Collected } from '../Collected';
import { Showcase } from '../Showcase';
import { TheirCollected } from '../TheirCollected';
import { LineView } from './LineView';
import { showSkill } from './showSkill';

// Only row 1 is free, and neither step names a price. The button and the text take turns: where
// one is visible the other has to be hidden.
test('what can be had for nothing has its button; what only comes by other ways has none', () => {
  testScreens();
  const view = new LineView();
  const rows = fixedRows([{ id: 1, name: 'Free' }, { id: 2, name: 'A gift' }]);
  view.data = { name: '', collected: new Collected({ rows, steps: fixedRows([{ id: 100 }, { id: 200 }]), isFree: (id) => id === 1 }, { raise() {} }) };
  const shown = [1, 2].map((id) => {
    // One view serves both rows. The list's `first` decides what is chosen when the view is shown,
    // so it has to be replaced before the view is added again.
    view.data.list = { first: () => id };
    Game.uiSprite.addChild(view);
    const seen = [view.__upstarbtn.visible, view.__desc.visible];
    view.removeSelf();
    return seen;
  });
  expect(shown).toEqual([[true, false], [false, true]]);
});

test('all that the next star costs is shown, each with a cell', () => {
  testScreens({ itemtype: { 7: { id: 7, name: 'Shard' }, 8: { id: 8, name: 'Essence' } } });
  const view = new LineView();
  const price = { needitem1: 7, neednum1: 3 };
  view.data = {
    name: '',
    collected: new Collected(
      {
        rows: fixedRows([
          { id: 1, name: 'Plain' },
          { id: 2, name: 'Dear' },
        ]),
        steps: fixedRows([
          { id: 100, ...price },
          { id: 200, ...price, needitem2: 8, neednum2: 1 },
        ]),
      },
      { raise() {} },
    ),
  };
  // The dear look goes first on purpose: the same view then shows the plain one, so a second cell
  // left over from the look before would be noticed. For a hidden cell `&&` yields false instead
  // of its text.
  const shown = [2, 1].map((id) => {
    view.data.list = { first: () => id };
    Game.uiSprite.addChild(view);
    const seen = [view.__upstardesc.text, view.__upstar2.visible && view.__upstardesc2.text];
    view.removeSelf();
    return seen;
  });
  expect(shown).toEqual([[expect.stringContaining('Shard'), expect.stringContaining('Essence')], [expect.stringContaining('Shard'), false]]);
});

// The collection is given a `wear`, so a missing button comes from the look not being owned. An
// entry with star 0 already counts as owned.
test('what is not owned yet has no button to wear it, unless a press there tells what is missing', () => {
  testScreens();
  const collected = new Collected({ rows: fixedRows([{ id: 1, name: 'Robe' }]), steps: fixedRows([{ id: 100 }]) }, { raise() {}, wear() {} });
  const view = new LineView();
  const hasButton = (tellsWear: boolean): boolean => {
    view.data = { name: '', collected, tellsWear };
    Game.uiSprite.addChild(view);
    const seen = view.__ural.visible;
    view.removeSelf();
    return seen;
  };
  // Both of these have to be read before `put`, since the same collection is owned from then on.
  const before = [hasButton(false), hasButton(true)];
  collected.put(1, { star: 0 });
  expect([...before, hasButton(false)]).toEqual([false, true, true]);
});

test('its power is that of all it adds, also on the page of another player', () => {
  testScreens();
  const form = {
    rows: fixedRows([{ id: 1 }]),
    steps: fixedRows([{ id: 100 }]),
    // This adds fighting power and nothing else, so the number shown has to be exactly 70
    // whichever collection asks for it.
    adds: (add: (type: number, value: number) => void) => add(PropertyEnum.PROPERTY_FIGHTPOWER_ONLY, 70),
  };
  const own = new Collected(form, { raise() {} });
  own.put(1, { star: 0 });
  const shown = [own, new TheirCollected(form, () => ({ star: 0 }))].map((collected) => {
    const view = Object.assign(new LineView(), { data: { name: '', collected } });
    Game.uiSprite.addChild(view);
    view.removeSelf();
    return view.__fightnum.value;
  });
  expect(shown).toEqual(['70', '70']);
});

// The row's `skillborder` asks for the frame, and what the caller passes in `more` wins over it:
// skill 5002001 has a frame by itself and loses it with `isShowFrame: false`.
test('a great skill stands in a frame, unless its page marks others by it', () => {
  testScreens({ magiceffecttype: { 5001001: { id: 5001001, name: 'a' }, 5002001: { id: 5002001, name: 'b', skillborder: 1 } } });
  const isFramed = (id: number, more = {}): unknown => {
    const cell = new SkillIconRender();
    showSkill(cell, id, true, more);
    return (cell.dataSource!.data as SkillCellData).isShowFrame;
  };
  expect([isFramed(5001001), isFramed(5002001), isFramed(5002001, { isShowFrame: false })]).toEqual([false, true, false]);
});

// A skill's id is 1000 times its kind plus its level, so 5001002 is kind 5001 on level 2, and the
// cell has to say so without being told a level.
test('the tip of a skill tells what its own level does', () => {
  testScreens({ magiceffecttype: { 5001002: { id: 5001002, name: 'a' } } });
  const cell = new SkillIconRender();
  showSkill(cell, 5001002, true);
  expect(cell.dataSource!.data).toMatchObject({ skillLev: 2 });
});

// Look 2 begins with a stronger skill than look 1, 5 against 1. Turning to it must light nothing;
// its growth from 5 to 6 while it stays chosen must light it once.
test('a skill lights up when it has grown, not when one with stronger skills is looked at', () => {
  testScreens({ magiceffecttype: { 5001001: { id: 5001001, name: 'a' } } });
  const grown: Record<number, number> = { 1: 1, 2: 5 };
  const collected = new Collected(
    {
      rows: fixedRows([
        { id: 1, name: 'Crane' },
        { id: 2, name: 'Fox' },
      ]),
      steps: fixedRows([{ id: 100 }, { id: 200 }]),
    },
    { raise() {} },
  );
  const line = { name: '', collected, first: () => 1, skillsOf: (id: number) => [{ id: 5001001, isActive: true, grown: grown[id] }] };
  const lit: number[] = [];
  const draws = vi.spyOn(SkillIconRender.prototype, 'refresh').mockImplementation(function (this: SkillIconRender) {
    if ((this.dataSource!.data as SkillCellData).playEffect) lit.push(view['chosen']);
  });
  // The empty object takes the place of a scene. Without one the page never lights a skill, and
  // the test could not tell growth from looking.
  const view = Object.assign(new LineView({} as never), { data: line });
  Game.uiSprite.addChild(view);
  frames.step(50);
  view['choose'](2);
  frames.step(50);
  // A copy, because `lit` goes on filling after this point.
  const looked = [...lit];
  // `skillsOf` reads this record anew on each call, so changing the number and redrawing is all
  // that growth takes here.
  grown[2] = 6;
  view['redraw']();
  frames.step(50);
  view.destroy();
  draws.mockRestore();
  expect([looked, lit]).toEqual([[], [2]]);
});

test('its button says what the next press shows: the look ridden, or by itself', () => {
  testScreens();
  const collected = new Collected({ rows: fixedRows([{ id: 1, name: 'Crane' }]), steps: fixedRows([{ id: 100 }]) }, { raise() {}, wear() {} });
  const data = { name: '', collected, figureOf: (id: number) => ({ code: 2, id }), ridden: { of: (id: number) => ({ code: 2, id, mount: id }) } };
  const view = Game.uiSprite.addChild(Object.assign(new LineView(), { data }));
  // The label is read before each click, so the three readings are of the page as opened, after
  // one press and after two.
  const labels = [0, 1, 2].map(() => {
    const { label } = view.__goact;
    view.__goact.event('click');
    return label;
  });
  view.destroy();
  expect(labels).toEqual(['Cưỡi thử', 'Xem riêng', 'Cưỡi thử']);
});

// One frame with the button held gives one turn. The frame after the end must add none, so a count
// of one proves both that it turned and that it stopped. Closing the page sends no mouse event,
// and has to stop the turning all the same.
test.each([Events.mouseUp, Events.mouseOut, 'closing'])('the figure turns while its button is held, until %s', (end) => {
  testScreens();
  const collected = new Collected({ rows: fixedRows([{ id: 1 }]) }, { raise() {} });
  const view = Game.uiSprite.addChild(Object.assign(new LineView(), { data: { name: '', collected } }));
  const turn = vi.spyOn(Showcase.prototype, 'turn');
  view.__liftbtn.event(Events.mouseDown);
  frames.step(16);
  if (end === 'closing') view.removeSelf();
  else view.__liftbtn.event(end);
  frames.step(16);
  expect(turn).toHaveBeenCalledTimes(1);
  turn.mockRestore();
  view.destroy();
});
