import type { Element } from './elements';

/** A mistake in a layout source, told with its line. */
export function faultIn({ at, tag, props }: Element, what: string): Error {
  return new Error(`${at}: <${tag}${typeof props.var === 'string' ? ` var="${props.var}"` : ''}> ${what}`);
}

/** Names that share the beginning of a word with a mistaken one, or all. */
export function alike(name: string, known: readonly string[]): string {
  const starts = name.split(/[^a-z]|(?=[A-Z])/).map((word) => word.slice(0, 3).toLowerCase()).filter((start) => start.length === 3);
  const found = known.filter((other) => starts.some((start) => other.toLowerCase().includes(start)));
  return (found.length ? found : known).join(', ');
}
