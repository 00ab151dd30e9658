import { afterAll, expect, test, vi } from 'vitest';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { testScreens } from '#game/ui/testScreens';
import { ActivityIconView } from './ActivityIconView';
import { iconScale, plateWidth } from './besideThePlates';
import { IconField } from './functionTable';
import type { IconHostBase } from './IconHostBase';
import { targetFrame } from './roleSpace';
import { UniActIconView } from './UniActIconView';

vi.useFakeTimers();
afterAll(() => void vi.useRealTimers());

test.each([[1366, 768], [1024, 700], [1920, 1080]])('many activities leave the role, and those of several servers, free at %i x %i', (width, height) => {
  const ids = Array.from({ length: 20 }, (_, i) => 700 + i);
  testScreens({ distribute: Object.fromEntries(ids.map((id) => [id, { id, name: `Activity ${id}`, field: IconField.activities }])) });
  Object.assign(Game, { scaleWidth: width, scaleHeight: height });
  Object.assign(Common, { mapCamera: { viewWidth: width, viewHeight: height } });
  const host = new ActivityIconView();
  const joint = new UniActIconView(host);
  for (const id of ids) (id < 717 ? host : joint).registerCommonButton(id).isShow = true;
  pass(200);

  const scale = iconScale();
  const placesIn = ({ btns }: IconHostBase, top: number) => Object.values(btns).map(({ notify }) => ({ x: width - plateWidth() + notify.position.x * scale, y: top + notify.position.y * scale }));
  const others = placesIn(host, 8);
  const below = placesIn(joint, 232);
  const places = [...others, ...below];
  expect(new Set(places.map(({ x, y }) => `${x} ${y}`)).size).toBe(20);
  expect(Math.min(...below.map(({ y }) => y))).toBeGreaterThan(Math.max(...others.map(({ y }) => y)) + 100 * scale);
  const covers = places.filter(({ x, y }) => y + 112 * scale > height / 2 - 185 && x + 102 * scale > width / 2 - 60 && x < width / 2 + 60);
  expect(covers).toEqual([]);
  const frame = targetFrame();
  // Its corner ornaments may touch a name.
  expect(places.filter(({ x, y }) => y + 96 * scale > frame.y && y < frame.y + frame.height && Math.abs(x + 51 * scale - width / 2) < frame.width / 2)).toEqual([]);
  expect(places.filter(({ x }) => x < 0 || x + 102 * scale > width)).toEqual([]);
});
