import { CoreEName } from '#core/EName';

export const WaiGuanEName = {
  /** A try at a star has brought so many points, maybe the star, and a new step. */
  upLevel: CoreEName.getNext<[kind: number, points: number, isNewStar: boolean, isNewStep: boolean]>(),
};
