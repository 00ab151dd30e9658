/** Every name answers itself: features, their screens and who opens them agree on a name by writing it. */
const ownNames = new Proxy({}, { get: (_names, name) => name }) as Readonly<Record<string, string>>;

/** Feature modules, by the name of their folder. */
export const ModuleNameConst = ownNames;

/** Screens, by the name of their class. */
export const UiNameConst = ownNames;
