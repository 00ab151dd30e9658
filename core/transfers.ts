import { Loader } from '#engine/Loader';
import type { LoadKind } from './LoadTask';

/** What fetches one file; `content` is null when the file could not be had. */
export interface Transfers {
  load(url: string, kind: LoadKind, done: (content: unknown) => void, progress: (part: number) => void): void;
  /** Forgets a loaded file and stops a running load. */
  drop(url: string): void;
}

export const transfers: { current: Transfers } = { current: Loader };
