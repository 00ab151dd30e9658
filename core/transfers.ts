import type { LoadKind } from './LoadTask';

/** What fetches one file. The page's loader puts itself here; `content` is null when the file could not be had. */
export interface Transfers {
  load(url: string, kind: LoadKind, done: (content: unknown) => void, progress: (part: number) => void): void;
  /** Forgets a loaded file and stops a running load. */
  drop(url: string): void;
}

export const transfers: { current: Transfers } = {
  current: {
    load(url, kind, done) {
      void fetchFile(url, kind).catch((error: unknown) => {
        console.warn(`${url} did not arrive:`, error);
        return null;
      }).then(done);
    },
    drop() {},
  },
};

async function fetchFile(url: string, kind: LoadKind): Promise<unknown> {
  const answer = await fetch(url);
  if (!answer.ok) throw new Error(`answer ${answer.status}`);
  return kind === 'json' ? answer.json() : kind === 'text' ? answer.text() : answer.arrayBuffer();
}
