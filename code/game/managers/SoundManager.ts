import type * as Howler from 'howler';
import { LoadManager } from '#core/LoadManager';
import { device } from '#engine/device';
import { Events } from '#engine/Events';
import { soundOutput } from '#engine/soundOutput';
import { stage } from '#engine/Stage';
import { whenIdle } from '#engine/whenIdle';
import { Common } from '#game/Common';
import { maybeNum, table } from '#game/data/table';
import { Logics } from '#game/Logics';
import { mapTable } from '#game/map/mapTables';

const volumes = table('soundvolumebysound', { volume: maybeNum });

/** Effects that stay loaded; the longest unused goes first. */
const MOST_KEPT = 40;
/** A file that did not arrive is asked for again after this time. */
const LOST_MS = 60_000;

/** Sound effects and the map's music, by the player's settings and only while the window has the focus. */
export class SoundManager {
  private hasFocus = true;
  private readonly effects = new Map<string, Howler.Howl>();
  private music: { url: string; sound: Howler.Howl } | null = null;

  constructor() {
    stage.on(Events.blur, this, this.onBlur);
    stage.on(Events.focus, this, this.onFocus);
  }

  playSound(id: number | string): void {
    if (!this.hasFocus || !isAllowed() || !Logics.systemSetLogic.needFightSound) return;
    // An effect that comes late is worse than none.
    if (!player) return void fetchPlayer();
    const volume = volumeOf(id);
    if (volume <= 0) return;
    const url = Common.ldrMgr.creatSoundUrl(id);
    const known = this.effects.get(url);
    // All that was asked for on its way would be heard at once.
    if (known?.state() === 'loading') return;
    const sound = known ?? this.make(url, false);
    // Played last, it goes to the end of the queue.
    this.effects.delete(url);
    this.effects.set(url, sound);
    sound.volume(volume, sound.play());
    const [oldest] = this.effects;
    if (this.effects.size > MOST_KEPT && !oldest[1].playing()) {
      oldest[1].unload();
      this.effects.delete(oldest[0]);
    }
  }

  /** Music that plays already goes on. */
  playBackMusic(): void {
    if (!this.hasFocus || !Logics.systemSetLogic.needGameSound) return;
    if (!isAllowed()) {
      stage.once(Events.click, this, this.playBackMusic);
      return;
    }
    const id = mapTable.row(Logics.mapLogic.mapId)?.sound;
    if (!id) return;
    if (!player) {
      void fetchPlayer().then(() => { if (player) this.playBackMusic(); });
      return;
    }
    const url = Common.ldrMgr.creatSoundUrl(id, true);
    if (this.music?.url !== url) {
      this.music?.sound.unload();
      this.music = { url, sound: this.make(url, true) };
      this.music.sound.play();
    }
    this.music.sound.volume(volumeOf(id));
  }

  pauseBackMusic(): void {
    this.music?.sound.volume(0);
  }

  private make(url: string, isMusic: boolean): Howler.Howl {
    // Long music plays while it loads, except on Safari, whose audio element starts late, and on iPhones, where a page cannot make one quieter.
    const html5 = isMusic && !device.onSafari;
    const sound = new player!.Howl({ src: [LoadManager.formatURL(url)], format: ['mp3'], loop: isMusic, html5 });
    // It would stay silent for good.
    sound.on('loaderror', () => void Common.timMgr.setTimeout(this, this.forget, LOST_MS, url, sound));
    return sound;
  }

  private forget(url: string, sound: Howler.Howl): void {
    if (this.effects.get(url) === sound) this.effects.delete(url);
    sound.unload();
    if (this.music?.sound !== sound) return;
    this.music = null;
    this.playBackMusic();
  }

  private onBlur(): void {
    this.hasFocus = false;
    this.pauseBackMusic();
    for (const sound of this.effects.values()) sound.mute(true);
  }

  private onFocus(): void {
    this.hasFocus = true;
    this.playBackMusic();
    for (const sound of this.effects.values()) sound.mute(false);
  }
}

/** Browsers keep a page silent until its first click or key. */
function isAllowed(): boolean {
  return globalThis.navigator?.userActivation?.hasBeenActive ?? true;
}

/** 1 without a row, 0 for a row without a volume. */
function volumeOf(id: number | string): number {
  const row = volumes.row(id);
  return row ? (row.volume ?? 0) : 1;
}

let player: typeof Howler | null = null;
let coming: Promise<void> | null = null;

/** What plays all sounds is fetched when the first is wanted and the game has come to rest: opening it takes a while. */
function fetchPlayer(): Promise<void> {
  return (coming ??= loadPlayer().catch((error: unknown) => {
    coming = null;
    console.warn('there is no sound yet:', error);
  }));
}

async function loadPlayer(): Promise<void> {
  await new Promise<void>(whenIdle);
  player = await import('howler');
  // The music goes on silently when the window loses the focus.
  player.Howler.autoSuspend = false;
  if (!soundOutput) return;
  player.Howler.autoUnlock = false;
  player.Howler.ctx = soundOutput;
  player.Howler.masterGain = soundOutput.createGain();
  player.Howler.masterGain.connect(soundOutput.destination);
}
