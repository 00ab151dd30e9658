/** Any function at all. Its values are only known where it was written. */
export type AnyFunction = (...values: never[]) => unknown;

/** A function with its object and the values that come before those of the call. */
export class Handler {
  constructor(
    readonly caller: object | null,
    readonly method: AnyFunction,
    readonly args: readonly unknown[] = [],
    readonly once = false,
  ) {}

  private spent = false;

  run(...values: unknown[]): unknown {
    if (this.spent) return undefined;
    this.spent = this.once;
    return this.method.apply(this.caller, [...this.args, ...values] as never[]);
  }
}

/** What operations take as "call this then": a function, a handler, or nothing. */
export type HandlerLike = Handler | AnyFunction | null | undefined;

export function runHandler(handler: HandlerLike, ...values: unknown[]): unknown {
  if (!handler) return undefined;
  return handler instanceof Handler ? handler.run(...values) : handler(...(values as never[]));
}
