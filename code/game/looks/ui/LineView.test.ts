import { expect, test } from 'vitest';
import { fixedRows } from '#game/data/table';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { Collected } from '../Collected';
import { LineView } from './LineView';

test('what can be had for nothing has its button; what only comes by other ways has none', () => {
  testScreens();
  const view = new LineView();
  const rows = fixedRows([{ id: 1, name: 'Free' }, { id: 2, name: 'A gift' }]);
  view.data = { name: '', collected: new Collected({ rows, steps: fixedRows([{ id: 100 }, { id: 200 }]), isFree: (id) => id === 1 }, { raise() {} }) };
  const shown = [1, 2].map((id) => {
    Object.assign(view.data, { first: () => id });
    Game.uiSprite.addChild(view);
    const seen = [view.__upstarbtn.visible, view.__desc.visible];
    view.removeSelf();
    return seen;
  });
  expect(shown).toEqual([[true, false], [false, true]]);
});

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
  const before = [hasButton(false), hasButton(true)];
  collected.put(1, { star: 0 });
  expect([...before, hasButton(false)]).toEqual([false, true, true]);
});
