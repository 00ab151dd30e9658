import { createHash } from 'node:crypto';
import type { IncomingMessage, ServerResponse } from 'node:http';
import { promisify } from 'node:util';
import { gzip as zip } from 'node:zlib';
import { pack } from '../pack';

export interface Question {
  method: string;
  /** Address without host and query, decoded, without the leading "/". */
  path: string;
  query: URLSearchParams;
  /** Fields of a form, or the texts of a JSON record's fields. */
  form: URLSearchParams;
  /** "http://127.0.0.1:8080" */
  origin: string;
}

export interface Answer {
  status?: number;
  type: string;
  body: string | Uint8Array;
  /** The same body, packed by Brotli beforehand. */
  packed?: Uint8Array;
  /** It is not worth packing, as whoever asks sits at this machine. */
  isLocal?: boolean;
  /** The address names this very content: it may be kept without asking again. */
  lasting?: boolean;
}

export const text = (body: string, status = 200): Answer => ({ status, type: 'text/plain; charset=utf-8', body });
export const json = (value: unknown, status = 200): Answer => ({ status, type: 'application/json; charset=utf-8', body: JSON.stringify(value) });
export const html = (body: string, status = 200): Answer => ({ status, type: 'text/html; charset=utf-8', body });
export const xml = (body: string): Answer => ({ type: 'text/xml; charset=utf-8', body });

const longestBody = 64 * 1024;

export async function readQuestion(request: IncomingMessage): Promise<Question> {
  const origin = `http://${request.headers.host ?? 'localhost'}`;
  const url = new URL(request.url ?? '/', origin);
  return { method: request.method ?? 'GET', path: decodeURIComponent(url.pathname.slice(1)), query: url.searchParams, form: await readForm(request), origin };
}

/** Sends an answer, packed where that pays; a browser that has it already is only told so. */
export async function sendAnswer(
  request: IncomingMessage,
  response: ServerResponse,
  { status = 200, type, body, packed, isLocal, lasting }: Answer,
): Promise<void> {
  const plain = typeof body === 'string' ? Buffer.from(body) : body;
  const etag = `"${createHash('sha1').update(plain).digest('base64url')}"`;
  const headers = { ...sharing(request), 'cache-control': lasting ? 'public, max-age=31536000, immutable' : 'no-cache', etag };
  if (status === 200 && request.headers['if-none-match'] === etag) {
    response.writeHead(304, headers).end();
    return;
  }
  const known = String(request.headers['accept-encoding']);
  const encoding = plain.length > 1000 && !isLocal && (packed || packable.test(type)) && ['br', 'gzip'].find((name) => known.includes(name));
  const bytes = !encoding ? plain : encoding === 'gzip' ? await gzip(plain) : (packed ?? (await pack(plain, quick)));
  response.writeHead(status, { ...headers, 'content-type': type, 'content-length': bytes.length, ...(encoding && { 'content-encoding': encoding }) });
  response.end(request.method === 'HEAD' ? undefined : bytes);
}

const gzip = promisify(zip);
/** Packed while somebody waits. */
const quick = 7;
/** Pictures and sounds are packed already. */
const packable = /^(text|application\/(json|octet-stream)|model)/;

const isLocal = (address: string): boolean => URL.canParse(address) && ['127.0.0.1', 'localhost'].includes(new URL(address).hostname);

/**
 * Asked under an address of this machine, and by no page of another one: such a page could let players cheat, whoever's browser shows it. It may
 * lead here by a link. Pictures and frames that it shows within itself come without an origin.
 */
export function isFromHere({ headers }: IncomingMessage): boolean {
  const isShownElsewhere = headers['sec-fetch-site'] === 'cross-site' && headers['sec-fetch-dest'] !== 'document';
  const asker = headers.origin ?? (isShownElsewhere ? (headers.referer ?? '') : undefined);
  return isLocal(`http://${headers.host}`) && (asker === undefined || isLocal(asker));
}

/** Pages of other local ports (the built game on a static server) may read from here; other sites may not. */
export function sharing({ headers: { origin } }: IncomingMessage): Record<string, string> {
  // Also where nobody asked to share: a browser keeps that answer, and would show it to who does ask.
  const vary = { vary: 'origin' };
  return origin && isLocal(origin) ? { ...vary, 'access-control-allow-origin': origin, 'access-control-allow-headers': 'content-type' } : vary;
}

/** Text as it may stand in a page or an XML attribute. */
export const escapeMarkup = (value: string): string => value.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`);

/** A value as a script on a page may hold it: no text in it can end the script. */
export const scriptValue = (value: unknown): string =>
  JSON.stringify(value).replace(/[<>\u2028\u2029]/g, (sign) => `\\u${sign.charCodeAt(0).toString(16).padStart(4, '0')}`);

async function readForm(request: IncomingMessage): Promise<URLSearchParams> {
  if (request.method !== 'POST') return new URLSearchParams();
  const parts: Buffer[] = [];
  let size = 0;
  for await (const part of request as AsyncIterable<Buffer>) {
    if ((size += part.length) > longestBody) throw new RangeError(`the body is longer than ${longestBody} bytes`);
    parts.push(part);
  }
  const body = Buffer.concat(parts).toString('utf8');
  if (!body.trimStart().startsWith('{')) return new URLSearchParams(body);
  const fields = Object.entries(JSON.parse(body) as Record<string, unknown>);
  return new URLSearchParams(fields.map(([name, value]) => [name, String(value)]));
}
