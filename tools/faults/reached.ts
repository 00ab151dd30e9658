import { readdirSync, readFileSync } from 'node:fs';
import { Commands } from '#game/net/Commands';

const root = new URL('../../', import.meta.url).pathname;
const names = (folder: string): string[] => readdirSync(root + folder, { recursive: true, encoding: 'utf8' });

/** What is larger stands for a list's kind. */
const MOST_ACTIONS = 30_000;

/** What a life has been to: requests as `requestName` calls them, features by their folders, screens by their layouts. */
export type Reached = Record<'requests' | 'features' | 'screens', string[]>;

/** All that there is, as the lists for who writes a server and the folders have it. */
const all: Reached = {
  requests: [...requestsIn(readFileSync(`${root}docs/messages.txt`, 'utf8'))],
  features: names('modules').flatMap((file) => /^(\w+)\/index\.ts$/.exec(file)?.[1] ?? []),
  screens: names('layouts/.made').flatMap((file) => /(\w+UI)\.ts$/.exec(file)?.[1] ?? []),
};

function requestsIn(messages: string): Set<string> {
  const found = new Set<string>();
  let command = '';
  for (const line of messages.split('\n')) {
    const [, next] = /^MSG_\w+ (\d+)$/.exec(line) ?? [];
    command = next ?? command;
    const [, act, kind] = /^  > (\d+)?(?:.*seventh value = (\d+))?/.exec(line) ?? [undefined];
    if (command && line.startsWith('  > '))
      found.add([command, (Number(act) < MOST_ACTIONS ? act : undefined) ?? (kind && `of an activity ${kind}`)].filter(Boolean).join(' '));
  }
  return found;
}

/** By the bytes that follow its command. */
function requestName(request: string): string[] {
  const [command, hex] = request.split(':');
  const body = Buffer.from(hex, 'hex');
  if (Number(command) !== Commands.MSG_ACTION) return [command, `${command} ${body.length ? body[0] : ''}`];
  return [`${command} ${body.readInt16LE()}`, ...(body.length >= SEVENTH_END ? [`${command} of an activity ${body.readInt32LE(SEVENTH_END - 8)}`] : [])];
}

/** Where the seventh value of an action ends. */
const SEVENTH_END = 2 + 7 * 8;

/** Adds up lives. */
export class Reaches {
  private readonly found: Record<keyof Reached, Set<string>> = { requests: new Set(), features: new Set(), screens: new Set() };

  add({ requests, features, screens }: Reached): void {
    for (const name of requests.flatMap(requestName)) this.found.requests.add(name);
    for (const name of features) this.found.features.add(name);
    for (const name of screens) this.found.screens.add(name);
  }

  /** Where no life has been to. */
  missed(kind: keyof Reached): string[] {
    return all[kind].filter((name) => !this.found[kind].has(name));
  }

  toString(): string {
    return (['requests', 'features', 'screens'] as const)
      .map((kind) => `${all[kind].length - this.missed(kind).length} of ${all[kind].length} ${kind}`)
      .join(', ');
  }
}
