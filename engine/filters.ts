/** A coloured halo; drawn as outline on texts. Several equal ones make it stronger. */
interface GlowFilter {
  readonly kind: 'glow';
  readonly color: string;
  readonly blur: number;
  readonly offsetX: number;
  readonly offsetY: number;
}

/** A colour matrix of four rows with five numbers, over the whole subtree. */
interface ColorFilter {
  readonly kind: 'color';
  readonly matrix: readonly number[];
}

export type Filter = GlowFilter | ColorFilter;

export function glow(color: string, blur = 2, offsetX = 0, offsetY = 0): GlowFilter {
  return { kind: 'glow', color, blur, offsetX, offsetY };
}

/** So many equal halos: more of them make a firmer outline. */
export function glows(color: string, blur: number, strength = 2, offsetX = 0, offsetY = 0): readonly GlowFilter[] {
  return Array.from({ length: Math.max(0, strength) }, () => glow(color, blur, offsetX, offsetY));
}

const GREY_ROW = [0.3086, 0.6094, 0.082, 0, 0];

export const greyFilter: readonly Filter[] = [
  { kind: 'color', matrix: [...GREY_ROW, ...GREY_ROW, ...GREY_ROW, 0, 0, 0, 1, 0] },
];

/** The usual outline of texts. One list serves all of them. */
export const BlackGlowFilterColor = '#000000';
export const BlackGlowFilterStroke = 2;
export const BlackGlowFilter: readonly Filter[] = [glow(BlackGlowFilterColor, BlackGlowFilterStroke), glow(BlackGlowFilterColor, BlackGlowFilterStroke)];
