import { CoreEName, type EName } from '#core/EName';
import type { Item } from '#game/items/Item';

export const RealmEnum = {
  /** The player has eaten realm pellets. */
  medecinechange: CoreEName.getNext(),
};

declare module '#game/ModuleEvent' {
  interface FeatureEvents {
    /** A sky or through pellet is to be eaten, with all of its kind. */
    useTongTianPellet: EName<[pellet: Item]>;
  }
}
