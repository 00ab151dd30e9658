/** What `ownClock` leaves on the page. */
export interface OwnClock {
  ms: number;
  heard: string[];
  /** Nobody looks at the page once it has this clock: the browser does not paint it anew 60 times a second. */
  unseen: CSSStyleSheet;
  start(): void;
  frame(): void;
}

/** Runs on the page before all else: from `start` on its time stands still until somebody moves it. */
export function ownClock(): void {
  const now = performance.now.bind(performance);
  const date = Date.now.bind(Date);
  const request = requestAnimationFrame.bind(globalThis);
  let startedAt: [now: number, date: number] | null = null;
  let wanted = new Set<FrameRequestCallback>();
  const unseen = new CSSStyleSheet();
  // All stands where it stood, and can be typed in.
  unseen.replaceSync('body { position: fixed; contain: strict; width: 0; height: 0 }');
  unseen.disabled = true;
  document.adoptedStyleSheets.push(unseen);
  const clock: OwnClock = {
    ms: 0,
    heard: [],
    unseen,
    start(): void {
      startedAt = [now(), date()];
      unseen.disabled = false;
    },
    frame(): void {
      const calls = wanted;
      wanted = new Set();
      for (const call of calls) call(performance.now());
    },
  };
  performance.now = () => (startedAt ? startedAt[0] + clock.ms : now());
  Date.now = () => (startedAt ? startedAt[1] + clock.ms : date());
  globalThis.requestAnimationFrame = (call) => {
    wanted.add(call);
    return startedAt ? 0 : request((at) => { if (!startedAt && wanted.delete(call)) call(at); });
  };
  Object.assign(globalThis, { botClock: clock });
}
