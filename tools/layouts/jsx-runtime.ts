// The JSX of layout sources. It runs when layouts are compiled, never in the game: an element is a plain record.
import { relative } from 'node:path';
import type { Attributes, Element, Markup } from './elements';

export type { Element, Markup } from './elements';

type Part<P> = (props: P) => Markup;

/** Sources are compiled with their places, so that a fault can name its line. */
export function jsxDEV(
  type: string | Part<Record<string, unknown>>, { children, ...props }: { children?: Markup } & Record<string, unknown>,
  _key: unknown, _isStatic: boolean, { fileName, lineNumber }: { fileName: string; lineNumber: number },
): Markup {
  if (typeof type === 'function') return type({ ...props, children });
  return { tag: type as Element['tag'], props, children: flat(children), at: `${relative('.', fileName)}:${lineNumber}` };
}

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
