import { expect, test } from 'vitest';
import { frames } from '#engine/frames';
import type { Sprite } from '#engine/Sprite';
import { stage } from '#engine/Stage';
import { LookRender } from '#game/looks/ui/LookRender';
import { testScreens } from '#game/ui/testScreens';
import { fabaoModule } from '../FabaoModule';
import { FabaoView3 } from './FabaoView3';

test('heirlooms tell how many fragments are lit; one whose turn has not come is grey, though the server tells of it', () => {
  testScreens({ inheritedtreasurestype: Object.fromEntries([1, 2, 3].map((id) => [id, { id, name: `Bảo ${id}` }])), inheritedtreasures: {} });
  fabaoModule.onHeirlooms([63, 5, 0].map((lit, i) => ({ type: i + 1, lit, unused: 0 })));
  const page = stage.addChild(new FabaoView3());
  frames.step(16);
  const words = (page.__tree.getChildAt(0) as Sprite).children.flatMap((cell) =>
    cell instanceof LookRender ? [cell.__txt.innerHTML + cell.__note.innerHTML] : [],
  );
  expect(words).toEqual([
    expect.stringMatching(/Bảo 1.*#6bff1b.*Đã đủ/),
    expect.stringMatching(/Bảo 2.*#ff3d3d.*>2\/6</),
    "<font color='#e8dcc4'>Bảo 3</font>",
  ]);
});
