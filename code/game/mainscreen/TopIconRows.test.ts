import { afterAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { ActivityIconView } from './ActivityIconView';
import { iconScale, plateWidth } from './besideThePlates';
import { IconField } from './functionTable';

vi.useFakeTimers();
afterAll(() => void vi.useRealTimers());

test.each([[1366, 768], [1024, 700], [1920, 1080]])('many activities leave the role free at %i x %i', (width, height) => {
  const ids = Array.from({ length: 20 }, (_, i) => 700 + i);
  testScreens({ distribute: Object.fromEntries(ids.map((id) => [id, { id, name: `Activity ${id}`, field: IconField.activities }])) });
  Object.assign(Game, { scaleWidth: width, scaleHeight: height });
  Object.assign(Common, { mapCamera: { viewWidth: width, viewHeight: height } });
  const host = new ActivityIconView();
  for (const id of ids) host.registerCommonButton(id).isShow = true;
  pass(100);

  const scale = iconScale();
  const places = Object.values(host.btns).map(({ notify }) => ({ x: width - plateWidth() + notify!.position.x * scale, y: 8 + notify!.position.y * scale }));
  expect(new Set(places.map(({ x, y }) => `${x} ${y}`)).size).toBe(20);
  const covers = places.filter(({ x, y }) => y + 112 * scale > height / 2 - 185 && x + 102 * scale > width / 2 - 60 && x < width / 2 + 60);
  expect(covers).toEqual([]);
  expect(places.filter(({ x }) => x < 0 || x + 102 * scale > width)).toEqual([]);
});
