import { promisify } from 'node:util';
import { brotliCompress, constants } from 'node:zlib';

const brotli = promisify(brotliCompress);

/** Packs by Brotli. `quality`: up to 11, the best and slowest. */
export const pack = (bytes: Uint8Array, quality: number): Promise<Buffer> => brotli(bytes, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } });
