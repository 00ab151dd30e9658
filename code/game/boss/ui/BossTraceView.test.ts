/*
 * Tests the boss panel's lines and its tips against small tables made for each test. The first
 * test presses the time on a drawn line and records in `went` which way the family sends the
 * player. The next two call the tips' `fill` directly, and the last measures the panel's line of
 * tries against the buttons beside it.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import type { BossRow } from '#game/actors/actorTables';
import { Common } from '#game/Common';
import { Logics } from '#game/Logics';
import type { RunAim } from '#game/map/MapTravel';
import { testScreens } from '#game/ui/testScreens';
import { BaseFightBossLogic } from '../BaseFightBossLogic';
import { BossTips } from './BossTips';
import { BossTraceRender, BossTraceView } from './BossTraceView';

afterAll(() => { stage.removeChildren(true); });

/**
 * Only their maps tell the two apart: boss 7 returns on 500, where the player is said to stand,
 * boss 8 on 501.
 */
const [here, elsewhere] = [{ id: 7, refreshmap: 500 }, { id: 8, refreshmap: 501 }] as BossRow[];
class Family extends BaseFightBossLogic {
  constructor() { super({ fun: 1, rows: () => [here, elsewhere] }); }
  /**
   * Nobody lives, so the line shows the time instead of the button. A press on it goes on to
   * `goTo` only if the family awaits the boss or he leaves the player nothing.
   */
  override isAlive(): boolean { return false; }
  override toFight(id: number): void { went.push(`fly ${id}`); }
}
const went: string[] = [];

test('a press on the time left leads to where a fallen boss returns, but to no other map', () => {
  testScreens({ monstertype: Object.fromEntries([7, 8].map((id) => [id, { id, name: 'a', level: 1, rid: 1, posx: 3, posy: 4 }])), configboss: {}, map: {} });
  Object.assign(Common, { tipsManager: { register() {}, unregister() {} } });
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(500);
  Object.assign(Logics.mapLogic, { autoRunToMpos: (_map: number, _x: number, _y: number, { fights }: RunAim) => void went.push(`run ${fights}`) });
  Object.assign(Logics.taskLogic, { stopAutoTask() {} });
  const line = stage.addChild(new BossTraceRender());
  for (const row of [here, elsewhere]) {
    line.dataSource = { row, family: new Family() };
    line.draw();
    line.__labTime.event(Events.click);
  }
  // Both ways of going write to the same list, so one entry proves that boss 7 was run to and not
  // flown to, and that the press for boss 8 did nothing.
  expect(went).toEqual(['run 7']);
});

test('a boss keeps his name when a stronger one stands in his place', () => {
  testScreens({ monstertype: { 1: { id: 1, name: 'Sói' }, 2: { id: 2, name: 'Sói Già' } } });
  // Boss 2 now stands for boss 1. The tips look up the row's own id before the one that took its
  // place, so the name of 1 is expected.
  Logics.commonLogic.grownBosses = { 1: 2 };
  const tip = Object.assign(new BossTips(), { _content: { id: 1 } });
  tip['fill']();
  expect(tip.__txtName.text).toBe('Sói');
});

test('what a boss drops stands below what is told of him, however long that is', () => {
  testScreens({ monstertype: { 1: { id: 1, name: 'Sói' }, 2: { id: 2, name: 'Rùa Ngủ Nướng', isLord: 1 } } });
  const [short, long] = [1, 2].map((id) => {
    // Brackets reach the protected `fill`, so the tips need not be shown first.
    const tip = Object.assign(new BossTips(), { _content: { id } });
    tip['fill']();
    expect(tip.__labDrops.y).toBeGreaterThan(tip.__labKind.y + tip.__labKind.contextHeight);
    return tip;
  });
  // Below the text the height adds only fixed parts, 16 + 32 + 158, so a taller tip can come only
  // from a taller text.
  expect(long.height).toBeGreaterThan(short.height);
});

test('what the player still has for the bosses of a map can be read whole beside the buttons there', () => {
  testScreens({ map: {}, monstertype: {} });
  class Told extends BaseFightBossLogic {}
  const aside = { name: 'Sự Kiện', waits: () => false, press() {} };
  // Three forms: one button, both buttons, none. `more` is taken out of the form because the panel
  // looks for it under `tries`.
  const shown = [{ aside }, { aside, more: { waits: () => false, press() {} } }, {}].map(({ more, ...form }) => {
    const family = new Told({ fun: 1, rows: () => [], state: () => 'Long Châu: 16/4', ...form, ...(more && { tries: { left: () => 12, more } }) });
    const view = stage.addChild(Object.assign(new BossTraceView(), { family }));
    const { __btnAdd: add, __btnAside: button, __labLeft: line } = view;
    // Left and right end of each visible button. Without buttons the list is empty and `every`
    // holds by itself, so the third form really tests only whether the text fits.
    const places = [add, button].filter(({ visible }) => visible).map(({ x, width }) => [x, x + width]);
    view.removeSelf();
    return {
      isWhole: line.contextWidth <= line.width,
      isBeside: places.every(([x]) => line.x + line.width < x),
      isInside: places.every(([, end]) => end <= view.width),
    };
  });
  expect(shown).toEqual(Array(3).fill({ isWhole: true, isBeside: true, isInside: true }));
});
