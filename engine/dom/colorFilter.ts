import { greyFilter, type Filter } from '../filters';

/** Grey alone would turn gold into silver, which catches the eye more than what can be used. */
const GREY = 'grayscale(1) brightness(.68)';
/** Buttons with words that can't be pressed are no brighter than those beside them: gold is bronze. */
const DIM = 'saturate(.8) brightness(.5)';
const made = new Map<string, string>();
let defs: SVGDefsElement | null = null;

/** The page's filter for a node's grey and filters. Texts draw their halo as an outline, which costs less. */
export function colorFilter(gray: boolean, filters: readonly Filter[] | null, isText: boolean, hasWords = false): string {
  let css = gray ? (hasWords ? DIM : GREY) : '';
  for (const filter of filters ?? []) {
    if (filter.kind === 'glow') {
      if (!isText) css += `drop-shadow(${filter.offsetX}px ${filter.offsetY}px ${filter.blur / 2}px ${filter.color})`;
    } else css += filter === greyFilter[0] ? (gray ? '' : GREY) : matrixFilter(filter.matrix);
  }
  return css;
}

function matrixFilter(matrix: readonly number[]): string {
  // The page counts colours from 0 to 1, filters their offsets from 0 to 255.
  const values = matrix.map((value, i) => (i % 5 === 4 ? value / 255 : value)).join(' ');
  let css = made.get(values);
  if (!css) {
    const id = `color-filter-${made.size}`;
    const filter = svg('filter');
    filter.id = id;
    filter.setAttribute('color-interpolation-filters', 'sRGB');
    const step = svg('feColorMatrix');
    step.setAttribute('values', values);
    filter.append(step);
    hiddenDefs().append(filter);
    css = `url(#${id})`;
    made.set(values, css);
  }
  return css;
}

function hiddenDefs(): SVGDefsElement {
  if (!defs) {
    defs = svg('defs');
    const picture = svg('svg');
    picture.style.cssText = 'position:absolute;width:0;height:0';
    picture.append(defs);
    document.body.append(picture);
  }
  return defs;
}

function svg<K extends keyof SVGElementTagNameMap>(name: K): SVGElementTagNameMap[K] {
  return document.createElementNS('http://www.w3.org/2000/svg', name);
}
