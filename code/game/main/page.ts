import { NativeBridge } from '#engine/NativeBridge';

interface HostPage {
  forceReload?: () => void;
  feedbackApp?: () => void;
}

const page = globalThis as HostPage;

/** A line for developers. */
export function trace(...values: unknown[]): void {
  console.log(...values);
}

/** Opens an address beside the game. Only web addresses: some come from tables and launch parameters. */
export function gotoURL(address: string): void {
  if (!address) return;
  let url: URL;
  try {
    url = new URL(address, globalThis.location?.href);
  } catch {
    console.warn('no address to open:', address);
    return;
  }
  if (!/^https?:$/.test(url.protocol)) console.warn('no web address:', address);
  else globalThis.open?.(url.href, '_blank', 'noopener');
}

/** Loads the game anew; the host page may have its own way. */
export function forceReload(): void {
  if (page.forceReload) page.forceReload();
  else globalThis.location?.reload();
}

/** Asks the player to rate the app, where there is one. */
export function feedbackApp(): void {
  if (NativeBridge.os) NativeBridge.call('feedbackApp');
  else page.feedbackApp?.();
}
