import { Logics } from '#game/Logics';
import { Channel, CHANNELS } from '../channels';
import type { ChatBigViewInfo } from '../ChatRecords';
import type { ChatLines } from './ChatLines';

/** What the chats of the main screen share: one channel in sight, and one to speak on. */
export class ChannelTabs {
  _currentSendChannel: number = Channel.world;
  _currentShowChannel: number = Channel.all;

  constructor(private readonly lines: ChatLines<ChatBigViewInfo>) {}

  /** Everything and the game's own lines can only be read: there the player goes on speaking where he did. */
  choose(index: number): void {
    const channel = CHANNELS[index];
    if (channel !== Channel.all && channel !== Channel.system) this._currentSendChannel = channel;
    this._currentShowChannel = channel;
    Logics.chatLogic.currentShowChannel = channel;
    this.lines.clear();
    this.fill();
  }

  shows(channel: number): boolean {
    return this._currentShowChannel === Channel.all || this._currentShowChannel === channel;
  }

  fill(): void {
    const { chatLogic } = Logics;
    if (this._currentShowChannel === Channel.guild && chatLogic.tipsBangCount) chatLogic.tipsBangCount = 0;
    this.lines.show(chatLogic.bigViewInfo[this._currentShowChannel]);
  }
}
