/*
 * Puts into words what the game's client offers and allows on each publisher's channel, so that
 * channels can be compared as text. channelFacts() replaces the network, the dialogs and the
 * messages by recorders, sets the shared Game, Logics and Common up for every channel, and then
 * lets offersOf(), rulesOf() and looksOf() tell their lines; equal lines are joined and name their
 * channels. Since they work on the same shared state, the probes of the player's standing set him
 * back to `best` when done. Requests end in the shared `asked` list, which asks() empties before
 * it listens.
 */
import { vi } from 'vitest';
import { WebParam } from '#core/WebParam';
import { calls } from '#game/activity/CommonActivityRewardData';
import type { Line, Part } from '#game/activity/contentTypes';
import { Occasion } from '#game/activity/Occasion';
import { PlayerName } from '#game/actors/names/PlayerName';
import { YbRedPacketBuffTips } from '#game/buff/YbRedPacketBuffTips';
import { QELO } from '#game/channel/channels';
import type { GiftCard } from '#game/channel/GiftCard';
import { channels as chats } from '#game/chat/channels';
import type { ChatLine } from '#game/chat/ChatLine';
import { ChatSender } from '#game/chat/ChatSender';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { asked } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { looks } from '#game/looks/divineLooks';
import { DialogUtils } from '#game/module/DialogUtils';
import { features } from '#game/module/features';
import type { ModuleBase } from '#game/module/ModuleBase';
import { ActionAnswer } from '#game/net/ActionAnswer';
import { actionRequests } from '#game/net/actionRequests';
import { actionAnswers } from '#game/net/commands/actionAnswers';
import { loseAnswers } from '#game/net/once';
import { ModuleEvent } from '#game/ModuleEvent';
import { TitleProxy } from '#game/story/TitleProxy';
import { isOpen } from '#modules/profiletittle/titles';
import { rechargeHub } from '#modules/rechargedirect/rechargeHub';
import { all, named, rowsFor, type Rows } from './pages';
import { loadTables } from './loadTables';

/** Who has reached all that a gift can ask for. */
const best = { level: 1000, platformLevel: 10, playerSuperPlayLevel: 10, emoney2: 1e9, baseemoney: 1e9 };
const TEN = Array.from({ length: 11 }, (_, i) => i);
/** By what the publisher and the game judge him, from nothing on. */
const standings = {
  level: ['level', [0, 9, 10, 19, 20, 49, 50, 59, 60, 99, 100, 119, 120, 199, 200]],
  platformLevel: ['member', TEN],
  playerSuperPlayLevel: ['super player', TEN],
} as const;
/** Publishers who let speak only whom they know, beside the channels that have gifts. */
const talking = [...all, 2000, 24_000, 71_000];

/**
 * A tag becomes a space, so that words on both sides of it stay apart, and the space left over is
 * then folded.
 */
const plain = (text = ''): string => text.replace(/<[^>]+>/g, ' ').replace(/\s+/g, ' ').trim();
const functionNames = new Map<number, string>(Object.entries(GameFunNumber).map(([name, fun]) => [fun, name]));
const nameOf = (fun: number): string => functionNames.get(fun) ?? String(fun);
/** From when until when it stands, where that ends. */
function timesOf(offer: Occasion): string {
  // An offer without a window counts as one without end. Times of 0 or from 4e12 on, late in the
  // year 2096, stand for no limit; without an end nothing is told, even if a beginning is known.
  const { startTime, endTime } = offer.content.window?.(offer) ?? { startTime: 0, endTime: 0 };
  const [from, until] = [startTime, endTime].map((ms) => (ms > 0 && ms < 4e12 ? new Date(ms).toISOString().slice(0, 16) : ''));
  return until && `${from} to ${until}`;
}
/**
 * Asked anew at each use, because the lines depend on the player and the answers at that moment.
 */
const linesOf = (offer: Occasion): readonly Line[] => offer.content.lines?.(offer) ?? [];
const canHave = ({ parts: [part] }: Line): boolean => part.send !== undefined && !part.refusal && !part.isGone;
/**
 * With 10 as the most, 6 to 10 gives "6", meaning from there on, 6 to 8 gives "6-8" and a lone 3
 * gives "3-3". Gaps within the numbers would not show.
 */
const rangeOf = (numbers: readonly number[], most: number): string => `${numbers[0]}${numbers.at(-1) === most ? '' : `-${numbers.at(-1)}`}`;

/** For whom each line is: "for member 6-8 in the desktop client". */
function needsOf(offer: Occasion): string[] {
  // Lines are matched by their index from here on, so an offer has to give the same lines in the
  // same order for every standing.
  const needs: string[][] = linesOf(offer).map(() => []);
  for (const [field, [word, numbers]] of Object.entries(standings)) {
    // One standing is varied while the others stay at their best, so each limit is found by
    // itself.
    const having = numbers.map((number) => {
      Object.assign(Game.player, { [field]: number });
      return linesOf(offer).map(canHave);
    });
    Object.assign(Game.player, best);
    needs.forEach((found, i) => {
      const met = numbers.filter((_, at) => having[at][i]);
      if (met.length && met.length < numbers.length) found.push(`for ${word} ${rangeOf(met, numbers.at(-1)!)}`);
    });
  }
  // The flag is left at true in the end: what follows is judged as in the desktop client.
  Game.webParam.isWeiduan = false;
  const onPage = linesOf(offer).map(canHave);
  Game.webParam.isWeiduan = true;
  linesOf(offer).forEach((line, i) => {
    if (canHave(line) && !onPage[i]) needs[i].push('in the desktop client');
  });
  return needs.map((found) => found.join(' '));
}

const thingsOf = (things: readonly { item: number; num: number }[] = []): string => things.map(({ item, num }) => `${item}*${num}`).join(',');

/** What is asked of the server: "sendOviqVip 2 1". */
function asks(act: () => unknown): string {
  // The list is emptied in place, since others write to this very array. Only requests made before
  // act() returns are told.
  asked.length = 0;
  loseAnswers();
  act();
  return asked.map((request) => request.flat().filter((value) => typeof value !== 'object').join(' ')).join(', ');
}

/**
 * `calls` is a flag here and hides the imported function of that name. send() is really run, to
 * see what it asks.
 */
function wordsOf({ words, note, parts }: Line, need: string, calls: boolean): string {
  const [{ items, price, label, send }] = parts as readonly Part[];
  const request = asks(() => send?.(1));
  return [
    plain(words), note && `(${plain(note)})`, label && `[${label}]`, thingsOf(items), price && `costs ${thingsOf(price)}`,
    need, request && `→ ${request}`, calls && '•',
  ].filter(Boolean).join(' ');
}

type Answering = ModuleBase & { proxy?: { actions?: Readonly<Record<number, (answer: ActionAnswer) => void>> } };
const nothing = [0, 0, 0, 0, 0, 0];
/** No two neighbours among the numbers mark the same gifts. Where the first one is a weekday, that is a Monday and a Friday. */
const answers = [[1, 1, 2, 3, 1, 2], [5, 2, 1, 2, 3, 1]];
/** Of a long list as many lines are told. */
const MOST_LINES = 12;

/** The server answers each question. */
function answerAll(module: Answering, questions: readonly unknown[][], [first, ...numbers]: readonly number[]): void {
  // The first number is param1, the others follow from param2 on: of 5, 2, 1, 2, 3, 1 the 5 is
  // param1 and the last 1 is param6.
  const marks = Object.fromEntries(numbers.map((number, i) => [`param${i + 2}`, number]));
  for (const answer of Object.values(module.proxy?.actions ?? {})) answer(Object.assign(new ActionAnswer(), { param1: first, ...marks }));
  Common.evtMgr.dispatch(ModuleEvent.supervip, 10_100 * first, 20_200 * first, 30_300 * first, 0);
  for (const [name, param1 = 0] of questions) {
    // Names without a request, such as what the replaced fetch() records, become action 0.
    const action = (actionRequests as Readonly<Record<string, { id: number } | undefined>>)[String(name)]?.id ?? 0;
    // The client's own table tells who handles the action: a function is called, anything else is
    // an event to dispatch.
    const target = actionAnswers.get(action);
    const answer = Object.assign(new ActionAnswer(), { action, param1: Number(param1), ...marks });
    if (typeof target === 'function') target(answer);
    else if (target) Common.evtMgr.dispatch(target, answer);
  }
}

/** How an offer stands: its words, then how each line does. */
function stateOf(offer: Occasion): string[] {
  const { isRunning } = Logics.funnyActLogic;
  const lines = linesOf(offer).map(
    ({ words, parts: [{ isGone, refusal }] }) => `${plain(words)} ${isGone ? 'taken' : refusal ? `"${plain(String(refusal))}"` : 'free'}`,
  );
  return [isRunning.call(Logics.funnyActLogic, offer) ? 'it stands there' : 'it is gone', plain(offer.desc), ...lines];
}

/** What a feature offers on this channel, and what the server's answers change. */
function offersOf(module: ModuleBase): string[] {
  const { commonLogic, profileLogic } = Logics;
  const told: string[] = [];
  const buffs = (): string => [...profileLogic.buffs, commonLogic.showPlatFormBuff && 'told of', commonLogic.platFormBuff && 'on'].filter(Boolean).join(' ');
  // This spy and the next two record and still call through, whereas the icon data is replaced:
  // each function gets one object of its own, and what is written into it is read back as the
  // icon.
  const redrawn = vi.spyOn(Occasion.prototype, 'dataChanged');
  const registered = vi.spyOn(DialogUtils, 'registerFunc');
  const windows = vi.spyOn(DialogUtils, 'register');
  const icons: Record<number, { skinName?: string }> = {};
  const pictures = vi.spyOn(Logics.mainScreenLogic, 'getRegisterNotifyData').mockImplementation((fun) => (icons[fun] ??= {}) as never);
  let had = buffs();
  const tellBuffs = (when: string): void => {
    if (buffs() !== had) told.push(`buffs${when}: ${buffs()}`);
    had = buffs();
  };
  const request = asks(() => {
    module.initModule();
    module.loginOk?.();
  });
  // A copy, because asks() and the loop over the cards empty `asked` later.
  const questions = [...asked];
  const { occasions } = module;
  if (request) told.push(`${nameOf(occasions[0]?.fun)} asks ${request}`);
  tellBuffs('');
  for (const [fun, { skinName }] of Object.entries(icons)) if (skinName) told.push(`${nameOf(Number(fun))} has the icon ${skinName}`);
  for (const [fun, window] of windows.mock.calls) told.push(`${nameOf(fun)} opens ${String(window)}`);
  for (const [fun, caller, open] of registered.mock.calls) {
    // Opening is tried at once to see whether it leads to a gift card: the request then names the
    // dialog in third place and the card in fourth.
    asked.length = 0;
    open.call(caller, [null, false] as never);
    const card = asked.find(([, , screen]) => screen === 'GiftCardDialog')?.[3] as GiftCard | undefined;
    if (card)
      told.push(
        [
          nameOf(fun),
          'opens a card',
          card.picture && `with ${card.picture}`,
          card.takesCode && `that takes a code${asks(() => card.redeemed?.()) && ', asks anew when that was good'}`,
          asks(() => card.opened?.()) && 'and asks the publisher',
        ]
          .filter(Boolean)
          .join(' '),
      );
  }
  answerAll(module, questions, nothing);
  tellBuffs(', told of nothing');
  // The state after empty answers is the measure for all changes below.
  const before = occasions.map(stateOf);
  for (const offer of occasions) {
    const needs = needsOf(offer);
    // Needs are found for all lines, but at most 12 are told: of 15, the other three are only
    // counted.
    const lines = linesOf(offer).slice(0, MOST_LINES).map((line, i) => wordsOf(line, needs[i], line.calls !== false && canHave(line)));
    if (needs.length > MOST_LINES) lines.push(`… ${needs.length - MOST_LINES} more`);
    const { figure, panel, steps } = offer.content;
    // Ids run on from the function's number, so an offer whose id equals it is tab 1.
    const place = [`tab ${offer.id - offer.fun + 1}`, figure && `figure ${figure.code} ${figure.id}`, panel && String(panel), timesOf(offer)]
      .filter(Boolean)
      .join(', ');
    for (const step of steps?.(offer) ?? [])
      if (!step.isGone) lines.push(`[${step.label}]${step.refusal ? ` "${String(step.refusal)}"` : ''}${calls(step) ? ' •' : ''}`);
    told.push(...[`(${place}) ${plain(offer.desc)}`, ...lines].map((line) => `${nameOf(offer.fun)} ${offer.name}: ${line}`));
  }
  for (const answer of answers) {
    redrawn.mockClear();
    answerAll(module, questions, answer);
    tellBuffs(`, told ${answer.join(' ')}`);
    occasions.forEach((offer, i) => {
      const changes = stateOf(offer).filter((line) => !before[i].includes(line));
      // Tells that the answer changed the offer's words, but dataChanged() was not called on it
      // since mockClear().
      if (changes.length && !redrawn.mock.contexts.includes(offer)) changes.push('but nobody draws it anew');
      if (changes.length) told.push(`${nameOf(offer.fun)} ${offer.name}, told ${answer.join(' ')}: ${changes.join('; ')}`);
    });
  }
  // Back to nothing, so that the next feature does not start on these marks in the shared Logics.
  answerAll(module, questions, nothing);
  // Otherwise the calls recorded here would be read again for the next feature.
  for (const spy of [redrawn, registered, windows, pictures]) spy.mockRestore();
  return told;
}

/** From which number on he may. */
function from(word: string, numbers: readonly number[], may: (number: number) => boolean): string {
  const first = numbers.find(may);
  return first === undefined ? '' : `${word} ${first}`;
}

const MEMBERS_BUFF = 905;
/**
 * Each limit looked for stands beside the number just below it, so that a limit of 10 shows as
 * "paid 10". A limit between two samples would show as the higher one.
 */
const PAID = [0, 9, 10, 999, 1000, 9999, 10_000];
const GROWN = [1, 999, 1000, 1099, 1100, 9999];

/** What differs by the channel beside gifts. */
function rulesOf(words: string[]): string[] {
  const told: string[] = [];
  const { player } = Game;
  let paid = 0;
  // The getter reads `paid` at each call, so speaks() can change the sum without a new spy.
  vi.spyOn(Logics.vipCardLogic, 'rmbRecharge', 'get').mockImplementation(() => paid);
  // Sets both values every time, with nothing paid and level 1 unless told, so that one trial
  // leaves nothing to the next.
  const speaks = (channel: number, by: { paid?: number; level?: number }): boolean => {
    paid = by.paid ?? 0;
    player.level = by.level ?? 1;
    return new ChatSender().send(channel, 5, 'xin chào', 0, 0);
  };
  const byRule = new Map<string, number[]>();
  for (const channel of Object.keys(chats).map(Number).filter((key) => chats[key]!.isChat)) {
    words.length = 0;
    const isFree = speaks(channel, {});
    const [refusal] = words;
    const ways = [from('paid', PAID, (sum) => speaks(channel, { paid: sum })), from('level', GROWN, (level) => speaks(channel, { level }))];
    // Somebody may speak and still be told something; then that is what the channel asks for.
    const rule = isFree ? refusal ?? 'nothing' : `${ways.filter(Boolean).join(' or ')}, else ${refusal}`;
    byRule.set(rule, [...(byRule.get(rule) ?? []), channel]);
  }
  for (const [rule, on] of byRule) told.push(`chat ${on.join(' ')} asks for ${rule}`);
  Game.webParam.adult = 0;
  words.length = 0;
  // So much is paid that the sum cannot be the reason for a refusal. Messages are kept in quotes
  // and function names without, which the next line relies on.
  speaks(2000, { paid: 1e9 });
  told.push(`who has not proved who he is ${words.some((word) => word.startsWith('"')) ? `reads ${words.at(-1)}` : 'speaks'}`);
  Game.webParam.adult = 1;
  // Different numbers for each field, so that the request shows which one went where.
  Object.assign(player, best, { platformLevel: 3, playerSuperPlayLevel: 8 });
  Object.assign(Logics.commonLogic, { gmlev: 4, xianmengName: 'Hội', headUnreal: 21, headFrameUnreal: 22, headBubbleUnreal: 23 });
  told.push(`what a line tells of him: ${asks(() => new ChatSender().send(2000, 5, 'xin chào', 0, 0))}`);
  Object.assign(player, best);
  const badge = (platformLevel: number, pf = Number(Game.webParam.pf)): string =>
    /\w+\.png/.exec(Logics.chatLogic.formatPattern({ channel: 2000, senderId: 5, senderName: 'Mai', platformLevel, pf } as ChatLine, ''))?.[0] ?? '-';
  told.push(`beside the names of members: ${TEN.map((level) => badge(level)).join(' ')}; of another channel's ${badge(9, 99)}`);
  const tip = Logics.buffLogic.tipOf(MEMBERS_BUFF)?.content as (() => string) | undefined;
  const buff = new YbRedPacketBuffTips();
  const coloured = (text: string): string => plain(text.replace(/<span style='color:(#\w+)'>/g, '$1 '));
  const rows = TEN.map((level) => {
    Object.assign(player, { platformLevel: level, playerSuperPlayLevel: level });
    buff['fill']();
    return [tip?.(), buff.__labDesc1.innerHTML, buff.__labDesc2.innerHTML].filter(Boolean).map((text) => coloured(text!)).join(', ') || 'nothing';
  });
  // Each different text is told once, with the first level that has it: 0 to 2 alike and 3 to 10
  // alike give two entries, at 0 and at 3.
  told.push(`more experience for members from level ${[...new Set(rows)].map((row) => `${rows.indexOf(row)}: ${row}`).join('; ')}`);
  Object.assign(player, best);
  return told;
}

/** Rights of kinds that the local host gives nobody. */
const otherRights = Object.fromEntries(
  [{ type: 201, desc: 'Quà Qelo' }, { type: 12 }].flatMap((right, i) =>
    [0, 1, 2].map((place) => {
      // The ids are 1000 to 1002 and 1100 to 1102. Spreading the 0 of the first place adds
      // nothing, so that one has no items, while places 1 and 2 open at 3 and 6.
      const id = 1000 + 100 * i + place;
      return [
        id,
        {
          id,
          platid: QELO,
          fun: GameFunNumber.PLATFORMRIGHT,
          rank: i,
          ...right,
          ...(place && { desc: 'Lv%1', openvalue: 3 * place, index: place, items: '5*10' }),
        },
      ];
    }),
  ),
);

/** Where a publisher has nothing he may leave a cell empty, or write "0". */
const nothingThere = Object.fromEntries(
  ['prize', 'needtips', 'address', 'address2', 'address3', 'platicon', 'platicon2', 'time2', 'time3'].map((column) => [column, '0']),
);

/** Channels that a made-up title and look belong to. One number holds that of another channel. */
const owners = [14_009, 21_008, 24_000];

/** What people here look like, and what can be worn. */
function looksOf(): string[] {
  const worn: string[] = [];
  const pictures: string[] = [];
  Game.jsons = { ...Game.jsons, title: { 1: { id: 1, rid: '14:oviq,1:qelo,24:far', platform: owners.join('|') } } } as never;
  // Only as much of an actor as the proxy needs here; the effects it is told to play are noted in
  // `worn`.
  const title = new TitleProxy({ isReadyOk: true, realVisible: true, effectPlay: { playUntil: (effect: string) => worn.push(effect) } } as never);
  title.addTitle(1);
  title.updateReady();
  const isOpenFor = { type: 1, platform: String(owners[0]), opentype: 3 } as never;
  const days = [2, 3].map((day) => {
    vi.spyOn(Common.timMgr, 'openServerDay', 'get').mockReturnValue(day);
    return isOpen(isOpenFor);
  });
  const isListed = TEN.some((color) => looks.listed!({ id: 101, color, rid3d: 'x', platform: owners[0] } as never, true, () => undefined));
  const plate = { addPart: () => ({ setTexture: (picture: string) => pictures.push(picture) }), drop() {}, layoutLater() {} };
  // The setter is called on a plain object, so no name plate has to be built.
  Object.getOwnPropertyDescriptor(PlayerName.prototype, 'realm')!.set!.call(plate, 3);
  const { desc } = rechargeHub['arrange']([])[0].data as { desc(): string };
  return [
    `a title of ${owners.join(' ')} is ${worn.join() || 'not shown'}`,
    `a title of ${owners[0]} from day 3 on is there on days 2 and 3: ${days.join(' ')}`,
    `a look of ${owners[0]} is ${isListed ? 'listed' : 'not there'}`,
    `the picture of a realm is ${pictures.join()}`,
    `where he recharges: ${plain(desc())}`,
  ];
}

/** All that the channels have of their own: a line for each thing, first what features offer there. */
export async function channelFacts(launch: Readonly<Record<string, unknown>>): Promise<string[]> {
  const tables = (await loadTables()).all('res') as Record<string, Rows>;
  const words: string[] = [];
  vi.stubGlobal('flashvars', launch);
  // The promise never settles, so nothing that waits for an answer goes on by itself; answers are
  // given by answerAll().
  vi.stubGlobal('fetch', (url: string) => {
    asked.push([url]);
    return new Promise(() => {});
  });
  vi.spyOn(DialogUtils, 'openDialogBySystmeId').mockReturnValue(undefined as never);
  // Everything is open, so that what differs is due to the channel. The function's name goes into
  // `words` without quotes, unlike messages.
  vi.spyOn(Logics.distributeLogic, 'isFunctionOpen').mockImplementation((fun, tells) => {
    if (tells) words.push(nameOf(fun));
    return true;
  });
  vi.spyOn(Logics.messageLogic, 'showSystemTips').mockImplementation((text) => void words.push(`"${plain(text)}"`));
  vi.spyOn(Logics.messageLogic, 'post').mockImplementation(({ text }) => void words.push(`"${plain(text)}"`));
  // A fixed time keeps the offers with a window the same on every run.
  Common.timMgr.serverTime = Date.UTC(2026, 5, 10);
  Object.assign(Game, { gotoURL: () => {}, showService: () => {} });
  Object.assign(Game.player, best);
  const [gifts, rules] = [new Map<string, Set<number>>(), new Map<string, Set<number>>()];
  for (const channel of talking) {
    WebParam.Inst().init({ ...launch, platform: Math.floor(channel / 1000), pf: channel % 1000 });
    const own = rowsFor(channel, tables);
    const withIcons = { ...own.mixweiduan[QELO], platicon: 'home.png', platicon2: 'group.png', time2: '2606010000-2607312359' };
    const clients = Object.entries({ ...own.mixweiduan, [QELO]: withIcons }).map(([id, row]) => [id, { ...nothingThere, ...row }]);
    Game.jsons = { ...own, platformright: { ...own.platformright, ...otherRights }, mixweiduan: Object.fromEntries(clients) as Rows } as never;
    // The logics live on from channel to channel, and what one channel left would show up under
    // the next.
    Logics.buffLogic['tips'].clear();
    Logics.profileLogic.buffs.clear();
    Object.assign(Logics.commonLogic, { showPlatFormBuff: false, platFormBuff: false });
    const note = (places: Map<string, Set<number>>, lines: readonly string[]): void => {
      for (const line of lines) {
        // Lines that differ only by the channel's number in a path become one.
        const known = line.replace(`/${channel}.`, '/CHANNEL.');
        places.set(known, (places.get(known) ?? new Set()).add(channel));
      }
    };
    for (const { opens, script } of Object.values(features)) if (opens?.isHere?.()) note(gifts, offersOf((await script()).module));
    note(rules, [...rulesOf(words), ...looksOf()]);
  }
  return [...gifts, ...rules].map(([line, on]) => `  ${line}   ${named(on, talking)}`);
}
