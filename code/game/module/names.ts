/**
 * Every name answers itself: features, their screens and who opens them agree on a name by writing it. It is kept in `texts` for
 * the next time; what stands there before is known by another text.
 */
export const ownNames = (texts: Record<string, string> = {}): Readonly<Record<string, string>> => Object.setPrototypeOf(texts, new Proxy({}, {
  get: (_names, name) => (typeof name === 'string' ? (texts[name] = name) : undefined),
}));

/** Feature modules, by the name of their folder. */
export const ModuleNameConst = ownNames();

/** Screens, by the name of their class. */
export const UiNameConst = ownNames();
