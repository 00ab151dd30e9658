/*
 * Runs the damage meter and the designers' preview window on a few stub table rows and fake
 * timers. The meter tests put hits into Logics.dpsLogic and read the label, or the counts, that
 * come out. The window test replaces the asset loader with one that notes each request, so it can
 * tell from a click which file was asked for.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { Events } from '#engine/Events';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import type { Actor } from '#game/actors/Actor';
import { TestSource } from '#game/actors/testWorld';
import { Common } from '#game/Common';
import { DamageSource, DpsData } from '#game/fight/DpsLogic';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { testScreens } from '#game/ui/testScreens';
import { CehuaPreDialog } from './ui/CehuaPreDialog';
import { DpsView, linesOf } from './ui/DpsView';

// The stub rids lie 500 above their ids, so a request for 512 proves that the table was read,
// while one for 13 shows the fallback to the id itself.
beforeEach(() => {
  vi.useFakeTimers();
  testScreens({
    magiceffecttype: { 104001: { id: 104001, name: 'Lôi' } }, skinunreal: { 12: { id: 12, rid3d: 512 } }, monstertype: { 14: { id: 14, rid: 514 } },
    fashiontype: { 11: { id: 11, rid3d: 511 } },
  });
});
afterEach(() => void vi.useRealTimers());

// Shares are cut, not rounded: 400 of 1500 is 26.666 percent and shows as 26.66.
test('the meter tells the strongest source first, with its share of all', () => {
  const data = new DpsData(DamageSource.player);
  for (const damage of [300, 100]) data.append(DamageSource.skill, 104, damage);
  data.append(DamageSource.kerun, 0, 600);
  data.append(DamageSource.skill, 0, 500);
  expect(linesOf(data)).toBe('玩家: 4次  1500(100%)\n·Kerun: 1次  600(40%)\n·其他: 1次  500(33.33%)\n·Lôi: 2次  400(26.66%)\n');
});

// The own hits fall at 0, 4, 8.5 and 12.5 seconds. The stranger's hit at 9 seconds leaves the
// label as it was. After the fourth own hit 5100 ms pass, more than the 5000 allowed, so the last
// hit starts again at 0s with a count of 1.
test('it counts the own hits of one fight, and starts anew once five seconds were quiet', () => {
  const view = stage.addChild(new DpsView());
  const { dpsLogic } = Logics;
  const { id } = Game.player;
  const seen = [[id, 100, 4000], [id, 200, 4500], [id, 100, 500], [id + 1, 900, 3500], [id, 50, 5100], [id, 7, 0]].map(([caster, damage, quietMs]) => {
    dpsLogic.putDamange(caster, 0, damage);
    const said = view.__label.text.split('\n');
    pass(quietMs);
    return `${said[0]} ${said[2]}`;
  });
  view.destroy();
  expect(seen).toEqual([
    '时间：0s 玩家: 1次  100(100%)', '时间：4s 玩家: 2次  300(100%)', '时间：8.5s 玩家: 3次  400(100%)', '时间：8.5s 玩家: 3次  400(100%)',
    '时间：12.5s 玩家: 4次  450(100%)', '时间：0s 玩家: 1次  7(100%)',
  ]);
});

// Only a change between inside and outside clears the counts: entering gives 1, the next floor 2,
// leaving 1 again, and another map outside 2.
test('what he does in a dungeon counts for itself, through all of its floors', () => {
  const { dpsLogic } = Logics;
  const isInside = vi.spyOn(Logics.mapLogic, 'isDuplicate');
  const counts = [false, true, true, false, false].map((inside) => {
    isInside.mockReturnValue(inside);
    dpsLogic.onMapChanged({} as never);
    dpsLogic.putDamange(Game.player.id, 0, 100);
    return dpsLogic.dpsDatas[Game.player.id]!.count;
  });
  isInside.mockRestore();
  expect(counts).toEqual([1, 1, 2, 1, 2]);
});

test('designers look at any figure, thing or light beside the role; all of it goes with the window', () => {
  const asked: string[] = [];
  Game.assetLoad.loadActor = ((id: number | string, kind: number) => (asked.push(`${id}/${kind}`), new TestSource(''))) as never;
  const before = Common.scene3D.numChildren;
  const window = Common.dlgMgr.open(CehuaPreDialog);
  // The notes are emptied before each click, so an empty answer means that this click asked for no
  // file.
  const press = (button: { event(name: string): void }): string => {
    asked.length = 0;
    button.event(Events.click);
    return asked.join();
  };
  // Read afresh each time, since another kind replaces the model.
  const model = (): Actor => window['model']!;
  const kinds = [0, 1, 2, 3, 4, 5].map((kind) => {
    window.__modaltype.selectedIndex = kind;
    window.__modelID.text = String(10 + kind);
    const file = press(window.__loadModel);
    return `${window.__desc.text}: ${model().constructor.name} ${file}`;
  });
  window.__modelScaleValue.value = 3;
  window.__modelRYvalue.value = 45;
  for (const slider of [window.__modelScaleValue, window.__modelRYvalue]) slider.event(Events.change);
  const figure = [model().scale, model().rotationY];
  window.__res.text = 'res/actors/mount/999.lh';
  const things = [press(window.__resLoad), press(window.__resLoad), window.__resSelect.labels];
  Object.assign(window.__effectID, { text: 'sang' });
  const lights = [press(window.__loadeffect), press(window.__loadeffect)];
  // One model, one resource and one effect are left: each new kind took the place of the former
  // figure.
  const during = Common.scene3D.numChildren - before;
  window.close();
  expect(kinds).toEqual([
    '罗伞表rid字段: NPCNormal 10/2', '时装表id: PlayerRole 10511/1', '坐骑表id: Mount 512/7', '神翼表id: Wing 13/4', '怪物类型: NpcMonster 514/2', '神兽表id: GodAnm 15/9',
  ]);
  expect([figure, things, lights, during, Common.scene3D.numChildren - before]).toEqual([
    [3, 45],
    ['999/7', '', 'res/actors/mount/999.lh'],
    ['sang/6', ''],
    3,
    0,
  ]);
});
