import type { UnzippedFile } from './unzipPackage';

/** Time between two ticks of the hidden page. */
export const TICK_MS = 20;

/** What the page tells its worker. `task` comes back when a package could not be opened. */
export type ToWorker =
  | { type: 'timerStart' | 'timerStop' }
  | { type: 'analysisZip'; task: number; content: ArrayBuffer | Uint8Array; filetype: string; param: unknown; useCompressTexture: boolean };

/** What the worker answers: a tick, a file, or that a package failed. */
export type FromWorker = 'timerStart' | UnzippedFile | { type: 'failed'; task: number; reason: string };
