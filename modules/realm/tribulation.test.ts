/*
 * Two timed parts of the realm feature are tested here on a faked clock: the lightning that
 * realmModule sets off after the player enters the tribulation map, and the preview that
 * ReamlView1 lays over itself after a new realm. Time is moved on by pass, so each check falls
 * shortly before or after a deadline. The spies and the heard events show what the module did to
 * the player.
 */
import { afterAll, expect, test, vi } from 'vitest';
import { EnumAction } from '#game/actors/EnumAction';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { Common } from '#game/Common';
import { heard } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import { setLogic } from '#game/net/testClient';
import { testScreens } from '#game/ui/testScreens';
import { realmModule } from './RealmModule';
import { ReamlView1 } from './ui/ReamlView1';
import { RealmOpenview } from './ui/RealmOpenview';

vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'clearTimeout'] });
afterAll(() => { vi.useRealTimers(); });

test('two seconds after he has come to the tribulation lightning strikes; who has left by then is spared, and stands again', () => {
  testScreens();
  const playAction = vi.fn();
  setLogic('storyLogic', { player: { playAction, rotationY: 90 } });
  const strikes = vi.spyOn(Logics.playerLogic, 'showLeidian').mockReturnValue(undefined as never);
  const properties = heard(ModuleEvent.player_property_change);
  const come = (mapId: number): void => {
    setLogic('mapLogic', { mapId });
    realmModule.onMapChanged();
  };
  const outside = MapIdConst.REALMDUJIEMAP + 1;
  come(outside);
  expect([playAction.mock.calls.length, properties.length]).toEqual([0, 0]);
  come(MapIdConst.REALMDUJIEMAP);
  // 1900 ms falls just short of the two seconds and 2100 ms just past them, which pins the delay
  // from both sides.
  pass(1900);
  const early = strikes.mock.calls.length;
  pass(200);
  expect([early, strikes.mock.calls.length, Logics.storyLogic.player!.rotationY]).toEqual([0, 1, 0]);
  come(outside);
  expect([playAction.mock.lastCall, properties.length]).toEqual([[EnumAction.ACTION_STAND], 1]);
  // He comes and leaves at once, so the strike still pending must be dropped; the count stays at
  // one even after 3000 ms.
  come(MapIdConst.REALMDUJIEMAP);
  come(outside);
  pass(3000);
  expect(strikes).toHaveBeenCalledOnce();
});

test('who comes to his realm\'s page after a new one sees what the next will bring, once and for ten seconds; the guide waits that long', () => {
  testScreens({ itemtype: {} });
  const { hotSpotManager } = Common;
  hotSpotManager.pointerToSpot('moxiu_open_btn');
  realmModule.isNewRealm = true;
  // The first page uses up isNewRealm, so the second, opened without setting it again, must show
  // no preview.
  const seen = [0, 1].map(() => {
    const page = stage.addChild(new ReamlView1());
    const isThere = (): boolean => page.children.some((child) => child instanceof RealmOpenview);
    // The waits add up to 200, 9400 and 11100 ms after opening: twice within the ten seconds, once
    // beyond them.
    const lies = [0, 9000, 1500].map((ms) => {
      pass(ms + 200);
      return [isThere(), hotSpotManager.currentSpot !== null];
    });
    page.destroy();
    return lies;
  });
  hotSpotManager.pointerToSpot();
  // Each pair reads: preview there, guide pointing at something.
  const [lies, leads] = [[true, false], [false, true]];
  expect(seen).toEqual([[lies, lies, leads], [leads, leads, leads]]);
});
