/** Every name answers itself: features, their screens and who opens them agree on a name by writing it. */
export const ownNames = new Proxy({}, { get: (_names, name) => (typeof name === 'string' ? name : undefined) }) as Readonly<Record<string, string>>;

/** Feature modules, by the name of their folder. */
export const ModuleNameConst = ownNames;

/** Screens, by the name of their class. */
export const UiNameConst = ownNames;
