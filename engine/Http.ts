import { asWritten } from './text/peoplesText';

/**
 * A request that did not bring an answer: no connection, too late, or a status that is no success. Players show their console to others: behind
 * the "?" of an address may stand a key.
 */
class HttpError extends Error {
  constructor(url: string, readonly status: number, reason: string) {
    super(`${url.split('?')[0]} ${reason}`);
  }
}

const TIMEOUT_MS = 15_000;

type Values = Readonly<Record<string, string | number>>;

/** Form-encoded values, in the order given; the answer's text. */
export function postForm(url: string, values: Values, timeoutMs = TIMEOUT_MS): Promise<string> {
  const body = new URLSearchParams(Object.entries(values).map(([name, value]) => [name, asWritten(String(value))]));
  return request(url, { method: 'POST', body }, timeoutMs);
}

/** What lies at an address, as text. */
export const getText = (url: string, timeoutMs = TIMEOUT_MS): Promise<string> => request(url, {}, timeoutMs);

/** A record as JSON; the answer read as JSON. */
export async function postJson(url: string, record: unknown, timeoutMs = TIMEOUT_MS): Promise<unknown> {
  const body = JSON.stringify(record);
  return readJson(url, await request(url, { method: 'POST', body, headers: { 'Content-Type': 'application/json' } }, timeoutMs));
}

/** Whether nothing lies at an address any more. Who cannot be reached has not said so. */
export function isGone(url: string): Promise<boolean> {
  return fetch(url, { method: 'HEAD', cache: 'no-store' }).then(({ status }) => status === 404 || status === 410, () => false);
}

async function request(url: string, options: RequestInit, timeoutMs: number): Promise<string> {
  let answer: Response;
  try {
    answer = await fetch(url, { ...options, signal: AbortSignal.timeout(timeoutMs) });
    if (answer.ok) return await answer.text();
  } catch (error) {
    throw new HttpError(url, 0, `brought no answer: ${error instanceof Error ? error.message : String(error)}`);
  }
  throw new HttpError(url, answer.status, `answered with status ${answer.status}`);
}

function readJson(url: string, text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    throw new HttpError(url, 200, `answered with something else than JSON: ${text.slice(0, 80)}`);
  }
}
