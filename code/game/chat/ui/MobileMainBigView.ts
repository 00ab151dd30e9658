/*
 * Shows the chat on a phone for as long as it is on the stage; the hide button or a dialog that it
 * would cover takes it off. Each time it comes back it chooses the tab shown last anew, which
 * hands the lines to ChannelTabs and ChatLines. While it is shown, new lines of that channel ask
 * for a later fill.
 */
import { arrangeSoon } from '#game/mainscreen/screenPlan';
import { ModuleEvent } from '#game/ModuleEvent';
import { MobileMainBigViewUI } from '#layouts/mobilemain/MobileMainBigViewUI';
import { Channel, CHANNELS } from '../channels';
import type { ChatBigViewInfo } from '../ChatRecords';
import { ChannelTabs } from './ChannelTabs';
import { ChatInput } from './ChatInput';
import { ChatLines } from './ChatLines';
import { ChatTextLine } from './ChatTextLine';
import { covers } from './covers';
import { fitTabs } from './fitTabs';

const TABS = { widths: [112, 134, 132, 100, 140], height: 58, size: 22 };
const LINE = { width: 560, fontSize: 24, color: '#fbf9e8', leading: 4 };

/** Most units of a line: loudspeakers take more when a link is in. */
function longest(channel: number, isLinked: boolean): number {
  // Only here does a link change the limit, from 60 units to 150.
  if (channel === Channel.loud) return isLinked ? 150 : 60;
  return channel === Channel.world ? 100 : 140;
}

/** The phone's chat: it opens over the strip's last lines. */
export class MobileMainBigView extends MobileMainBigViewUI {
  private readonly lines = new ChatLines<ChatBigViewInfo>(this.__htmlpanel, () => new ChatTextLine(LINE), 6);
  private readonly tabs = new ChannelTabs(this.lines);
  readonly typing = new ChatInput(
    this,
    { __input: this.__input, __send: this.__send, emotions: this.__emotionBtn },
    () => ({ channel: this.tabs._currentSendChannel }),
    { longest, oneLink: true },
  );

  constructor() {
    super();
    fitTabs(this.__tab, TABS);
  }

  protected override onEnable(): void {
    super.onEnable();
    this.__tab.selectHandler = (index: number) => this.tabs.choose(index);
    this.onClick(this.__btnHide, () => this.removeSelf());
    this.listen(ModuleEvent.opendlg, (dialog) => { if (covers(this, dialog)) this.removeSelf(); });
    // Who speaks waits meanwhile.
    arrangeSoon();
    // The screen is arranged once more when the chat leaves, now without it.
    this.whileShown(arrangeSoon);
    // Through -1 the old tab counts as a new choice; otherwise lines that came while the chat was
    // off the stage could be left out.
    this.__tab.selectedIndex = -1;
    this.__tab.selectedIndex = CHANNELS.indexOf(this.tabs._currentShowChannel);
  }

  onPattern(channel: number, _sender: number, _line: string): void {
    if (this.tabs.shows(channel)) this.callLater(this.fill);
  }

  private fill(): void {
    this.tabs.fill();
  }
}
