import { CoreEName } from '#core/EName';

export const KerunEName = {
  /** A try at a star has brought so many points. */
  showMonseTips: CoreEName.getNext<[grade: number]>(),
  /** Another beast of the list is in view. */
  selectChangeId: CoreEName.getNext<[beast: number]>(),
  /** A beast has learned its skill of this place. */
  learned: CoreEName.getNext<[beast: number, place: number]>(),
};
