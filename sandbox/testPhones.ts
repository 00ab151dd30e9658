import { stage } from '#engine/Stage';

/** So many screens are tried for each class that asks whether the player has a phone. */
const MOST_TRIES = 3;
const tries = new Map<Function, number>();

/** The class of a screen and those that it is made of, where they ask for phones. */
export function asking(Screen: Function): Function[] {
  const found: Function[] = [];
  for (let one = Screen; one !== Function.prototype; one = Object.getPrototypeOf(one) as Function) if (String(one).includes('.onMobile')) found.push(one);
  return found;
}

/** How a screen stands otherwise on a phone, as long as one of its classes has not told that elsewhere. */
export function onPhone(Screen: Function, see: () => ReadonlyMap<string, string>): string[] {
  const fresh = asking(Screen).filter((one) => (tries.get(one) ?? 0) < MOST_TRIES);
  if (!fresh.length) return [];
  const { onMobile } = stage;
  const [usual, now] = [false, true].map((isPhone) => {
    stage.onMobile = isPhone;
    return see();
  });
  stage.onMobile = onMobile;
  const found = [
    ...[...now].flatMap(([path, looks]) => (usual.get(path) === looks ? [] : `${path} ${looks}`)),
    ...[...usual.keys()].flatMap((path) => (now.has(path) ? [] : `no ${path}`)),
  ];
  for (const one of fresh) tries.set(one, found.length ? MOST_TRIES : (tries.get(one) ?? 0) + 1);
  return found;
}
