const MOST_PATTERNS = 2000;

/** By tag, class and styles; null for what was wanted once. */
const patterns = new Map<string, HTMLElement | null>();

/**
 * A new element with this class and these styles. Those wanted again and again are copies of one: a copy takes one call
 * instead of three, and the browser works out the styles of all copies together.
 */
export function styledElement(tag: 'div' | 'span' | 'canvas', className: string, css: string): HTMLElement {
  const key = `${tag}|${className}|${css}`;
  const pattern = patterns.get(key);
  if (pattern) return copyOf(pattern);
  const element = document.createElement(tag);
  if (className) element.className = className;
  if (css) element.setAttribute('style', css);
  if (patterns.size >= MOST_PATTERNS) patterns.clear();
  // The places of things that fly about never come again.
  patterns.set(key, pattern === null ? copyOf(element) : null);
  return element;
}

const copyOf = (element: HTMLElement): HTMLElement => element.cloneNode() as HTMLElement;
