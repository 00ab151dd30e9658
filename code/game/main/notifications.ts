import { named } from '#core/EName';

/** Progress of the data that is read after the files have come, 0 to 1. */
export const shaderLoading = named<[part: number]>('shaderloading');

/** The connection is lost ("Disconnect") or did not come about ("IOError"). */
export const systemEVTFatalError = named<[cause: string]>('systemEVTFatalError');
