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
