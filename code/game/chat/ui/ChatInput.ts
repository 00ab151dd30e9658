import { Events, type KeyEvent } from '#engine/Events';
import type { Sprite } from '#engine/Sprite';
import type { TextInput } from '#engine/TextInput';
import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { StringTable } from '#game/data/StringTable';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { DialogUtils } from '#game/module/DialogUtils';
import { ModuleEvent } from '#game/ModuleEvent';
import { StringUtils } from '#game/utils/StringUtils';
import { Channel } from '../channels';
import { SendFlag } from '../ChatLine';
import { EmotionView } from './EmotionView';

const UP = 38;
const DOWN = 40;
const KEPT = 3;
const LINE = 100;
/** A line that has died is given up at last after so long. */
const DIES_MS = 40_000;

/** Whom the player speaks to. */
export interface Listener {
  channel: number;
  receiverId?: number;
}

interface Entry {
  text: string;
  tagName: string;
  tagString: string;
}

interface Parts {
  __input: TextInput;
  __send: Sprite;
  emotions: Sprite;
}

/** How inputs differ; most do not. */
interface Manner {
  /** Most units of a line, a letter with marks being two; 100. */
  longest?(channel: number, isLinked: boolean): number;
  /** The shortest pause between two lines. */
  gapMs?(channel: number): number;
  /** A second link is refused instead of taking the place of the first. */
  oneLink?: boolean;
  /** The game goes on beside it: with his line said, the player's keys cast and open windows again. */
  besideGame?: boolean;
}

/**
 * Where a line for the chat is typed: its keys, emotions, link and history, and the rules that hold before it is sent. What is
 * refused stays there.
 */
export class ChatInput {
  private readonly input: TextInput;
  private readonly _historyArray: Entry[] = [];
  private _historyIndex = 0;
  private _inTagName = '';
  private _inTagString = '';
  private _lastSendTime = -Infinity;
  private _emotionView: EmotionView | null = null;
  /** To whom the last line went, and how many of his own the player had heard by then. */
  private underWay: (Listener & { heard: number }) | null = null;

  /** `listener` tells whom a line would reach now; nobody: it is not sent. */
  constructor(
    private readonly view: Sprite,
    { __input, __send, emotions }: Parts,
    private readonly listener: () => Listener | null,
    private readonly manner: Manner = {},
  ) {
    this.input = __input;
    __input.on(Events.enter, this, this.enter);
    __input.on(Events.keyDown, this, this.onKey);
    __input.on(Events.input, this, this.onInput);
    __send.on(Events.click, this, this.send);
    emotions.on(Events.click, this, () => this.toggleEmotions(emotions));
    Common.evtMgr.listen(ModuleEvent.systemEVTFatalError, this, this.takeBack);
    view.on(Events.destroyed, this, () => {
      this._emotionView?.destroy();
      Common.evtMgr.cancel(ModuleEvent.systemEVTFatalError, this, this.takeBack);
    });
  }

  /** The player writes, or has begun to. */
  get isBusy(): boolean {
    return this.input.focus || this.input.text !== '';
  }

  focus(): void {
    this.input.focus = true;
  }

  /** Puts a link's name, or just a name, behind what is typed. */
  appendTagInput(name: string, link: string, prefix = ''): void {
    if (link && this.hasLink) {
      if (this.manner.oneLink) return Logics.messageLogic.showSystemTips(StringTable.oneLinkOnly);
      this.input.text = this.input.text.replace(this._inTagName, '');
    }
    if (link) {
      this._inTagName = name;
      this._inTagString = link;
    }
    this.input.text += prefix + name;
    this.focus();
  }

  private send(): void {
    const listener = this.listener();
    const text = this.input.text.trim();
    if (!text || !listener) return;
    const { channel, receiverId = 0 } = listener;
    const now = Common.timMgr.serverTime;
    if (channel === Channel.guild && !Logics.commonLogic.xianmengName) {
      Logics.messageLogic.showSystemTips(StringTable.joinGuildFirst);
      // A closed function would say so in place of the reason.
      if (Logics.distributeLogic.isFunctionOpen(GameFunNumber.XIANMENG)) DialogUtils.show(GameFunNumber.XIANMENG);
      return;
    }
    if (!Game.player.isPMorGM() && now - this._lastSendTime < (this.manner.gapMs ?? gapMs)(channel)) return refuse(channel, StringTable.chatTooFast);
    const { hasLink } = this;
    const longest = this.manner.longest?.(channel, hasLink) ?? LINE;
    if (StringUtils.getStringLength(text) > longest) {
      const { mostLetters: limit, chatContent: what, hornContent: loud } = StringTable;
      return refuse(channel, (channel === Channel.loud ? loud : what) + StringUtils.format(limit, longest / 2));
    }
    const words = text.replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('|', '&#166;');
    const link = hasLink ? this._inTagString : '';
    const heard = Logics.chatLogic.ownLines;
    if (!Logics.messageLogic.sendMessage(channel, receiverId, words + link, 0, link ? SendFlag.linked : 0)) return;
    this.remember(text);
    this._lastSendTime = now;
    this.underWay = { channel, receiverId, heard };
    this.input.text = '';
    this.dropTag();
  }

  /** The connection is lost, and with it what was never heard: it stands in the input again, for those to whom it was said. */
  private takeBack(): void {
    const { underWay: sent } = this;
    this.underWay = null;
    const now = this.listener();
    if (!sent || this.input.text || sent.heard !== Logics.chatLogic.ownLines || Common.timMgr.serverTime - this._lastSendTime > DIES_MS) return;
    if (now?.channel !== sent.channel || (now.receiverId ?? 0) !== sent.receiverId) return;
    this.recall(this._historyArray[this._historyArray.length - 1]);
  }

  /** Whoever deletes a link's name has taken the link out. */
  private get hasLink(): boolean {
    return this._inTagString !== '' && this.input.text.includes(this._inTagName);
  }

  /** An empty line gives the keys back to the game. */
  private enter(): void {
    const isEmpty = !this.input.text.trim();
    if (!isEmpty) this.send();
    if (isEmpty || (this.manner.besideGame && !this.input.text)) this.input.focus = false;
  }

  private onInput(): void {
    if (!this.input.text) this.dropTag();
  }

  private onKey({ keyCode }: KeyEvent): void {
    const { length } = this._historyArray;
    if (!length || (keyCode !== UP && keyCode !== DOWN)) return;
    const next = this._historyIndex + (keyCode === UP ? -1 : 1);
    this._historyIndex = next < 0 ? length - 1 : next >= length ? 0 : next;
    this.recall(this._historyArray[this._historyIndex]);
  }

  private recall({ text, tagName, tagString }: Entry): void {
    this.input.text = text;
    this._inTagName = tagName;
    this._inTagString = tagString;
  }

  private remember(text: string): void {
    const same = this._historyArray.findIndex((entry) => entry.text === text);
    if (same >= 0) this._historyArray.splice(same, 1);
    this._historyArray.push({ text, tagName: this._inTagName, tagString: this._inTagString });
    if (this._historyArray.length > KEPT) this._historyArray.shift();
    this._historyIndex = this._historyArray.length;
  }

  private dropTag(): void {
    this._inTagName = this._inTagString = '';
  }

  private toggleEmotions(button: Sprite): void {
    if (!this._emotionView) {
      this._emotionView = new EmotionView();
      this._emotionView.on(Events.change, this, (code: string) => {
        // Behind a number it would read as a date.
        this.input.text += (/\d$/.test(this.input.text) ? ' ' : '') + code;
        this.focus();
      });
    }
    this._emotionView.toggle(this.view, button);
  }
}

/** New players wait longer. */
function gapMs(channel: number): number {
  if (channel === Channel.loud) return 20_000;
  return [2000, 2001, 2005].includes(channel) && Game.player.level < 50 ? 10_000 : 3000;
}

/** Says why a line stays in the input. */
function refuse(channel: number, reason: string): void {
  if (channel === Channel.whisper) Logics.messageLogic.showSystemTips(reason);
  else Logics.messageLogic.post({ channel, text: reason });
}
