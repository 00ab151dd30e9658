import { beforeEach, expect, test } from 'vitest';
import { frames } from '#engine/frames';
import type { PlayerRole } from '#game/actors/PlayerRole';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { ModuleEvent } from '#game/ModuleEvent';
import { setLogic } from '#game/net/testClient';
import { StreamerProxy } from './StreamerProxy';
import { TitleProxy } from './TitleProxy';

let shown: string[];
let inCamps: boolean;
let role: PlayerRole;

beforeEach(() => {
  testGame({
    title: {
      1: { id: 1, name: 'Một', rid: 'one' },
      2: { id: 2, name: 'Hai', rid: 'two', platform: '1001|1002' },
      3: { id: 3, name: 'Ba', rid: '7:seven,1:three,' },
    },
    effectstreamer: { 4: { id: 4, flowAlbedoTexture: 'light', masktexture: 'mask', flowSpeed: 0.5 } },
  });
  Object.assign(Game, { webParam: { platform: 1 } });
  setLogic('messageLogic', { platform: 1003 });
  inCamps = false;
  setLogic('mapLogic', { mapId: 1, isinCampWarfareMap: () => inCamps });
  shown = [];
  role = {
    isReadyOk: true, makeOvered: false, realVisible: true, titleFall: false, actor2dName: null,
    effectPlay: { playUntil: (name: string) => { shown.push(name); return () => void shown.splice(shown.indexOf(name), 1); } },
  } as unknown as PlayerRole;
});

// Title 2 is for platforms 1001 and 1002 while messageLogic says 1003, so the title before it
// stays. Title 3 lists a rid per platform, and webParam.platform 1 picks three from
// 7:seven,1:three. While titleFall is set, title 1 does not replace it, but 0 still takes it away.
test('a title shows over the head where titles are shown, and only one that this channel has', () => {
  const title = new TitleProxy(role);
  const after = (act: () => void): readonly string[] => {
    act();
    frames.step(16);
    return [...shown];
  };
  expect(after(() => title.addTitle(1))).toEqual(['one']);
  expect(after(() => title.addTitle(2))).toEqual(['one']);
  expect(after(() => title.addTitle(3))).toEqual(['three']);
  inCamps = true;
  expect(after(() => title.updateReady())).toEqual([]);
  inCamps = false;
  expect(after(() => title.updateReady())).toEqual(['three']);
  Object.assign(role, { titleFall: true });
  expect(after(() => title.addTitle(1))).toEqual(['three']);
  expect(after(() => title.addTitle(0))).toEqual([]);
});

test('the pictures of a running light come one by one, and none to a figure that has gone', () => {
  // Nothing is in the cache, so the streamer has to wait for the load events that come sends.
  Object.assign(Common, { cacheMgr: { getEffectTexture: () => null } });
  const come = (name: string): void => void Common.evtMgr.dispatch(ModuleEvent.effect_load_complete, `effect/texture/${name}.png`, name);
  const streamer = new StreamerProxy(role);
  streamer.playStreamer(4);
  come('mask');
  expect([role.flowMaskTexture, role.flowAlbedoTexture]).toEqual(['mask', undefined]);
  come('light');
  expect([role.flowSpeed, role.flowAlbedoTexture]).toEqual([0.5, 'light']);
  streamer.reset();
  streamer.playStreamer(4);
  // Destroyed while its textures are still awaited: the light that comes afterwards must change
  // nothing, and no listener may stay behind.
  streamer.destroy();
  come('light');
  expect([role.flowSpeed, role.flowAlbedoTexture, Common.evtMgr.isHeard(ModuleEvent.effect_load_complete)]).toEqual([0, null, false]);
});
