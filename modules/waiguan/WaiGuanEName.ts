import { CoreEName } from '#core/EName';

export const WaiGuanEName = {
  /** A try at a star has brought so many points, and maybe a new look. */
  upLevel: CoreEName.getNext<[kind: number, points: number, isNewLook: boolean]>(),
};
