/*
 * Times one more line arriving in a filled, open chat against the same kind of change made
 * straight in the DOM. The chat is filled first, opened and stepped through frames; only then are
 * its line elements copied as HTML into a second column on the same page. Each round then times
 * the game's turn and the hand's turn, both ending in a forced layout, and the medians are
 * returned.
 */
import { Page } from '#engine/dom/Page';
import { frames } from '#engine/frames';
import { pictures } from '#engine/pictures';
import { stage } from '#engine/Stage';
import { Channel } from '#game/chat/channels';
import { MessageBigView } from '#game/chat/ui/MessageBigView';
import { Common } from '#game/Common';
import { testGame } from '#game/data/testGame';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import '#layouts/sharedPictures';

// Runs on a page of its own: lines that come into the open large chat, and the same elements written by hand.

const LINES = 100;
const words = [
  'Còn thiếu hai người đi Tháp Tiên tầng 40!',
  'Ai đổi Linh thạch lấy Tử Vân Chi không? /11',
  'Tối nay 20:00 thủ sơn môn, mọi người nhớ đến nhé. Ai đến muộn thì vào sau cũng được.',
];

/** Reading a size makes the browser lay out what was changed. */
const layOut = (element: Element): number => element.getBoundingClientRect().height;

/** Milliseconds of the middle line, for the game and by hand, measured in turns. */
export async function measure(rounds: number): Promise<{ game: number; hand: number }> {
  testGame();
  Object.assign(Game.player, { id: 1 });
  Object.assign(Common, { tipsManager: { register() {} } });
  Logics.distributeLogic.isFunctionOpen = () => true;
  pictures.format = (url) => `/${url}`;
  const page = Page.open();
  await new Promise((done) => setTimeout(done, 200));
  const chat = stage.addChild(new MessageBigView());
  // Sender ids run from 2 to 8, so no line comes from the player, whose id is 1.
  const say = (i: number): void => {
    const line = { channel: Channel.world, senderId: 2 + (i % 7), senderName: 'Tiểu Hồ Ly', text: words[i % words.length] };
    Logics.chatLogic.onMessage({ ...blank, ...line }, line.text);
    chat.onPattern(Channel.world, 0, '');
  };
  for (let i = 0; i < LINES; i++) say(i);
  chat.open(0);
  // 80 frames of 16 ms give the chat 1280 ms of game time before its elements are copied.
  for (let i = 0; i < 80; i++) frames.step(16);
  const column = columnOf(page.element);
  const elements = [...column.children].map((cell) => cell.outerHTML);
  const host = document.createElement('div');
  host.style.cssText = 'position:absolute;left:500px;top:0;width:400px;height:700px;overflow:hidden';
  const list = host.appendChild(document.createElement('div'));
  list.innerHTML = elements.join('');
  page.element.querySelector('#ui')!.append(host);

  const times: Record<'game' | 'hand', number[]> = { game: [], hand: [] };
  for (let round = 0; round < rounds + 20; round++) {
    let start = performance.now();
    say(round);
    frames.step(16);
    layOut(page.element);
    times.game.push(performance.now() - start);
    // The wait lies outside both timed spans, so work the browser does between tasks counts for
    // neither side.
    await new Promise((done) => setTimeout(done));

    start = performance.now();
    // Appending empties a template's content, so each round needs a new one.
    const template = document.createElement('template');
    template.innerHTML = elements[round % elements.length];
    list.append(template.content);
    // One goes for each that comes, so the column keeps its length in every round.
    list.firstElementChild!.remove();
    list.style.transform = `translate(0,${-round}px)`;
    layOut(page.element);
    times.hand.push(performance.now() - start);
    await new Promise((done) => setTimeout(done));
  }
  // The first 20 rounds are warm-up and dropped. With 200 rounds, 220 times are taken and the
  // result is index 100 of the 200 sorted ones.
  const middle = (list: number[]): number => list.slice(20).sort((a, b) => a - b)[rounds >> 1];
  return { game: middle(times.game), hand: middle(times.hand) };
}

const blank = {
  colour: 0, style: 0, time: 0, vipLevel: 0, profession: 11, level: 60, platformLevel: 0, sendFlag: 0, receiverId: 0, titleLevel: 0, fightPower: 0,
  guildName: '', online: 1, ip: 0, head: 0, headFrame: 0, headBubble: 0, pf: 0, needMarqueeText: false,
};

/** The element that holds the lines: no other has so many children. */
function columnOf(root: Element): Element {
  // On a tie the earlier element in document order stays.
  return [...root.querySelectorAll('*')].reduce((most, element) => (element.childElementCount > most.childElementCount ? element : most));
}
