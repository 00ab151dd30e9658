/** How the world's canvas is drawn on. */
export const WORLD_CONTEXT = { antialias: true, alpha: true, stencil: true, powerPreference: 'high-performance' } as const;
/** The most pixels that are drawn along one of the page. */
export const FINEST = 2;

let prepared: HTMLCanvasElement | null = null;
let isTaken = false;

/** Opens the way to the graphics card while the page still waits for its files: it takes a good part of a second. */
export function prepareWorldCanvas(): void {
  if (isTaken) return;
  prepared = document.createElement('canvas');
  // Given its size afterwards, it waits for the graphics card once more.
  const ratio = Math.min(FINEST, devicePixelRatio);
  prepared.width = Math.floor(innerWidth * ratio);
  prepared.height = Math.floor(innerHeight * ratio);
  prepared.getContext('webgl2', WORLD_CONTEXT);
}

/** The prepared canvas, for who asks first, or a new one. */
export function takeWorldCanvas(): HTMLCanvasElement {
  const canvas = prepared ?? document.createElement('canvas');
  prepared = null;
  isTaken = true;
  return canvas;
}
