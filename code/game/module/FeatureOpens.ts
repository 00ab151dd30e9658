import type { Item } from '#game/items/Item';
import type { HubPage } from './hub';

/**
 * What opens a feature, and where it lends pages to; stands in its `opens.ts`, which imports only ids and registries:
 *
 *   export const opens: FeatureOpens = { functions: [GameFunNumber.CAMPWARFARE] };
 */
export interface FeatureOpens {
  /** The feature's script loads as soon as one of these functions is open to the player. */
  functions?: readonly number[];
  /** Whether it has anything for this player's channel; without it, it is there for all. */
  isHere?(): boolean;
  /** It loads when one of these activities runs and its icon shows. */
  activities?: readonly number[];
  /** Its pages in the windows of other features, by the window's function. */
  pages?: Readonly<Record<number, readonly HubPage[]>>;
  /** What using an item does, by its type or by the place where it is worn, where more is to be done than to tell the server: it opens a window, or sends a request of its own. */
  uses?: Readonly<Record<number, (item: Item) => void>>;
}
