import { Events } from '#engine/Events';
import { Game } from '#game/Game';
import { headPicture } from '#game/ui/head/headPictures';
import { showHead } from '#game/ui/head/showHead';
import { escapeMarkup } from '#game/utils/escapeMarkup';
import { TimeUtils } from '#game/utils/TimeUtils';
import { MessageBigRenderUI } from '#layouts/message/MessageBigRenderUI';
import { SYSTEM } from '../ChatLine';
import { lineTag } from '../ChatLogic';
import type { ChatBigViewInfo } from '../ChatRecords';
import { followLink } from '../followLink';
import { openPlayerMenu } from '../playerMenu';
import type { LineCell } from './ChatLines';

const OTHERS = 'message/img_lt_dk.png';
const MINE = 'message/img_lt_dk2.png';
const HEAD = 56;
/** From the bubble's edge to its words, and the corners that keep their size; the second of a frame that the player has chosen. */
const plain = { across: 14, down: 9, corners: '14,14,14,14' };
const framed = { across: 24, down: 15, corners: '24,36,24,36' };
const TOP = 22;
const GAP = 10;
/** Takes a chosen avatar away. */
const NOBODY = { profession: 1 };
const GAME_COLOR = '#d8ccb4';

/** A line of a talk: what others say at the left, what the player says at the right, and the game's own words across. */
export class MessageBigRender extends MessageBigRenderUI implements LineCell<ChatBigViewInfo> {
  private playerId = 0;

  constructor(width = 368) {
    super();
    this.width = width;
    this.__desc.on(Events.link, this, (target: string) => followLink(target, this.__desc));
    this.__imgHead.on(Events.click, this, () => openPlayerMenu(this.playerId));
  }

  show(line: ChatBigViewInfo): void {
    const { __imgHead, __title, __bg, __desc, width } = this;
    const frame = headPicture(line.headbubbleunreal, line.profession);
    const { across, down, corners } = frame ? framed : plain;
    const isGame = !line.playerId;
    const isMine = line.playerId === Game.player.id;
    this.playerId = line.playerId;
    for (const part of [__imgHead, __title, __bg]) part.visible = !isGame;
    __desc.width = width - (isGame ? 8 : 2 * HEAD + 2 * across);
    __desc.style.color = isGame ? GAME_COLOR : '#fff4de';
    __desc.innerHTML = isGame ? `${lineTag(line.channel, line.content)}&nbsp;${speaker(line)}${line.content}` : line.content;
    if (isGame) {
      showHead(__imgHead, NOBODY);
      __desc.pos(4, 4);
      this.height = __desc.contextHeight + GAP;
      return;
    }
    const bubble = __desc.contextWidth + 2 * across;
    const left = isMine ? width - HEAD - bubble : HEAD;
    __bg.skin = frame || (isMine ? MINE : OTHERS);
    __bg.sizeGrid = corners;
    __bg.pos(left, TOP).size(bubble, __desc.contextHeight + 2 * down);
    __desc.pos(left + across, TOP + down);
    __imgHead.x = isMine ? width - __imgHead.width : 0;
    showHead(__imgHead, line);
    __title.width = width - HEAD;
    __title.x = isMine ? 0 : HEAD;
    __title.style.align = isMine ? 'right' : 'left';
    __title.innerHTML = titleOf(line);
    this.height = Math.max(__bg.y + __bg.height, __imgHead.y + __imgHead.height) + GAP;
  }
}

/** What the game says in somebody's name has no head beside it. */
function speaker({ name }: ChatBigViewInfo): string {
  return name === SYSTEM ? '' : `${escapeMarkup(name)}:&nbsp;`;
}

function titleOf({ name, to, channel, content, sendTime }: ChatBigViewInfo): string {
  return `${lineTag(channel, content)} ${escapeMarkup(to ? `→ ${to}` : name)} <font color='#9a917e'>${TimeUtils.timestampTostring(sendTime, 'time')}</font>`;
}
