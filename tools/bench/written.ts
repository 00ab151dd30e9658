/** A canvas drawn once and for all, as the game keeps its own. */
export function copyOf(source: HTMLCanvasElement): HTMLCanvasElement {
  const copy = document.createElement('canvas');
  copy.width = source.width;
  copy.height = source.height;
  copy.style.cssText = source.style.cssText;
  if (source.width && source.height) copy.getContext('2d')!.drawImage(source, 0, 0);
  return copy;
}
