// The JSX of layout sources. It runs when layouts are compiled, never in the game: an element is a plain record.
import type { Attributes, Element, Markup } from './elements';

export type { Element, Markup } from './elements';

type Part<P> = (props: P) => Markup;

export function jsx(type: string | Part<Record<string, unknown>>, { children, ...props }: { children?: Markup } & Record<string, unknown>): Markup {
  if (typeof type === 'function') return type({ ...props, children });
  return { tag: type as Element['tag'], props, children: flat(children) };
}

export { jsx as jsxs, jsx as jsxDEV };

export function Fragment({ children }: { children?: Markup }): Markup {
  return flat(children);
}

/** Elements alone, whatever was nested or left out by a condition. */
export function flat(markup: Markup | undefined): Element[] {
  if (Array.isArray(markup)) return markup.flatMap(flat);
  return markup && typeof markup === 'object' ? [markup as Element] : [];
}

export declare namespace JSX {
  type Element = Markup;
  type ElementType = keyof Attributes | ((props: never) => Markup);
  type IntrinsicElements = Attributes;
  interface ElementChildrenAttribute {
    children: unknown;
  }
}
