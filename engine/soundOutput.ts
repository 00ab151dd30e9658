import { device } from './device';

/** Safari lets a page be heard only through what a press has opened: the first press of the run does, long before there is a sound. */
export let soundOutput: AudioContext | undefined;

export function openAtPress(): void {
  if (!device.onSafari) return;
  for (const press of ['touchend', 'click', 'keydown']) {
    addEventListener(press, () => {
      soundOutput ??= new AudioContext();
      // A telephone call closes it too.
      if (soundOutput.state !== 'running') void soundOutput.resume();
    }, true);
  }
}
