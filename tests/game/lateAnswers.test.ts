/*
 * Lets answers come late, twice or not at all, and looks at what the client makes of it. Nearly
 * all cases write into one log: replaced functions, made views and dialogs add to it, and the
 * whole log is compared, so both order and number count. Time stands still unless a case lets it
 * pass, and screens wait until arrive() is called. Three tables follow each other: cases with a
 * log of their own, requests that rest until an answer or a time limit, and requests over HTTP
 * that may go out just once.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventManager } from '#core/EventManager';
import { stage } from '#engine/Stage';
import { pass } from '#engine/testTime';
import { View } from '#engine/View';
import { CommonActivityMainData } from '#game/activity/CommonActivityMainData';
import { PassContent } from '#game/activity/passes';
import { Roll } from '#game/arena/Roll';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { fixedRows } from '#game/data/table';
import { eventMap } from '#game/eventmap/EventMap';
import { HuntStore } from '#game/draws/HuntStore';
import { Game } from '#game/Game';
import { StatusType } from '#game/status/StatusType';
import { Logics } from '#game/Logics';
import { Collected } from '#game/looks/Collected';
import { TransferResult } from '#game/map/TransferKind';
import { beginStay, leaveStay } from '#game/map/stay';
import { SingleView } from '#game/module/screens';
import { ModuleEvent } from '#game/ModuleEvent';
import { huntNotices } from '#game/net/commands/huntNotices';
import { itemInfo } from '#game/net/ItemRecords';
import { Repeated } from '#game/net/Repeated';
import { setLogic } from '#game/net/testClient';
import { whoIs } from '#game/player/whoIs';
import { RankList } from '#game/rank/RankList';
import { RemindKind } from '#game/remind/RemindData';
import { TaskPanels } from '#game/task/TaskPanels';
import { AutoTransferInfo, TransferTarget } from '#game/task/AutoTransferInfo';
import { TimerBars } from '#game/task/TimerBars';
import { AskCard } from '#game/team/ui/AskCard';
import { TransferProxy } from '#game/task/TransferProxy';
import { MessageBoxDialog } from '#game/ui/ask/MessageBoxDialog';
import { testScreens } from '#game/ui/testScreens';
import { WebParam } from '#core/WebParam';
import { crossserver3v3Module } from '#modules/crossserver3v3/Crossserver3v3Module';
import { module as strength } from '#modules/hefuactchuangong/HeFuActChuanGongModule';
import { hxModule } from '#modules/hxui/HXModule';
import { module as mountainSea } from '#modules/shanhaiequip/ShanHaiEquipModule';
import { singleCrossModule } from '#modules/singlecross/SingleCrossBattleModule';
import { BottleAct } from '#modules/valdboss/bottles';
import { valdBossModule } from '#modules/valdboss/ValdBossModule';
import { CreatRoleLogic } from '../../lander/create/CreatRoleLogic';
import { LanderManager } from '../../lander/LanderManager';
import { Mobile } from '../../lander/mobile/Mobile';

/* Who asks twice before anything has come, is answered twice, or too late: each line tells what comes of it. */

/** What was shown, asked and done, in order. */
let log: unknown[];
/**
 * Gives a function and writes nothing itself; only the call of that function leaves a trace. It
 * looks up log when called, so it writes into the current one even after log was replaced.
 */
const note = (what: unknown) => () => void log.push(what);

/** Screens are on their way until this is called. */
let arrive: () => void;

beforeEach(() => {
  // Only these are replaced; other ways of waiting go on in real time.
  vi.useFakeTimers({ toFake: ['performance', 'Date', 'setTimeout', 'setInterval', 'clearTimeout', 'clearInterval'] });
  // The one item type that the cases below give out, put into stores and list as a gift.
  testScreens({ itemtype: { 7: { id: 7, name: 'Ngọc', color: 2 } } });
  log = [];
  const coming: (() => void)[] = [];
  // The queue is emptied before the first screen is made. One that is asked for meanwhile waits
  // for the next call.
  arrive = () => { for (const come of coming.splice(0)) come(); };
  // Nobody gets a view at once: the request is put into the queue, and the class is made only when
  // it arrives. Dialogs, below, merely leave their name.
  Common.moduleMgr.getScreen = (_feature, name, use) => void coming.push(() => use(viewOf(name) as never));
  Common.dlgMgr.openByName = ((_feature: string, name: string) => void log.push(name)) as never;
});
afterEach(() => {
  // Views left by one case would otherwise still be on the stage in the next.
  stage.removeChildren(true);
  vi.useRealTimers();
});

/** A view that tells when it is made. */
function viewOf(name: string) {
  return class extends View {
    isPopup = true;
    viewType = 0;
    constructor() {
      super();
      // Written when the view is made, not when it is asked for, so a name in the log means that a
      // screen has really come.
      log.push(name);
    }
    setData({ item }: { item: number }): void { log.push(item); }
    remove(): void { this.removeSelf(); }
    update(): void {}
  };
}

const work = (item: number) => ({ seconds: 3, text: '', task: 0, item, actor: 0, done: note('done') });

// Each entry has its name, what is done, and the log that must come of it. An empty list means
// that nothing at all may happen.
test.each<[name: string, run: () => void, comes: unknown[]]>([
  ['a work that is begun again goes on', () => {
    const bars = new TimerBars();
    // Three requests before the bar has arrived make one bar, and it gets the last item. Showing 2
    // once more later changes nothing, so the log ends with one 2.
    for (const item of [1, 2, 2]) bars.show(work(item));
    arrive();
    bars.show(work(2));
    arrive();
  }, ['TimerBar', 2]],
  ['a work that was broken off has no bar', () => {
    const bars = new TimerBars();
    bars.show(work(1));
    // Taken back while the bar is still on its way; its arrival must not bring it up.
    bars.remove();
    arrive();
  }, []],
  ['of two panels of tasks the last one stands', () => {
    setLogic('mapLogic', { whenSeen: (seen: () => void) => seen() });
    Logics.mainScreenLogic.addViewClean = () => {};
    const panels = new TaskPanels();
    // Only the last name wanted is made, and once, though it was asked for twice. The empty name
    // further down takes back the request before it, so the first panel does not come either.
    for (const name of ['TaskPanel', 'DaramTaskPanel', 'DaramTaskPanel'] as const) panels.show(name);
    arrive();
    panels.show('TaskPanel');
    panels.show('');
    arrive();
  }, ['DaramTaskPanel']],
  ['a view that was closed does not come', () => {
    const view = new SingleView('task', 'FirstTaskPanel', note('placed'));
    view.show();
    // Closing comes before arrival, so the first request is void. The two later ones share a
    // single view, which is placed once.
    view.close();
    arrive();
    for (let i = 0; i < 2; i++) view.show();
    arrive();
  }, ['FirstTaskPanel', 'placed']],
  ['who lives again before he is asked how is not asked; who has paid for it fights on, once', () => {
    const { autoFightLogic, deathLogic } = Logics;
    setLogic('storyLogic', { player: {}, getActorById() {} });
    setLogic('mapLogic', { isCity: () => false });
    autoFightLogic.fightOn = note('fights on');
    // Says that he wants to live again on the spot; this is what makes him fight on afterwards.
    deathLogic.inPlace.ask();
    const isDead = vi.spyOn(deathLogic, 'isDead', 'get');
    // He dies, lives, and is reported alive again. The first report sends for a screen, the second
    // calls it off and lets him fight on, the third must not do so again. Nothing appears on
    // arrival.
    for (const is of [true, false, false]) {
      isDead.mockReturnValue(is);
      deathLogic.onStatusChanged({ roleID: Game.player.id, changedIDs: [StatusType.dead] });
    }
    arrive();
  }, ['fights on']],
  ['a reminder is answered once, and never when it was refused', () => {
    const [first, second] = [1, 2].map((mainID) => ({ remindType: RemindKind.cardEnded, mainID, priority: 1, callback: note(mainID) }));
    // The second answer finds the reminder already dealt with. For the other one the refusal has
    // the same effect.
    for (let i = 0; i < 2; i++) Logics.notifyLogic.answer(first);
    Logics.notifyLogic.refuse(second);
    Logics.notifyLogic.answer(second);
  }, [1]],
  ['news of a player answer who asked about him last, once', () => {
    // The question about 6 takes the place of the one about 5, so news of 5 reaches nobody. The
    // second news of 6 finds the question answered.
    for (const id of [5, 6]) whoIs(id, note(id));
    for (const playerId of [5, 6, 6]) Common.evtMgr.dispatch(ModuleEvent.otherPlayerInfo, { playerId } as never);
  }, [6]],
  ['of who is not found nothing comes later; who was asked about after him has his own time', () => {
    const tell = (playerId: number): void => void Common.evtMgr.dispatch(ModuleEvent.otherPlayerInfo, { playerId } as never);
    // The question about 5 is put at 0 seconds and the one about 6 at 7. At 9 seconds the time of
    // the first would be up, but 6 is still heard. The last question is answered after 8.1
    // seconds, too late, and leaves nothing.
    whoIs(5, note(5));
    pass(7000);
    whoIs(6, note(6));
    pass(2000);
    tell(6);
    whoIs(7, note(7));
    pass(8100);
    tell(7);
  }, [6]],
  ['who comes out half a minute later has forgotten where he wanted to go', () => {
    let isIn = true;
    setLogic('mapLogic', { isCopyMap: () => isIn });
    beginStay(log, { leave: note('out'), givesUp: () => undefined });
    // Asks to be led out and remembers where to go next. The map changes only after 30.1 seconds,
    // when that wish has lapsed, so 'there' does not follow.
    leaveStay(note('there'));
    pass(30_100);
    isIn = false;
    Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap, 0 as never);
    pass(200);
  }, ['out']],
  ['a roll that nobody answers is over after a while; one that was answered is not', () => {
    const roll = new Roll(new View(), Array.from({ length: 5 }, (_, x) => ({ x, y: 0 })), note('over'));
    // Without an answer the roll is over within 8.1 seconds and no longer on. With begin() called
    // in time the same wait leaves it on.
    for (const isAnswered of [false, true]) {
      roll.ask();
      if (isAnswered) roll.begin(1);
      pass(8100);
      log.push(roll.isOn);
    }
  }, ['over', false, true]],
  ['what is asked again and again ends without an answer, and can begin anew', () => {
    // push gives the new length, so the function reports true, that the request has gone out. The
    // last argument is called when the answer stays away.
    const raising = new Repeated(Game.uiSprite.addChild(new View()), () => 1, () => Boolean(log.push('asked')), note('ends'));
    raising.run();
    pass(8100);
    // An answer that comes after the end must not set it going again; only the next run() asks
    // anew.
    raising.came();
    raising.run();
  }, ['asked', 'ends', 'asked']],
  ['a flight is asked for once, until it has ended', () => {
    setLogic('mapLogic', { isCanFly: () => true, requestTransfer: (map: number) => log.push(map) });
    const fly = new TransferProxy(new View());
    fly.info = new AutoTransferInfo(9, 1, 1102, TransferTarget.task, 0);
    // The second click finds the first flight still under way. A refusal such as badPlace ends it
    // as well, or he could not fly again after one failure.
    for (let i = 0; i < 2; i++) fly.onClickFly();
    Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap, 0, TransferResult.badPlace);
    fly.onClickFly();
  }, [1102, 1102]],
  ['who was led out goes where he wanted, once', () => {
    let isIn = true;
    setLogic('mapLogic', { isCopyMap: () => isIn });
    beginStay(log, { leave: note('out'), givesUp: () => undefined });
    leaveStay(note('there'));
    isIn = false;
    // The first change of map takes him where he wanted to go and uses up the wish; the second
    // finds none.
    for (let i = 0; i < 2; i++) {
      Common.evtMgr.dispatch(ModuleEvent.msgTransferSuccessedChangeMap, 0 as never);
      pass(200);
    }
  }, ['out', 'there']],
  ['an event asks how it goes on once in five seconds, however often its map is entered', () => {
    setLogic('mapLogic', { mapId: 9 });
    const event = eventMap({ fun: GameFunNumber.WORLDBOSS, maps: 9, enter() {}, leave() {}, again: note('asked') });
    // Entering twice puts off the question or joins it to the first; within 5.1 seconds it is
    // asked just once.
    for (let i = 0; i < 2; i++) event.onMapChanged();
    pass(5100);
  }, ['asked']],
  ['the gifts of a pass are told once', () => {
    // Hides the imported pass() within this case; no time goes by here.
    const pass = new CommonActivityMainData(700);
    const row = { fun: 1, num: 1, items: '7*1' };
    // The first row describes the pass itself, the two after it its gifts, with the conditions 1
    // and 2.
    pass.fromConfig({ id: 70_000, fun: 1, actionid: 3188, contenttype: PassContent.market } as never);
    for (const i of [1, 2]) pass.fromConfig({ ...row, id: 70_000 + i, condition: String(i) } as never);
    pass.onServerInfo(['5', '0', '0', '0']);
    pass.content.all!(pass);
    // The same news comes twice after all gifts were asked for. The first opens the dialog, the
    // repetition must not.
    for (let i = 0; i < 2; i++) pass.onServerInfo(['5', '3', '0', '0']);
  }, ['CommonRewardsDialog']],
  ['a ranking asks for a page each time, for his own place until it is known', () => {
    // Pages are logged by their first place, so 11 stands for the second page of ten.
    Object.assign(Logics.rankLogic, { requestRankData: (_type: number, first: number) => void log.push(first), requestMyRank: note('own') });
    const list = new RankList({ type: 3 });
    list.turn(1);
    // His own place is known from here on, so the second page is asked for without it.
    list.takeMine(3, 1, 100);
    list.turn(2);
    const tiered = new RankList({ type: 4, tiers: [], most: 20 });
    // Up to 20 places are wanted, so the first turn asks for both pages, 1 and 11, and for his own
    // place. The second turn asks only for his place, which is still unknown.
    for (let i = 0; i < 2; i++) tiered.turn(1);
  }, [1, 'own', 11, 1, 11, 'own', 'own']],
  ['the second press of a quick pair answers no other question', () => {
    // The least that a card needs: time left, open, and an answer that is logged.
    class Card extends AskCard {
      protected readonly question = '';
      protected readonly msLeft = 9000;
      protected readonly isOpen = true;
      protected answer(agrees: boolean): void { log.push(agrees); }
    }
    // With 0 or 400 ms between two presses only the first card is answered, with 600 both are: 1 +
    // 1 + 2 answers.
    for (const after of [0, 400, 600]) {
      const cards = [new Card(), new Card()].map((card) => Game.uiSprite.addChild(card));
      for (const card of cards) {
        card.__btnAgree.event('click', { target: card.__btnAgree });
        pass(after);
      }
      // Keeps the last press of one round from silencing the first of the next.
      pass(600);
    }
  }, [true, true, true, true]],
  ['a quick second press answers no question that took the place of another one, or follows it', () => {
    // The handler gets 0 for a question that was pushed aside and a true value for one agreed to,
    // which may lead on to the next question.
    const ask = (name: string, then = (): void => {}): void => {
      const handler = (result: number): void => {
        log.push(`${name} ${result}`);
        if (result) then();
      };
      Common.dlgMgr.open(MessageBoxDialog, { text: name, handler });
    };
    const agree = (): void => {
      log.push('agrees');
      Common.dlgMgr.getDialog(MessageBoxDialog)!.__okBtn.event('click');
    };
    ask('first');
    // Opening the second dialog ends the first with 0, before anybody has pressed.
    ask('second', () => ask('third'));
    // The press right after a question has appeared is ignored; half a second later it counts. The
    // first round thus answers the second question and brings up the third, and the next round
    // does the same with that one.
    for (let i = 0; i < 2; i++) {
      agree();
      pass(500);
      agree();
    }
  }, ['first 0', 'agrees', 'agrees', 'second 1', 'agrees', 'agrees', 'third 1']],
  ['what is asked again and again begins once, and goes on with each answer', () => {
    const raising = new Repeated(Game.uiSprite.addChild(new View()), () => 1, () => Boolean(log.push('asked')));
    // The second run() finds it already begun. After that it is the answers that drive it: two of
    // them bring two more requests.
    for (let i = 0; i < 2; i++) raising.run();
    log.push('answered');
    for (let i = 0; i < 2; i++) raising.came();
  }, ['asked', 'answered', 'asked', 'asked']],
  [
    'of tasks that begin by themselves the next one is taken when the server has nothing to say to the last',
    () => {
      const { taskLogic } = Logics;
      const rows = [16, 17].map((id) => [id, { id, sort: 2, startnpc: 5 }]);
      // Both tasks suit him, and answerNPC only logs the id, so the server stays silent.
      Object.assign(taskLogic, {
        isKnown: true,
        availableTasks: Object.fromEntries(rows),
        suits: () => true,
        answerNPC: (_npc: number, id: number) => log.push(id),
      });
      // While 16 waits for its answer the second call takes nothing. After 8.1 seconds of silence
      // 17 has its turn, and 16 is not tried again.
      for (let i = 0; i < 2; i++) taskLogic['takeOffer']();
      log.push('later');
      pass(8100);
    },
    [16, 'later', 17],
  ],
  ['whom he has asked to share his strength is left in peace for half a minute', () => {
    Object.assign(strength, { refusal: () => undefined });
    // Only the last argument is logged, the id of the one who is asked.
    Object.assign(Game.commander.msgAction, { toAskChuanGong: (...asked: number[]) => log.push(asked.at(-1)) });
    for (const id of [5, 5, 6]) strength.toAskChuanGong(1, id);
    // The rest is measured by the server's time, so that is moved on, by a second more than half a
    // minute, instead of letting timers run.
    Common.timMgr.serverTime += 31_000;
    strength.toAskChuanGong(1, 5);
  }, [5, 6, 5]],
  ['who has just met somebody in the arena rests before he looks for the next one', () => {
    singleCrossModule.onMatchedPlayerInfo(1, 1, 'An');
    // Matched on the number of seconds in any form, since only the beginning of the refusal
    // matters.
    log.push(singleCrossModule['matchRefusal']());
  }, [expect.stringMatching(/^Nghỉ tay \d+ giây/)]],
  ['who waits for a fight looks for no other one; he leaves the queue once, and not when the fight has begun', () => {
    // Outside the city and with a status that hinders him, each real search ends in a tip, which
    // makes 'looks' the trace of a search that got that far.
    setLogic('mapLogic', { isMainCity: () => false });
    // He has fallen: when he looks for somebody he reads that.
    Logics.statusLogic.hasStatus = () => true;
    Logics.messageLogic.showSystemTips = note('looks');
    // Both arenas have to keep to the same rules, hence the same four entries twice.
    for (const arena of [singleCrossModule, crossserver3v3Module]) {
      Object.assign(arena, { toCancelMatch: note('leaves') });
      arena['onQueue'](20_260_301_120_000);
      // He is waiting in the queue, so this search leaves no trace.
      arena.match();
      arena.fight.isIn = true;
      // Once the fight is on, leaving the queue must not be sent to the server. After it has been
      // switched off again, the first of two calls is sent and the second finds no queue.
      arena.leaveQueue();
      log.push('fights');
      arena.fight.isIn = false;
      for (let i = 0; i < 2; i++) arena.leaveQueue();
      arena.match();
    }
  }, ['ArenaQueueDialog', 'fights', 'leaves', 'looks', 'ArenaQueueDialog', 'fights', 'leaves', 'looks']],
  [
    'skills rest for a moment together, but for those that need not',
    () => {
      // The rows get the ids 1001, 2001 and 3001. Only the third skill has a flag, and it is the
      // one that need not rest.
      for (const [id, magicflag] of [
        [1, 0],
        [2, 0],
        [3, 8],
      ])
        Object.assign((Game.jsons.magiceffecttype ??= {}), { [1000 * id + 1]: { id: 1000 * id + 1, type: id, sortflag: 100, magicflag } });
      const { magicLogic } = Logics;
      magicLogic._startCoolDownPublic(1);
      // Skill 1 was used, yet 2 has to rest with it while 3 is free. After 400 ms 2 is free as
      // well.
      log.push([2, 3].map((type) => magicLogic.isInCD(type)));
      pass(400);
      log.push(magicLogic.isInCD(2));
    },
    [[true, false], false],
  ],
  ['all is taken out of a store one by one, however often that is asked for', () => {
    const [[kind, { in: come, out: gone }]] = huntNotices;
    const store = new HuntStore(kind);
    Game.commander.item.sendCheckOut = (_npc, _kind, id) => void log.push(id);
    Logics.itemLogic.checkPackageCount = () => true;
    // Fills the store through the same notices that the server would send.
    for (const id of [1, 2, 3]) Common.evtMgr.dispatch(come, itemInfo.make({ itemId: id, type: 7, amount: 1 }));
    for (let i = 0; i < 2; i++) store.takeAll();
    // That 3 has gone does not answer the request for 1. Only when 1 has gone is 2 asked for, and
    // the repeated notice does not lead any further.
    for (const id of [3, 1, 1]) Common.evtMgr.dispatch(gone, id);
  }, [1, 2]],
  ['a role is created once', () => {
    const creation = CreatRoleLogic.Inst();
    // Replaces the dispatch of a shared object, so it has to be given back at the end of the case.
    vi.spyOn(EventManager.Inst(), 'dispatch').mockImplementation(note('created'));
    creation.waitsFor = 'line';
    // The second call must find that the first is already on its way.
    for (let i = 0; i < 2; i++) creation.createRoleToServer();
    vi.restoreAllMocks();
  }, ['created']],
])('%s', (_name, run, comes) => {
  // The cases run without awaiting anything, so the log is complete as soon as run() returns.
  run();
  expect(log).toEqual(comes);
});

/** Who has been asked again rests until his answer has come, and else gives up after so long. */
test.each<[what: string, seconds: number, begins: () => { ask: () => void; answer: () => void }]>([
  ['a star of a collection', 1, () => {
    const steps = fixedRows([100, 101, 102, 103, 104].map((id) => ({ id })));
    const looks = new Collected({ rows: fixedRows([{ id: 1 }]), steps, mayHidePrice: true }, { raise: note('asked') });
    // The answer raises the star to 1, and with the steps up to 104 there is a next one to ask
    // for.
    return { ask: () => looks.raise(1), answer: () => looks.put(1, { star: 1 }) };
  }],
  ['the shape of a mountain-sea monster', 1, () => {
    Logics.commonLogic.shanHaiEquipMakeOver = [5];
    mountainSea.proxy.toCancel = note('asked');
    // The answer names the same shape that was asked for.
    return { ask: () => mountainSea.turn(5), answer: () => mountainSea.onShape(5) };
  }],
  ['a suit of looks', 8, () => {
    Object.assign(Game.jsons, { skinsuitskill: { 1: { id: 1, riding: 10_200 } } });
    // Enough pieces to let the suit be worn.
    hxModule.countInSuit = () => 4;
    hxModule.proxy.toUpHuanHua = note('asked');
    return { ask: () => hxModule.wearSuit(1), answer: () => hxModule.onQueryHxInfo([]) };
  }],
  [
    'a bottle of Valdor',
    8,
    () => {
      Object.assign(Game.commander.msgAction, { valdBottleMSG: note('asked') });
      return {
        ask: () => valdBossModule.openBottle(3),
        answer: () => valdBossModule['onAct']({ param1: BottleAct.OpenTreasureBox, param2: 0, param3: 0 } as never),
      };
    },
  ],
  ['all that lies in a store', 8, () => {
    const [[kind, { in: come, out: gone }]] = huntNotices;
    const store = new HuntStore(kind);
    Game.commander.item.sendCheckOut = note('asked');
    Logics.itemLogic.checkPackageCount = () => true;
    const put = (id: number): void => void Common.evtMgr.dispatch(come, itemInfo.make({ itemId: id, type: 7, amount: 1 }));
    put(1);
    // What was taken out is put back under the same id, or after the answer the store would be
    // empty and there would be nothing to ask for.
    return { ask: () => store.takeAll(), answer: () => { Common.evtMgr.dispatch(gone, 1); put(1); } };
  }],
])('%s is asked for once until the answer, or for %i seconds', (_what, seconds, begins) => {
  const { ask, answer } = begins();
  // Starts with an empty log and gives how many of two requests went out: 1 when the first passes
  // and holds back the second, 0 when both are held back.
  const askTwice = (): number => {
    log = [];
    for (let i = 0; i < 2; i++) ask();
    return log.length;
  };
  const first = askTwice();
  // Frees the next request at once, without any time going by.
  answer();
  const counts = [first, askTwice()];
  // Measured from the request after the answer. With 8 seconds, the tries at 7800 ms give 0 and
  // those at 8200 ms give 1. The vain tries in between must not lengthen the wait.
  for (const ms of [1000 * seconds - 200, 400]) {
    pass(ms);
    counts.push(askTwice());
  }
  expect(counts).toEqual([1, 1, 0, 1]);
});

/** Those who ask a service over HTTP. */
test.each<[what: string, ask: (service: string) => unknown]>([
  ['an identity', (authsubmit) => {
    // The address is set anew for each entry, as each service reads its own; the last entry has no
    // use for it.
    Game.webParam.authsubmit = authsubmit;
    return Logics.playerLogic.realName.submit('Nguyễn Văn An', '012345678901');
  }],
  ['a new role', (creaturl) => {
    Object.assign(WebParam.Inst(), { creaturl });
    CreatRoleLogic.Inst().createRole('An', 1, '');
  }],
  ['the way to the game', (loginUrl) => {
    Object.assign(WebParam.Inst(), { loginUrl });
    launcher.loginPHP();
  }],
  ['an account', () => Mobile.Inst().requestLogin()],
])('%s is asked for once until the service has answered', (_what, ask) => {
  // This promise stays open for good, so the service has not answered when the second request is
  // made.
  const fetch = vi.fn(() => new Promise(() => {}));
  vi.stubGlobal('fetch', fetch);
  // Nothing is awaited, for what is returned here might not come to an end.
  for (let i = 0; i < 2; i++) void ask('http://service.test');
  expect(fetch).toHaveBeenCalledTimes(1);
  vi.unstubAllGlobals();
});
/**
 * Made without running the constructor, so nothing of the start page is set up. It stands below
 * the table that uses it, which works because the entries run only after the whole module has been
 * read.
 */
const launcher = Object.create(LanderManager.prototype) as LanderManager;
