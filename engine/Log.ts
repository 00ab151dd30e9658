import { copyText } from './clipboard';
import { LogUI } from './LogUI';
import { stage } from './Stage';

type Level = 'log' | 'warn' | 'error' | 'info';
type Print = (...values: unknown[]) => void;

/** Sends the page's console to a panel in the game too. */
export const Log = {
  FIX_LOG: '[log] ',
  FIX_WARN: '[warn] ',
  FIX_ERROR: '[error] ',
  FIX_INFO: '[info] ',
  N: '\n',
  panel: null as LogUI | null,
  /** Gives more text for a copy. */
  addLog: null as (() => string) | null,

  /** Takes the console over, once. The panel stays hidden until `toggle`. */
  enable(): void {
    if (Log.panel) return;
    Log.panel = new LogUI(() => void Log.copyLog());
    for (const level of ['log', 'warn', 'error', 'info'] as const) {
      const print: Print = console[level].bind(console);
      console[level] = (...values: unknown[]) => write(level, values, print);
    }
  },

  /** Shows the panel. */
  toggle(): void {
    if (Log.panel) stage.addChild(Log.panel);
  },

  clear(): void {
    Log.panel?.clearTxt();
  },

  async copyLog(): Promise<string> {
    const text = `=====================游戏日志列表===================${Log.N}${Log.panel?.text ?? ''}${Log.addLog?.() ?? ''}`;
    tell((await copyText(text)) ? '日志拷贝成功' : '日志拷贝发生错误');
    return text;
  },
};

const prefixes: Record<Level, 'FIX_LOG' | 'FIX_WARN' | 'FIX_ERROR' | 'FIX_INFO'> = { log: 'FIX_LOG', warn: 'FIX_WARN', error: 'FIX_ERROR', info: 'FIX_INFO' };

function write(level: Level, values: unknown[], print: Print): void {
  if (!values.length) return;
  if (Log.panel?.parent) {
    try {
      Log.panel.appendTxt(`${Log[prefixes[level]]}${values.map(String).join(',')}${Log.N}`);
    } catch {
      Log.clear();
    }
  }
  print(...values);
}

/** The browser inside the messenger shows no alerts. */
function tell(sentence: string): void {
  if (/Tolvi/i.test(globalThis.navigator?.userAgent ?? '')) console.log(sentence);
  else globalThis.alert?.(sentence);
}
