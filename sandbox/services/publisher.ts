import { randomBytes } from 'node:crypto';
import { memoryOf, type SavedPlayer } from '../players/PlayerFile';

/** What the publisher gives codes for. */
export type CodeKind = 'phone' | 'follow' | 'group';

/** What the publisher knows of an account. The game's server asks him, and never the page. */
interface PublisherAccount {
  hasPhone: boolean;
  isProven: boolean;
  points: number;
  /** The account's own codes, each good once. */
  codes: Partial<Record<CodeKind, string>>;
  /** The channel by which it came last. */
  channel: number;
}

export const publisherOf = (player: SavedPlayer): PublisherAccount =>
  memoryOf(player, 'publisher', () => ({ hasPhone: false, isProven: false, points: 0, codes: {}, channel: 0 }));

/** The code that an account gets for something, the same at each visit. */
export const codeFor = (player: SavedPlayer, kind: CodeKind): string => (publisherOf(player).codes[kind] ??= randomBytes(4).toString('hex').toUpperCase());
