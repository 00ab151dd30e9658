import { stage } from '#engine/Stage';

/*
 * Who asks whether the player has a phone. A screen is opened as one stands there, too, where such a question has not shown anything yet.
 */

/** So many screens are tried for each place of the sources. */
const MOST_TRIES = 3;

let isPhone = false;
let asking: Set<string> | undefined;

/** Where the question stands in the sources. */
function asker(): string {
  const { prepareStackTrace, stackTraceLimit } = Error;
  Error.stackTraceLimit = 3;
  Error.prepareStackTrace = (_error, [, , site]) => `${site?.getFileName()}:${site?.getLineNumber()}:${site?.getColumnNumber()}`;
  const { stack } = new Error();
  Object.assign(Error, { prepareStackTrace, stackTraceLimit });
  return String(stack);
}

/** From now on it is known who asks. Gives back what ends it. */
export function watchPhone(): () => void {
  Object.defineProperty(stage, 'onMobile', {
    configurable: true,
    get() {
      asking?.add(asker());
      return isPhone;
    },
  });
  return () => void Object.defineProperty(stage, 'onMobile', { configurable: true, enumerable: true, writable: true, value: false });
}

/** Who asks meanwhile. */
export function askersOf(run: () => void): ReadonlySet<string> {
  const before = asking;
  const found = (asking = new Set());
  run();
  asking = before;
  return found;
}

const tries = new Map<string, number>();

/** What is different on a phone, where one of those who ask has not told that yet. */
export function onPhone(askers: ReadonlySet<string>, see: () => ReadonlyMap<string, string>): string[] {
  const fresh = [...askers].filter((one) => (tries.get(one) ?? 0) < MOST_TRIES);
  if (!fresh.length) return [];
  const usual = see();
  isPhone = true;
  const now = see();
  isPhone = false;
  const found = [
    ...[...now].flatMap(([path, looks]) => (usual.get(path) === looks ? [] : `${path} ${looks}`)),
    ...[...usual.keys()].flatMap((path) => (now.has(path) ? [] : `no ${path}`)),
  ];
  for (const one of fresh) tries.set(one, found.length ? MOST_TRIES : (tries.get(one) ?? 0) + 1);
  return found;
}
