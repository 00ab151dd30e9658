import type { UnzippedFile } from './unzipPackage';

/** Time between two ticks of the hidden page. */
export const TICK_MS = 20;

/** What the page tells its worker. `task` comes back when the package is done with. */
export type ToWorker =
  | { type: 'timerStart' | 'timerStop' }
  | { type: 'analysisZip'; task: number; content: ArrayBuffer | Uint8Array; filetype: string; param: unknown; useCompressTexture: boolean };

/** What the worker answers: a tick, a file, or that a package is done with, with the reason when it could not be opened. */
export type FromWorker = 'timerStart' | UnzippedFile | { type: 'done'; task: number; reason?: string };
