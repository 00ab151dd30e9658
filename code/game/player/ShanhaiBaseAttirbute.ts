import { AttributeAggregate } from '#game/data/AttributeAggregate';

/** What counts in the mountain-sea areas. */
export class ShanhaiBaseAttirbute extends AttributeAggregate {
  constructor() {
    super(false);
  }
}
