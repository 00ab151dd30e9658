/*
 * Checks that the light of the hunt's page rests on the last prize of a draw, by sending the drawn
 * event to a real view.
 */
import { beforeAll, expect, test } from 'vitest';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { ModuleEvent } from '#game/ModuleEvent';
import { XunBaoView } from './XunBaoView';

const prizes = [1, 2, 3].map((id) => ({ id, item: 960000010 + id }));

beforeAll(() => testScreens({ itemtype: {}, virtualitem: {}, xunbaopool: prizes }));

test('of several prizes the last one shines: there the draw has stopped', () => {
  const page = stage.addChild(new XunBaoView());
  // Sends one draw and returns where the light then stands.
  const stopsAt = (...places: number[]): string => {
    Common.evtMgr.dispatch(ModuleEvent.xunBaoDrawn, places.map((index) => ({ type: 960000011 + index, index })));
    return `${page.__light.x},${page.__light.y}`;
  };
  const [first, second, third] = [0, 1, 2].map((index) => stopsAt(index));
  // Three different spots are needed for the next comparison to prove anything.
  expect(new Set([first, second, third]).size).toBe(3);
  // The last index of 0, 2, 1 is 1, the second prize.
  expect([stopsAt(0, 2, 1), page.__light.visible]).toEqual([second, true]);
  page.destroy();
});
