import type { book } from './book';

/** Holds what item tips say, as soon as it has come. */
export const shelf: { book?: typeof book } = {};

let coming: Promise<void> | undefined;

/** Fetches it; a fetch that failed may be tried again. */
export function fetchBook(): Promise<void> {
  return (coming ??= import('./book').then((script) => void (shelf.book = script.book), (error: unknown) => {
    coming = undefined;
    throw error;
  }));
}
