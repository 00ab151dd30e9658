/*
 * Checks where a gift code is sent, what the player reads and which handler runs, with `fetch` and
 * the item and message logics stubbed. Each test sets `answer` before it calls redeem if the
 * service is to be reached; the stub notes the request in `sent` and returns that answer. The last
 * test covers the form of a code alone.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { asked, testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { HttpAdapter } from './HttpAdapter';

const tips: string[] = [];
let sent: { url: string; form: string }[] = [];
/**
 * Called anew for each request, because the body of a Response can be read only once.
 */
let answer: () => Response;

beforeEach(() => {
  testGame({ mixkey: { 1: { id: 1, key: 'TIENLO' }, 2: { id: 2, key: 'CONLON' } } });
  // Emptied in place, as the array is constant and the spy below pushes into it.
  tips.length = 0;
  sent = [];
  Object.assign(Game, { webParam: { cdkey: 'http://gifts/', accountId: 'mai', server: 7, platform: 3, sign: 'ab' } });
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation((text) => void tips.push(String(text)));
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockReturnValue(true);
  vi.stubGlobal('fetch', async (url: string, { body }: { body: URLSearchParams }) => {
    sent.push({ url, form: body.toString() });
    return answer();
  });
});
afterEach(() => void vi.unstubAllGlobals());

/**
 * Uses a fresh adapter each time and notes its handlers in the order they run, so a missing or
 * doubled call shows up.
 */
async function redeem(code: string): Promise<{ isDone: boolean; ran: string[] }> {
  const ran: string[] = [];
  const isDone = await Object.assign(new HttpAdapter(), { successHandler: () => ran.push('success'), errorHandler: () => ran.push('error') }).getGift(1, code);
  return { isDone, ran };
}

// CONLON is row 2 of the table, so the server gets id 2 and the service nothing. In the second
// code `&` and `=` arrive escaped, so it cannot add a second `sign` field.
test('a code of the game goes to its server, any other to the service, as one field whatever it holds', async () => {
  answer = () => new Response('{"errno":0,"error":""}');
  expect(await redeem('CONLON')).toEqual({ isDone: true, ran: ['success'] });
  expect([asked, sent]).toEqual([[['useCDKey', 2]], []]);
  await redeem('a&sign=1');
  expect(sent).toEqual([{ url: 'http://gifts/', form: 'username=mai&server=7&platform=3&cdkey=a%26sign%3D1&sign=ab' }]);
});

test.each([
  { name: 'taken', answer: () => new Response('{"errno":0}'), isDone: true, ran: 'success', tip: undefined },
  {
    name: 'refused; the last result counts',
    // The text before the records is skipped, and errno 2 of the last one outweighs the earlier 0.
    // The success handler still runs, since the service did answer.
    answer: () => new Response('log {"errno":0,"error":"cũ"} {"errno":2,"error":"Mã đã dùng"}'),
    isDone: false,
    ran: 'success',
    tip: 'Mã đã dùng',
  },
  { name: 'refused without a word', answer: () => new Response('{"errno":5}'), isDone: false, ran: 'success', tip: 'không dùng được' },
  { name: 'an answer that says no more', answer: () => new Response('ok'), isDone: true, ran: 'success', tip: undefined },
  { name: 'the service is away', answer: () => new Response('', { status: 503 }), isDone: false, ran: 'error', tip: 'Chưa đổi được' },
])('the player reads every outcome, and a screen gets its button back: $name', async ({ answer: given, isDone, ran, tip }) => {
  answer = given;
  expect(await redeem('MUATHU26')).toEqual({ isDone, ran: [ran] });
  // Without an expected tip the list has to be empty; otherwise exactly one tip must contain the
  // text.
  expect(tips).toEqual(tip ? [expect.stringContaining(tip)] : []);
});

// CONLON is one of the game's own codes, so both routes are seen to stay unused: no command and no
// request.
test('with a full pack nobody is asked', async () => {
  vi.mocked(Logics.itemLogic.checkPackageCount).mockReturnValue(false);
  expect([await redeem('CONLON'), asked, sent]).toEqual([{ isDone: false, ran: ['error'] }, [], []]);
});

// Each refusal has its own cause: ABC1234 has seven characters, ABC-1234 has an allowed eight but
// a hyphen, and ABCĐ12 has six but a letter outside a to z.
test.each([
  ['ABC123', true],
  ['ABC1234', false],
  ['ABC-1234', false],
  ['a'.repeat(32), true],
  ['', false],
  ['ABCĐ12', false],
])('form of a code: "%s"', (code, isValid) => {
  expect(HttpAdapter.isValidCDKey(code)).toBe(isValid);
});
