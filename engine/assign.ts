/** `Object.assign` for what has these members already: a misspelled one does not compile. */
export function assign<T extends object>(target: T, ...values: readonly (Partial<NoInfer<T>> | undefined)[]): T {
  return Object.assign(target, ...values);
}
