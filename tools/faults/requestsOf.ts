import { Commands } from '#game/net/Commands';
import { FeatureHandler } from '#game/net/FeatureHandler';

export type Ask = (...values: number[]) => void;

/** Of a feature's proxies what takes answers is none; of what else speaks to the server only what says so is one. */
const isRequest = (name: string, handler: object): boolean =>
  handler.constructor.name.endsWith('Proxy') ? !/^(constructor|on|_|read|told|tell)/.test(name) : /^(to|wareHouseTo)[A-Z]/.test(name);

/** Of the game's own handlers all that does not answer. */
export const isOwnRequest = (name: string): boolean => !/^(constructor|execute|on|_|told|tell|interect|isInter|queue|build|join|sendNumbers)/.test(name);

/** What a parameter is called that takes words. */
const WORDS = /name|notice|text|words|content|wish/i;

/** All requests that a handler can make, by its own methods. */
export const asksOf = (handler: object, isAsked = isRequest): [name: string, ask: Ask][] =>
  Object.entries(Object.getOwnPropertyDescriptors(Object.getPrototypeOf(handler) as object))
    // Where the caller chooses the command too, numbers at random would be another feature's request, cut short.
    .filter(([name, { value }]) => typeof value === 'function' && isAsked(name, handler) && !/^\w+\(command\b/.test(String(value)))
    .map(([name, { value }]) => {
      const parameters = /^\w+\(([^)]*)/.exec(String(value))?.[1].split(',') ?? [];
      return [
        name,
        (...values) =>
          (value as (...all: unknown[]) => void).apply(
            handler,
            values.map((one, i) => (WORDS.test(parameters[i] ?? '') ? String(one) : one)),
          ),
      ];
    });

type Script = { module?: object; proxy?: object };

/** All that speak to the server for a feature: guild deeds and trades, passes and forms. */
export const handlersOf = ({ module = {}, proxy }: Script): Set<FeatureHandler> =>
  new Set([proxy, ...Object.values(module)].filter((one) => one instanceof FeatureHandler));

/** All commands by number. One that a feature has chosen for itself is called like the feature. */
export function commandNames(scripts: Readonly<Record<string, Script>>): Map<number, string> {
  const names = new Map<number, string>(Object.entries(Commands).map(([name, id]) => [id, name]));
  for (const [feature, script] of Object.entries(scripts))
    for (const handler of handlersOf(script)) for (const id of handler.INTERESTING) if (!names.has(id)) names.set(id, feature);
  return names;
}

export const requestsOf = (script: Script): [name: string, ask: Ask][] => [...handlersOf(script)].flatMap((handler) => asksOf(handler));
