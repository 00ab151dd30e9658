const agent = globalThis.navigator?.userAgent ?? '';

/** What the game runs on; fixed for the run. */
export const device = {
  onAndroid: /Android/i.test(agent),
  // Newer tablets call themselves desktops, but have no mouse of their own.
  onIOS: /iPhone|iPad|iPod/i.test(agent) || (/Macintosh/.test(agent) && (globalThis.navigator?.maxTouchPoints ?? 0) > 1),
  /** Or what is built on it: on iPhones all browsers are. */
  get onSafari(): boolean { return device.onIOS || /^((?!chrome|android).)*safari/i.test(agent); },
  get onMobile(): boolean { return device.onAndroid || device.onIOS || /Mobile/i.test(agent); },
};
