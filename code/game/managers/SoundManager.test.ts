/*
 * Checks SoundManager against a fake howler whose sounds note their plays, loudness and mute state
 * in `made`. The fetched player lives in a module variable of SoundManager.ts, so its loss can be
 * played through just once: `beforeAll` does that and leaves the player loaded for the tests. Each
 * test then starts with an empty `made` and fake timers.
 */
import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { LoadManager } from '#core/LoadManager';
import { stage } from '#engine/Stage';
import { passAll } from '#engine/testTime';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Logics } from '#game/Logics';
import { SoundManager } from './SoundManager';

/** Sounds that were made, in their order. */
const made = vi.hoisted(() => [] as { url: string; plays: number; isLoaded: boolean; loudness: number; isMute: boolean; fail(): void }[]);
/** What plays them does not arrive at first. */
const line = vi.hoisted(() => ({ isLost: true }));

// vitest lifts this call above the imports, so what the factory uses has to come from
// `vi.hoisted`.
vi.mock('howler', () => line.isLost ? Promise.reject(new Error('lost')) : ({
  Howler: {},
  Howl: class {
    readonly url: string;
    plays = 0;
    isLoaded = false;
    loudness = 1;
    isMute = false;
    fail = (): void => {};
    constructor({ src: [url] }: { src: string[] }) {
      this.url = url;
      made.push(this);
    }
    on(_event: 'loaderror', told: () => void): void { this.fail = told; }
    state(): string { return this.isLoaded ? 'loaded' : 'loading'; }
    play(): number { return (this.plays += 1); }
    playing(): boolean { return false; }
    volume(loudness: number): void { this.loudness = loudness; }
    mute(isMute: boolean): void { this.isMute = isMute; }
    unload(): void {}
  },
}));

/** So many sounds were made with the first casts of all, whose player did not arrive, and with the next ones. */
const firstMade: number[] = [];
beforeAll(async () => {
  vi.useFakeTimers();
  begin();
  // Swallows the one warning of the lost fetch; a further one would be printed.
  vi.spyOn(console, 'warn').mockReturnValueOnce();
  const sounds = new SoundManager();
  for (const isLost of [true, false]) {
    line.isLost = isLost;
    sounds.playSound('hit');
    await passAll(5000);
    // In the lost round this cast starts the second fetch, whose import runs only after the loop
    // has set `isLost` to false. In the next round it makes the first sound.
    sounds.playSound('hit');
    firstMade.push(made.length);
  }
});

function begin(): void {
  // Emptied in place, since the mocked class pushes into this very array.
  made.length = 0;
  testGame({ map: { 1: { id: 1, sound: 'field' }, 2: { id: 2, sound: 'town' } } });
  Common.ldrMgr = LoadManager.Inst();
}

beforeEach(() => {
  vi.useFakeTimers();
  begin();
  vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(1);
  return () => void vi.useRealTimers();
});

test('where the player of sounds did not arrive, the next sound asks for it again', () => {
  expect(firstMade).toEqual([0, 1]);
});

test('casts while the sound is on its way are not heard all at once when it comes', async () => {
  const sounds = new SoundManager();
  sounds.playSound('hit');
  await passAll(5000);
  for (let cast = 0; cast < 3; cast++) sounds.playSound('hit');
  // The first cast made and played the sound; the three later ones found it still loading and
  // returned before `play`.
  expect(made.map(({ plays }) => plays)).toEqual([1]);
  made[0].isLoaded = true;
  sounds.playSound('hit');
  expect(made.map(({ plays }) => plays)).toEqual([2]);
});

test('sounds and music that a bad line has lost are heard again later', async () => {
  const sounds = new SoundManager();
  sounds.playBackMusic();
  await passAll(5000);
  sounds.playSound('hit');
  expect(made).toHaveLength(2);
  // A failure only starts the 60 s timer of `forget`. After it the music starts again by itself,
  // the effect with its next cast: music, effect, music, effect, one play each.
  for (const sound of [...made]) sound.fail();
  await passAll(61_000, 500);
  sounds.playSound('hit');
  expect(made.map(({ url, plays }) => [url, plays])).toEqual([...made.slice(0, 2), ...made.slice(0, 2)].map(({ url }) => [url, 1]));
});

test('who turns to another window hears nothing, and all again when he is back', async () => {
  const sounds = new SoundManager();
  sounds.playBackMusic();
  await passAll(5000);
  sounds.playSound('hit');
  const own = [...made];
  // Without focus the music gets volume 0 while effects are muted, so either counts as silence.
  const told = (): number[] => own.map(({ loudness, isMute }) => (isMute ? 0 : loudness));
  stage.event('blur');
  const heard = [told()];
  // His role comes to another map meanwhile.
  const map = vi.spyOn(Logics.mapLogic, 'mapId', 'get').mockReturnValue(2);
  sounds.playBackMusic();
  expect(made).toHaveLength(own.length);
  map.mockReturnValue(1);
  // The map is 1 again, so the music's url is unchanged and the same sound just gets its volume
  // back.
  stage.event('focus');
  heard.push(told());
  expect(heard).toEqual([[0, 0], [1, 1]]);
});
