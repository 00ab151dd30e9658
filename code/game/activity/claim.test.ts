/*
 * Checks the path from a button press to the request that goes out: which obstacle a claim meets
 * first, which question it puts, and what each answer then leads to. Dialogs are not opened but
 * caught in `question`, and tips, guides, payments and sent requests are written to `happened`, so
 * a test can compare the whole course of events. A test calls `claim`, may change the balance or
 * the clock of the event, answers the caught question by hand and then reads the list. Both
 * variables are shared by the tests and must be set anew before each one.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { runHandler } from '#engine/Handler';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { MEDECINE } from '#game/items/MEDECINE';
import { tellNeed } from '#game/items/needs';
import { Logics } from '#game/Logics';
import type { MoneyOffer } from '#game/recharge/moneyOffer';
import type { MessageBoxData } from '#game/ui/ask/MessageBoxData';
import type { PriceQuestion } from '#game/ui/ask/PriceQuestionDialog';
import { claim, type Gate, isReady, type Offer } from './claim';
import type { Part } from './contentTypes';

/**
 * Has to be the same item as `ItemResource.SPECIAL_EMONEY`: `amountOf` counts only that one, and a
 * price without it is spent without a question unless the offer brings its own.
 */
const KNB = 5;
const OTHER = ItemResource.SPECIAL_EMONEY2;
/**
 * The player needs none of it any more, so alone it is refused outright, while beside something
 * else it only leads to a question.
 */
const HELD = { item: 77, num: 1 };
/** Of this he needs two. */
const FEW = 78;
/** What happened, in order. */
let happened: string[];
let question: (MessageBoxData & PriceQuestion) | undefined;

/**
 * Sixty out of a balance of 100: one can be paid, two come to 120 and cannot.
 */
const price = [{ item: KNB, num: 60 }];
const gate = (isMet: boolean, more: Partial<Gate> = {}): Gate => ({ isMet, name: 'Thẻ Bạc', open: () => happened.push('to the card'), ...more });
/**
 * `more` is spread last, so a case with `send: undefined` really takes the sending away and
 * `claim` ends in silence.
 */
const offer = (more: Partial<Offer>): Offer => ({ send: (count) => happened.push(`sent ${count}`), ...more });
/** 1 the first button, 2 the second, 0 the cross. */
const answer = (result: number): unknown => runHandler(question!.handler ?? [null, question!.okHandler, question!.closeHandler][result], result);

beforeEach(() => {
  testGame({
    itemtype: { [HELD.item]: { id: HELD.item, name: 'Lệnh' }, [FEW]: { id: FEW, name: 'Mảnh' }, [MEDECINE.MEDECINE_START]: { id: MEDECINE.MEDECINE_START } },
  });
  // Types not named here give undefined, and then no surplus is asked about. For `FEW` the limit
  // is 2: three pieces exceed it and raise the question, two do not.
  tellNeed(HELD, (type) => ({ [HELD.item]: 0, [FEW]: 2 })[type]);
  // The spies below read this variable when they are called, so a new array is enough to separate
  // the tests.
  happened = [];
  question = undefined;
  Object.assign(Game.player, { baseemoney: 100, emoney2: 100 });
  // Keeps only the data of the last dialog. Its handlers run when `answer` calls them, which
  // leaves room to change the game in between.
  Common.dlgMgr.openByName = ((_module: string, _name: string, data: MessageBoxData & PriceQuestion) => void (question = data)) as never;
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation((text) => void happened.push(String(text)));
  // A shortage of KNB ends here, one of another item in the guide below; the two entries tell
  // which part of a price was lacking.
  vi.spyOn(Logics.daBaoBiLogic, 'toYuanbaoBuzu').mockImplementation(() => void happened.push('too little KNB'));
  vi.spyOn(Logics.consumerGuideLogic, 'openItemResourceGuide').mockImplementation((item) => void happened.push(`too little of ${item}`));
  // Only `toCharge` is replaced; an offer with `isDirect` would go to `payDirect` instead, so a
  // case for it needs a spy of its own.
  vi.spyOn(Logics.daBaoBiLogic, 'toCharge').mockImplementation((amount, gift, label) => void happened.push(`pays ${amount} for ${gift}, ${label}`));
  // Room for two cells at most. `push` returns the new length, which is at least 1, so its
  // negation both notes the event and answers false.
  vi.spyOn(Logics.itemLogic, 'checkPackageCount').mockImplementation((cells = 1) => cells <= 2 || !happened.push('no room'));
});

// Cells needed are `cells + (count - 1) * loose`: with 1 and 1, three pieces need 3 and fail, two
// need 2 and pass. By the handful this is reckoned again with the number chosen, so a claim that
// had room for one is still stopped at three. Where `now` is given, the price is compared once
// more after the answer: 90 against the 60 he was told is refused, 50 goes through.
test.each<{ name: string; offer: Partial<Offer>; count?: number; answer?: number; then: string[] }>([
  { name: 'what is free is taken at once', offer: { cells: 2 }, then: ['sent 1'] },
  { name: 'what is gone, before all else', offer: { isGone: true, refusal: 'too early', cells: 3 }, then: ['Đã nhận hết phần này'] },
  { name: 'what is not reached, before the room', offer: { refusal: 'too early', cells: 3 }, then: ['too early'] },
  { name: 'room before the card', offer: { cells: 3, gate: gate(false) }, then: ['no room'] },
  { name: 'room for each piece of what does not lie together', offer: { cells: 1, loose: 1 }, count: 3, then: ['no room'] },
  { name: 'with just as much as they need', offer: { cells: 1, loose: 1 }, count: 2, then: ['sent 2'] },
  {
    name: 'and again once he has said how many',
    offer: { price: [{ item: KNB, num: 20 }], cells: 1, loose: 1, batch: { item: 1, num: 1, most: 5 } },
    answer: 3,
    then: ['no room'],
  },
  { name: 'a price is asked about', offer: { price }, answer: 1, then: ['sent 1'] },
  { name: 'and may be refused', offer: { price }, answer: 2, then: [] },
  { name: 'two cost twice as much', offer: { price }, count: 2, then: ['too little KNB'] },
  { name: 'without the card: where to get it', offer: { price, gate: gate(false) }, answer: 1, then: ['to the card'] },
  { name: 'without the card: the full price', offer: { price, gate: gate(false, { fullPrice: [{ item: KNB, num: 90 }] }) }, answer: 2, then: ['sent 1'] },
  { name: 'the full price is too much', offer: { price, gate: gate(false, { fullPrice: [{ item: KNB, num: 120 }] }) }, answer: 2, then: ['too little KNB'] },
  { name: 'the cross buys nothing', offer: { price, gate: gate(false, { fullPrice: price }) }, answer: 0, then: [] },
  { name: 'with the card: the low price', offer: { price, gate: gate(true, { fullPrice: [{ item: KNB, num: 120 }] }) }, answer: 1, then: ['sent 1'] },
  {
    name: 'a card that runs out meanwhile: nothing at a price that he was not told',
    offer: { price, gate: gate(true), now: () => offer({ price, gate: gate(false, { fullPrice: [{ item: KNB, num: 90 }] }) }) },
    answer: 1,
    then: ['Giá đã thay đổi, hãy xem lại'],
  },
  {
    name: 'a card that comes meanwhile: what is cheaper now',
    offer: { price, now: () => offer({ price: [{ item: KNB, num: 50 }] }) },
    answer: 1,
    then: ['sent 1'],
  },
  { name: 'other things are spent without a question', offer: { price: [{ item: OTHER, num: 60 }] }, then: ['sent 1'] },
  { name: 'where they suffice for all that he wants', offer: { price: [{ item: OTHER, num: 60 }] }, count: 2, then: [`too little of ${OTHER}`] },
  { name: 'but for those that have one', offer: { price: [{ item: OTHER, num: 60 }], question: 'Đổi không?' }, answer: 2, then: [] },
  { name: 'by the handful: as many as he says', offer: { price: [{ item: KNB, num: 20 }], batch: { item: 1, num: 1, most: 5 } }, answer: 3, then: ['sent 3'] },
  { name: 'what only stands there by now', offer: { send: undefined }, then: [] },
  { name: 'what he has for good is not sold again', offer: { money: { amount: 6, gift: 42 }, brings: [HELD] }, then: ['Bạn đã có Lệnh'] },
  { name: 'nor as a part of a page', offer: { price, items: [HELD] } as Partial<Part>, then: ['Bạn đã có Lệnh'] },
  { name: 'nor as an offer for money', offer: { money: { amount: 6, gift: 42 }, items: `${HELD.item}*1` } as Partial<MoneyOffer>, then: ['Bạn đã có Lệnh'] },
  { name: 'what costs nothing is taken all the same', offer: { items: [HELD] } as Partial<Part>, then: ['sent 1'] },
  { name: 'beside other things he is asked', offer: { money: { amount: 6, gift: 42 }, brings: [HELD, { item: OTHER, num: 1 }] }, answer: 2, then: [] },
  {
    name: 'of what has an end he is asked about more than he needs',
    offer: { price: [{ item: OTHER, num: 1 }], brings: [{ item: FEW, num: 1 }] },
    count: 3,
    answer: 2,
    then: [],
  },
  { name: 'not about so many', offer: { price: [{ item: OTHER, num: 1 }], brings: [{ item: FEW, num: 1 }] }, count: 2, then: ['sent 2'] },
  {
    name: 'as many medicines as a day allows are sold as they are',
    offer: { price: [{ item: OTHER, num: 1 }], brings: [{ item: MEDECINE.MEDECINE_START, num: 5 }] },
    count: 2,
    then: ['sent 2'],
  },
  {
    name: 'about more of them he is asked',
    offer: { price: [{ item: OTHER, num: 1 }], brings: [{ item: MEDECINE.MEDECINE_START, num: 5 }] },
    count: 3,
    answer: 2,
    then: [],
  },
  { name: 'real money', offer: { money: { amount: 6, gift: 42, label: 'Gói Quà' } }, then: ['pays 6 for 42, Gói Quà'] },
  { name: 'nothing is ordered for no money', offer: { money: { amount: 0, gift: 42 } }, then: ['Hãy cùng chờ đón'] },
  { name: 'an order without a name is called by its price', offer: { money: { amount: 6, gift: 42 } }, then: ['pays 6 for 42, 6K Xu'] },
])('$name', ({ offer: more, count, answer: result, then }) => {
  claim(offer(more), count);
  // Compared with undefined, as 0 is an answer too: the cross. A case with an answer also proves
  // that a question was put, since `answer` fails without one.
  if (result !== undefined) answer(result);
  // The whole list is compared, so a second tip or a request sent too early fails the case as
  // well.
  expect(happened).toEqual(then);
});

// The rows reach different questions: the plain price, the way to the card, the choice of two
// prices, the number to buy, and the doubt about what he already has.
test.each<Partial<Offer>>([
  { price },
  { price, gate: gate(false) },
  { price, gate: gate(false, { fullPrice: price }) },
  { price, batch: { item: 1, num: 1, most: 5 } },
  { price, brings: [HELD, { item: OTHER, num: 1 }] },
])('with its event each question ends: %o', (more) => {
  let hasEnded = false;
  claim(offer({ ...more, isOver: () => hasEnded }));
  // Changed after the question was put: the dialog must hold the function itself, not the value it
  // had at the time of the claim.
  hasEnded = true;
  expect(question?.isOver?.()).toBe(true);
  // What can still be had by then is asked about as ever.
  claim(offer({ ...more, isOver: () => hasEnded }));
  // The first question would still have its `isOver`, so undefined here also shows that a second
  // one has taken its place.
  expect(question?.isOver).toBeUndefined();
});

test('KNB that are spent while the question stands are not spent twice', () => {
  claim(offer({ price }));
  // The balance sufficed when the question was put; `send` checks it again after the answer, and
  // 10 are less than 60.
  Game.player.baseemoney = 10;
  answer(1);
  expect(happened).toEqual(['too little KNB']);
});

test('a question that was switched off is not put', () => {
  vi.spyOn(Logics.notifyLogic, 'getModelType').mockReturnValue(3);
  claim(offer({ price, ask: 350_305 }));
  // The request goes out as if he had agreed, and no dialog was caught.
  expect([happened, question]).toEqual([['sent 1'], undefined]);
});

test('what he has bought more often than it can be had now calls no more', () => {
  // Without a price, a gate or a refusal `left` alone decides. Left out it counts as 1, and below
  // zero is treated like none.
  expect([undefined, 1, 0, -1].map((left) => isReady(offer({ left })))).toEqual([true, true, false, false]);
});
