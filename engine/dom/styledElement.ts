const MOST_PATTERNS = 2000;

const patterns = new Map<string, HTMLElement>();

/**
 * A new element with this class and these styles. It is a copy of the first one alike: that is made in one call instead
 * of three, and the browser works out the styles of all copies together.
 */
export function styledElement(tag: 'div' | 'canvas', className: string, css: string): HTMLElement {
  const key = `${tag}|${className}|${css}`;
  let pattern = patterns.get(key);
  if (!pattern) {
    pattern = document.createElement(tag);
    if (className) pattern.className = className;
    if (css) pattern.setAttribute('style', css);
    // Places of things that fly about never come again.
    if (patterns.size >= MOST_PATTERNS) patterns.clear();
    patterns.set(key, pattern);
  }
  return pattern.cloneNode() as HTMLElement;
}
