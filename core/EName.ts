/**
 * The name of a notification. `Args` is what it carries, so a listener that expects something else does not compile.
 * A plain text is a name too; its values are then unchecked.
 */
export type EName<Args extends readonly unknown[] = readonly unknown[]> = string & { readonly carries?: Args };

/** What a notification's name says it carries; a plain text says nothing. */
export type Carried<Name> = Name extends EName<infer Args> ? (readonly unknown[] extends Args ? never[] : Args) : never[];

let last = 0;

/** Fresh names for notifications that stay within the client. They are never stored or sent. */
export const CoreEName = {
  getNext<Args extends readonly unknown[] = []>(): EName<Args> {
    last += 1;
    return `n${last}`;
  },
};

/** A notification whose text other scripts know. */
export function named<Args extends readonly unknown[] = []>(name: string): EName<Args> {
  return name;
}
