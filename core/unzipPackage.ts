import { strFromU8, unzipSync } from 'fflate';

/** One file of a package, as the worker posts it and "workerData" carries it. */
export interface UnzippedFile {
  type: 'analysisZip';
  /** Its path inside the package. */
  name: string;
  content: string | Uint8Array;
  /** On the last file of the package. */
  end: boolean;
  param?: unknown;
}

const TEXTS = new Set(['json', 'lh', 'lmat']);

/**
 * Opens a package and hands over its files one by one. For "json" all are texts; for any other kind the ending of each
 * decides, and each carries `param`. What is no package, or holds no file, raises an error.
 */
export function unzipPackage(content: ArrayBuffer | Uint8Array, filetype: string, param: unknown, post: (file: UnzippedFile) => void): void {
  const entries = Object.entries(unzipSync(new Uint8Array(content as ArrayBuffer))).filter(([name]) => !name.endsWith('/'));
  if (!entries.length) throw new Error('the package is empty');
  const asTexts = !filetype || filetype === 'json';
  entries.forEach(([name, bytes], index) => {
    const isText = asTexts || TEXTS.has(name.slice(name.lastIndexOf('.') + 1));
    const file: UnzippedFile = { type: 'analysisZip', name, content: isText ? strFromU8(bytes) : bytes, end: index === entries.length - 1 };
    if (!asTexts) file.param = param;
    post(file);
  });
}
