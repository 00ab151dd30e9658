import { type Zippable, zipSync } from 'fflate';

/** Archives name no moment: the same files always become the same bytes, whoever packs them and when. */
const WRITTEN = new Date(2000, 0, 1);

export const archive = (files: Zippable, level?: 0): Uint8Array => zipSync(files, { level, mtime: WRITTEN });
