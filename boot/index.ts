import type { HostPage, ScriptPaths } from '#core/page';
import { NativeBridge } from '#engine/NativeBridge';

/** The scripts of this build; the sources have none. */
declare const BUILT_SCRIPTS: Partial<ScriptPaths> | undefined;

const page = globalThis as HostPage;
const SHELL_ANSWER_MS = 15_000;
const SLOW_SCRIPT_MS = 15_000;
const NOT_LOADED = 'Không tải được trò chơi. Hãy kiểm tra kết nối mạng.';
/** Only another page leads on: whatever still arrives on this one, the way there stays. */
let isOver = false;

start();

function start(): void {
  keepZoom();
  // The script that brings the launch parameters has not come, and the page says so.
  if (!page.flashvars && !NativeBridge.os && document.getElementById('boot')?.className === 'failed') return;
  page.screenOrientation = 'sensor_landscape';
  // A page that hands over launch parameters is a publisher's, wherever it is served from.
  page.debug = !page.flashvars && (location.protocol === 'file:' || location.host.includes('127.0.0'));
  page.debugWeb = location.host.includes('192.168.0');
  page.loadLib = loadLib;
  page.hiddenLoadGif ??= () => {
    if (!isOver) document.getElementById('boot')?.remove();
  };
  page.startFault = offerRetry;
  page.forceReload ??= () => location.reload();
  takeOfferBack();

  const min = page.debug ? '' : '.min';
  const paths: ScriptPaths = {
    coreJs: `js/core${min}.js`,
    landerJs: `js/lander${min}.js`,
    Bundle: `js/G${min}.js`,
    Workertimer: 'libs/workertimer.js',
  };
  if (typeof BUILT_SCRIPTS !== 'undefined') take(paths, BUILT_SCRIPTS);
  take(paths, page.gameversion);

  const os = NativeBridge.os;
  if (!os) return loadChain(paths);
  page.isAndroidNative = os === 'Android';
  page.isIOSNative = os === 'iOS';
  askShell(paths);
}

/** The native shell knows the launch parameters, and may know newer scripts. */
function askShell(paths: ScriptPaths): void {
  let answered = false;
  const late = setTimeout(() => {
    answered = true;
    offerRetry('Ứng dụng không phản hồi.');
  }, SHELL_ANSWER_MS);
  const asked = NativeBridge.ask('getGameInfo', (text) => {
    if (answered) return;
    answered = true;
    clearTimeout(late);
    try {
      const info: unknown = JSON.parse(text);
      if (typeof info !== 'object' || info === null) throw new TypeError('not a record');
      page.flashvars = info as Record<string, unknown>;
      // Launch parameters make it a publisher's page, whoever gives them.
      page.debug = false;
      take(paths, page.flashvars as Partial<ScriptPaths>);
    } catch (error) {
      // The answer itself holds a login, and others may read what a phone writes down.
      console.error('the shell answered getGameInfo with something else than a JSON record:', error);
    }
    loadChain(paths);
  });
  if (asked) return;
  clearTimeout(late);
  loadChain(paths);
}

function take(paths: ScriptPaths, given: Partial<ScriptPaths> | undefined): void {
  for (const key of Object.keys(paths) as Array<keyof ScriptPaths>) {
    const path = given?.[key];
    if (typeof path === 'string' && path) paths[key] = path;
  }
}

function loadChain(paths: ScriptPaths): void {
  page.bundle = paths.Bundle;
  page.gameversion = { ...page.gameversion, ...paths };
  // They run one after the other, but travel together.
  for (const path of [paths.coreJs, paths.landerJs]) fetchAhead({ rel: 'modulepreload', href: addressOf(path) });
  const main = fetchAhead({ rel: 'modulepreload', href: addressOf(paths.Bundle) });
  page.mainScript = new Promise((done) => {
    main.onload = main.onerror = done;
    addEventListener('scriptsnear', done, { once: true });
  });
  // The launcher's first file, which all others wait for.
  const { version, baseUrl2 = '' } = page.flashvars ?? {};
  if (version && !NativeBridge.os) fetchAhead({ rel: 'preload', as: 'fetch', crossOrigin: '', href: `${String(baseUrl2)}version_v${String(version)}.edat` });
  loadLib(paths.coreJs, () => loadLib(paths.landerJs));
}

function fetchAhead(facts: Partial<HTMLLinkElement>): HTMLLinkElement {
  const link = Object.assign(document.createElement('link'), facts);
  document.head.append(link);
  return link;
}

/** Adds a script to the page; `callback` runs once it has run. */
function loadLib(url: string, callback?: () => void, type = 'module'): void {
  const script = document.createElement('script');
  script.async = false;
  script.type = type;
  script.src = addressOf(url);
  const slow = setTimeout(offerRetry, SLOW_SCRIPT_MS, 'Mạng chậm, trò chơi vẫn đang tải…', true);
  const failed = (reason: unknown): void => {
    clearTimeout(slow);
    console.error(`${script.src} ${String(reason)}`);
    offerRetry(NOT_LOADED);
  };
  script.onload = () => {
    clearTimeout(slow);
    takeOfferBack();
    // A module that came broken has "loaded" all the same; asked for again, it tells.
    if (type !== 'module') callback?.();
    else import(/* @vite-ignore */ script.src).then(() => callback?.(), failed);
  };
  script.onerror = () => failed('did not arrive');
  document.body.append(script);
}

function addressOf(path: string): string {
  return (page.baseurl ?? '') + path;
}

/** Browsers remember a script that failed, so trying again means opening the page again. */
function offerRetry(sentence: string, mayPass = false): void {
  if (isOver && mayPass) return;
  isOver ||= !mayPass;
  let cover = document.getElementById('boot');
  if (!cover) {
    cover = document.createElement('div');
    cover.id = 'boot';
    document.body.append(cover);
  }
  const button = document.createElement('button');
  button.textContent = 'Thử lại';
  button.onclick = () => page.forceReload?.();
  cover.className = mayPass ? 'slow' : 'failed';
  cover.replaceChildren(sentence, bar(cover), button);
}

/** What was slow has come after all. */
function takeOfferBack(): void {
  const cover = document.getElementById('boot');
  if (cover?.className !== 'slow') return;
  cover.className = '';
  cover.replaceChildren(document.createElement('i'), 'Đang tải trò chơi…', bar(cover));
  // The launcher has screens of its own.
  if ('lander' in page) cover.remove();
}

/** The page's own, which tells how much has come; developers have none. */
function bar(cover: HTMLElement): Element | string {
  return cover.querySelector('u') ?? '';
}

/** The interface has its own scale: the browser's zoom stays where it is. */
function keepZoom(): void {
  const zoomKeys = new Set([61, 107, 173, 109, 187, 189]);
  addEventListener('keydown', (event) => {
    if ((event.ctrlKey || event.metaKey) && zoomKeys.has(event.keyCode)) event.preventDefault();
  });
  for (const wheel of ['mousewheel', 'DOMMouseScroll', 'wheel']) {
    addEventListener(wheel, (event) => {
      if ((event as WheelEvent).ctrlKey || (event as WheelEvent).metaKey) event.preventDefault();
    }, { passive: false });
  }
}
