/** `Object.assign` for what has these members already: a misspelled one does not compile. Busy code calls it: it makes no list of what it is given. */
export function assign<T extends object>(target: T, first?: Partial<NoInfer<T>>, second?: Partial<NoInfer<T>>, third?: Partial<NoInfer<T>>): T {
  return Object.assign(target, first, second, third);
}
