import { assign } from '#engine/assign';
import type { HandlerLike } from '#engine/Handler';
import type { Reward } from '#game/items/rewards';
import type { AskKey } from '#game/module/askMode';

/** Confirm and cancel, or two captions of one's own. */
export const MessageBoxButtons = { usual: 3, own: 16 } as const;

/** What the handler is told. */
export const MessageBoxResult = { gone: 0, first: 1, second: 2 } as const;

/** A question to the player. Without a handler it is a notice with one button. */
export class MessageBoxData {
  /** Names the question, so that the player can switch it off. */
  key: AskKey = -1;
  text = '';
  /** Told the result and `params`, after its own bound values. */
  handler: HandlerLike = null;
  params: unknown = null;
  buttons: number = MessageBoxButtons.usual;
  okLabel = '';
  cancelLabel = '';
  /** Offers the tick "do not ask again"; a question without it is always asked. */
  canSilence = false;
  /** That tick holds until the client is started again, not for the day. */
  forRun = false;
  awardList: readonly Reward[] = [];
  /** Without a cross: the game cannot go on before the player has chosen. */
  mustChoose = false;
  /** What it asks about is over: it closes by itself. Followed, and asked again on each new map. */
  isOver?: () => boolean;

  static create(
    key: AskKey, text: string, handler: HandlerLike = null, params: unknown = null, buttons: number = MessageBoxButtons.usual,
    okLabel: string | null = '', cancelLabel: string | null = '', canSilence = false,
    _flag2 = false, _flag3 = false, _flag4 = false, _flag5 = false, awardList: readonly Reward[] | null = null,
  ): MessageBoxData {
    return assign(new MessageBoxData(), {
      key, text, handler, params, buttons, okLabel: okLabel ?? '', cancelLabel: cancelLabel ?? '', canSilence, awardList: awardList ?? [],
    });
  }
}
