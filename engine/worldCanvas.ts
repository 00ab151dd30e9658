/** How the world's canvas is drawn on. */
export const WORLD_CONTEXT = { antialias: true, alpha: true, stencil: true, powerPreference: 'high-performance' } as const;

let prepared: HTMLCanvasElement | null = null;

/** Opens the way to the graphics card while the page still waits for its files: it takes a good part of a second. */
export function prepareWorldCanvas(): void {
  prepared = document.createElement('canvas');
  prepared.getContext('webgl2', WORLD_CONTEXT);
}

/** The prepared canvas, for who asks first, or a new one. */
export function takeWorldCanvas(): HTMLCanvasElement {
  const canvas = prepared ?? document.createElement('canvas');
  prepared = null;
  return canvas;
}
