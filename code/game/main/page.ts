import { page } from '#core/page';
import { NativeBridge } from '#engine/NativeBridge';

/** A line for developers. */
export function trace(...values: unknown[]): void {
  console.log(...values);
}

/** Opens an address beside the game. It may come from a table or the server, so it never runs as script. */
export function gotoURL(address: string): void {
  if (!address) return;
  let url: URL;
  try {
    url = new URL(address, globalThis.location?.href);
  } catch {
    console.warn('no address to open:', address);
    return;
  }
  if (/^(javascript|data|vbscript):$/.test(url.protocol)) console.warn('no address to open:', address);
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

/** Asks the page around the game for its service panel. */
export function showService(): void {
  globalThis.parent?.postMessage({ id: 'showService', pay: 0 }, '*');
}

/** The game cannot be used as it is: the player gets a sentence and may try again; the reason is for developers. */
export function startFault(reason: string, sentence = 'Không tải được dữ liệu trò chơi. Hãy kiểm tra kết nối mạng.'): void {
  console.error(reason);
  if (page.startFault) page.startFault(sentence);
  else if (globalThis.confirm?.(`${sentence} Thử lại?`)) forceReload();
}
