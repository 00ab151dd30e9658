/*
 * Turns the bytes or base64 text of a picture into an image element and hands it to a callback. A
 * request is taken from the pool, queued, and shifted off by `start`, which sets the source and
 * waits for load or error. Either outcome gives the request back, calls back and runs `start`
 * again.
 */
import { CommonPool } from '#core/CommonPool';
import { FileTag } from '#core/FileTag';
import { assign } from '#engine/assign';
import { Base64 } from '#game/utils/Base64';

type Done<P> = (image: HTMLImageElement | null, params: P) => void;

class Request {
  cacheStatus = 0;
  content: string | ArrayBuffer | Uint8Array = '';
  extension = '';
  params: unknown = null;
  callback: Done<never> | null = null;
  resourceId: number | string = 0;
  resourceType = 0;
  name = '';

  reset(): void {
    this.content = '';
    this.params = null;
    this.callback = null;
  }
}

const pool = new CommonPool(Request, 5, 10, 1);
const waiting: Request[] = [];

/** Decodes the pictures of unpacked archives. Each request starts the oldest that waits, each decoded one the next. */
export const createImageBitmap = {
  /** The callback gets the picture, or null when it cannot be decoded. */
  creatImage<P>(
    content: string | ArrayBuffer | Uint8Array, extension: string, params: P, callback: Done<P>,
    resourceId: number | string, resourceType: number, name: string,
  ): void {
    const request = pool.request();
    assign(request, { content, extension, params, callback, resourceId, resourceType, name });
    waiting.push(request);
    start();
  },
};

function start(): void {
  const request = waiting.shift();
  if (!request) return;
  const { content, extension } = request;
  // Strings count as base64 already; bytes are encoded only where blob URLs cannot be had.
  const asText = typeof content === 'string' || typeof Blob === 'undefined' || !URL.createObjectURL;
  const source = asText
    ? `data:image/${extension === FileTag.png ? 'png' : 'jpeg'};base64,${typeof content === 'string' ? content : Base64.base64Encode(content)}`
    : URL.createObjectURL(new Blob([content as ArrayBuffer], { type: `image/${extension}` }));
  const image = new Image();
  image.crossOrigin = 'anonymous';
  const end = (result: HTMLImageElement | null): void => {
    // A blob stays in memory until its URL is revoked; a data URL holds nothing to free.
    if (!asText) URL.revokeObjectURL(source);
    // Read before the release: the callback may ask for another picture and be given this same
    // request.
    const { callback, params } = request;
    pool.release(request);
    callback?.(result, params as never);
    start();
  };
  image.onload = () => end(image);
  image.onerror = () => {
    console.warn(`createImageBitmap error:${request.resourceId}`, request.resourceType, request.name, `useBase64:${asText}`);
    end(null);
  };
  // Set last, so that both handlers are in place before loading begins.
  image.src = source;
}
