import { popupManager } from '#engine/PopupManager';
import { stage } from '#engine/Stage';
import { Common } from '#game/Common';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { windowTops } from '#game/message/windowTop';
import { BARS, chatFoot, isTall, perPixel, PLATE, REMINDER, ROOM, talkRoom, targetFrame } from './screenSpace';

/** A place by its distance from the screen's edges or middle, and the way along which a free one is looked for from there. */
export interface Spot {
  left?: number;
  right?: number;
  /** From the middle of the screen to the middle of the view; without it and the two before, 0. */
  middle?: number;
  top?: number | 'middle';
  bottom?: number;
  to: 'down' | 'up' | 'left' | 'right';
  /** What stays free before the opposite edge, where others will stand. */
  keeps?: number;
  /** The role may be behind it. */
  overRole?: boolean;
  /** Whatever stands there may be behind it. */
  overAll?: boolean;
}

export interface Place {
  /** The first that is free counts. */
  spots(): readonly Spot[];
  /** Without a free one it is not shown, or for its turn as long as another of its kind is; all others then take their first. */
  waits?: boolean | 'turn';
  /** It wants something of the player that can wait: only one such thing at a time is seen, and none while players fight him. */
  calm?: boolean;
  /** It lies over the icons: it waits while the player looks through a collection of them. */
  overIcons?: boolean;
  /** Where all its places are taken, icons give way to it. */
  clears?: boolean;
  /** It does not move on when a better place is free: it might be just about to be pressed. */
  stays?: boolean;
}

/** On a phone, on a low desktop screen and on a tall one. */
const bySize = (phone: readonly Spot[], low: readonly Spot[], tall = low) => (): readonly Spot[] => (stage.onMobile ? phone : isTall() ? tall : low);

/** News begin here, and end with a tip below them there. */
const [NEWS, NEWS_FOOT] = [120, 258];
const NEWS_HEIGHT = 38;
/** Along the foot of the screen. */
const FOOT = { bottom: 0, to: 'up', overAll: true } as const;
/** What somebody says is so wide where there is room. */
export const TALK = 1000;
/** A boss takes so much of the world's pixels at either side of the middle. */
const BOSS_ROOM = 175;
/** The chat's tabs, its last lines and its input. */
const LEAST_CHAT = 152;
/** The column at the right edge, below the map's name and the icons. */
const COLUMN = { right: 4, top: 92, to: 'down' } as const;
/** Beside that column. */
const BESIDE = 322;
/** Right of the icons at the left edge. */
const INSIDE = 118;
/** From the right edge, on phones: the skills, then the large one with its box. */
const SKILL_ROOM = 631;
/** Signs of what the role does by himself are so wide. */
const SIGN = 330;
/** Below the role's middle, and above the signs of what he does by himself. */
const atFeet = (height: number): number => Math.min(Game.scaleHeight / 2 + 112, Game.scaleHeight - 240 - height);
/** Beside the role, or the boss that he fights, from either edge. */
const beside = (): number => Game.scaleWidth / 2 + (Logics.targetLogic.boss ? BOSS_ROOM : ROOM) * perPixel() + 4;

/** A phone's lower left corner; narrow ones have room above the chat, beside the icons. */
const LOW_LEFT = [{ left: 4, bottom: 20, to: 'up' }, { left: INSIDE, bottom: 156, to: 'up' }] as const;
const whereAsked = bySize(
  [
    { middle: -26, top: 196, to: 'down', overRole: true },
    { left: 604, top: 4, to: 'right', overRole: true },
  ],
  [
    { right: BESIDE, bottom: 200, to: 'up', overRole: true },
    { right: BESIDE, bottom: 200, to: 'left', overRole: true },
    { left: 488, top: 130, to: 'right', overRole: true },
  ],
  [{ right: 372, bottom: 200, to: 'up' }],
);

/** Icons can be pressed during a talk, but not behind a window. */
export const isWindowOpen = (): boolean => Common.dlgMgr.isOpenDlg() && (popupManager.mask.parent !== null || !Logics.npcLogic.isTalking);

/**
 * What stands on the main screen beside its bars and icons, and where. Who comes first in this list has his place before the
 * others: they move on, take less room or wait.
 */
export const parts = {
  /** The ways back to life. */
  revive: { spots: () => [{ top: 'middle', to: 'down', overRole: true }] },
  /** The way out of a map. */
  exit: { spots: bySize([{ right: 8, top: 161, to: 'left' }], [COLUMN], [{ left: INSIDE, top: PLATE, to: 'right' }]) },
  /** What else is pressed on a map. */
  beside: { spots: bySize([{ right: 8, top: 161, to: 'left' }], [COLUMN], [{ left: INSIDE, top: PLATE, to: 'right' }]) },
  /** Somebody speaks. */
  talk: { spots: () => [{ left: talkRoom(TALK).left, bottom: stage.onMobile ? 190 : 200, to: 'up', overRole: true }], overIcons: true, clears: true },
  /** A map's panel: what to do there. */
  trace: {
    spots: () => [
      stage.onMobile
        ? { left: INSIDE, top: 196, to: 'down', keeps: REMINDER.phone }
        : isTall()
          ? { left: INSIDE, top: PLATE, to: 'down', keeps: chatFoot() + LEAST_CHAT }
          : { ...COLUMN, keeps: BARS },
    ],
  },
  /** Whom the player fights. */
  target: {
    spots: () => {
      const { x, y } = targetFrame();
      const isBoss = Logics.targetLogic.boss !== null;
      const place = { ...((stage.onMobile || isBoss) && { left: x }), top: y, to: 'down', overRole: true } as const;
      // Beside a map's panel a narrow window has no room for a boss: his frame then stands left of it, not over the fight below.
      return isBoss && !stage.onMobile ? [{ ...place, keeps: Game.scaleHeight / 2 }, { right: 4, top: PLATE, to: 'left', overRole: true }, place] : [place];
    },
  },
  /** Phases and countdowns. */
  clock: {
    spots: () =>
      Logics.targetLogic.boss
        ? [stage.onMobile ? { right: 8, top: 165, to: 'left' } : { left: INSIDE, top: PLATE, to: 'down' }, { left: INSIDE, top: PLATE, to: 'right' }]
        : [
            { top: 8, to: 'right', keeps: 246 },
            // Whom the player fights stands above: a phone has room at the left, beside the role.
            ...(stage.onMobile ? [{ left: 4, top: 196, to: 'down', keeps: REMINDER.phone } as const] : []),
            { top: targetFrame().y + targetFrame().height + 24, to: 'down', overRole: true },
          ],
  },
  /** The next event of the day. */
  strip: { spots: () => [{ ...COLUMN, keeps: Game.scaleHeight - 300 }], waits: true },
  /** What the player is at. */
  tasks: {
    spots: () =>
      stage.onMobile
        ? [{ left: INSIDE, top: 196, to: 'down', keeps: REMINDER.phone }]
        : [{ right: 0, top: Math.max(92, Game.scaleHeight / 2 - 176), to: 'down', keeps: BARS + (isTall() ? REMINDER.tall : 0) }],
    waits: true,
  },
  /** The same in the opening story. On phones the words with which it begins stand there. */
  story: {
    spots: () =>
      stage.onMobile ? Logics.autoTaskLogic.isBeginning ? [] : [{ left: INSIDE, top: 196, to: 'down' }] : [{ right: 0, top: 246, to: 'down' }],
    waits: true,
  },
  chat: { spots: () => [{ left: 6, bottom: chatFoot(), to: 'up', keeps: isTall() ? PLATE : PLATE + REMINDER.low }] },
  /** Who attacks the player. */
  foes: {
    spots: () => {
      if (stage.onMobile) return [{ right: 412, top: 215, to: 'left' }, { right: 412, top: 215, to: 'down' }];
      const { height, y } = targetFrame();
      // Beside a map's panel whom the player fights leaves no room: there they stand below him.
      return [{ left: INSIDE, top: PLATE, to: 'right' }, { left: INSIDE, top: y + height, to: 'right' }];
    },
  },
  /** Signs of what the role does by himself, below him; a boss would stand behind them. */
  doing: {
    spots: () =>
      Logics.targetLogic.boss
        ? []
        : stage.onMobile
          ? // The large skill keeps its place beside it, with the box that belongs to it: nobody presses what jumps, and reminders stand at the left.
            [{ middle: Math.min(-14, Game.scaleWidth / 2 - SKILL_ROOM - SIGN / 2), bottom: 156, to: 'up' }]
          : [
              { bottom: 200, to: 'left' },
              { bottom: 200, to: 'up', keeps: Game.scaleHeight / 2 },
            ],
    waits: true,
  },
  /** One skill on a large button. During a talk there may be no room for it. */
  skill: {
    spots: () =>
      stage.onMobile
        ? [{ right: 325, bottom: 152, to: 'left' }]
        : [
            { right: beside(), bottom: 200, to: 'up' },
            { left: beside(), bottom: 200, to: 'up' },
          ],
    waits: true,
  },
  /** A line of the story; above who speaks. */
  aside: { spots: () => [{ top: 190, to: 'up', overRole: true }, { top: 190, to: 'down', overRole: true }], overIcons: true },
  /** Somebody asks the player, and waits for the answer; where he has a window open, at its side. */
  question: {
    spots: () => [
      ...(!stage.onMobile && isWindowOpen() ? [{ right: 4, bottom: 200, to: 'up', overAll: true } as const] : []),
      ...(Logics.targetLogic.boss ? (stage.onMobile ? LOW_LEFT : [{ left: INSIDE, top: PLATE, to: 'down' } as const]) : []),
      ...whereAsked(),
    ],
    waits: 'turn',
    stays: true,
    clears: true,
  },
  /** One of several reminders: the others wait until it has gone. */
  reminder: {
    spots: bySize(
      LOW_LEFT,
      [
        { left: INSIDE, bottom: 412, to: 'up' },
        { left: 400, bottom: 200, to: 'up' },
      ],
      [{ right: 20, bottom: 172, to: 'up' }],
    ),
    waits: true,
    calm: true,
    stays: true,
  },
  /** Who else stands around, for the player to choose from. */
  around: {
    spots: () =>
      stage.onMobile
        ? [
            { right: 412, top: 215, to: 'down', keeps: 156 },
            // Between the player's tasks and his role.
            { left: INSIDE, top: 196, to: 'right', keeps: 156 },
            { right: 412, top: 215, to: 'left', keeps: 156, overRole: true },
          ]
        : [
            { left: beside(), bottom: 200, to: 'up', keeps: 92 },
            { right: BESIDE, bottom: 200, to: 'up', keeps: 92, overRole: true },
          ],
    overIcons: true,
    stays: true,
  },
  /** Small icons that call for a while. */
  gifts: {
    spots: () => {
      // They stay on the icons' side of the role: beyond it they would lie over whom he fights.
      const keeps = Game.scaleWidth / 2 + 100;
      return stage.onMobile
        ? [{ right: 404, top: 215, to: 'down', keeps: 156 }, { right: 404, top: 215, to: 'left', keeps }]
        : [{ right: 8, top: 142, to: 'left', keeps }, { right: 354, top: 300, to: 'left' }];
    },
    waits: true,
  },
  /** What the last level brings: right of the bars, or above them. */
  advice: {
    spots: () => [
      { left: Game.scaleWidth / 2 + 651, bottom: 20, to: 'up', keeps: Game.scaleHeight - 160 },
      { right: BESIDE, bottom: 200, to: 'up', keeps: Game.scaleHeight - 330 },
    ],
    waits: true,
    calm: true,
  },
  /** Words at an icon. It says itself where that is. */
  hint: { spots: () => [], waits: true, calm: true },
  /** Gifts and trials that run out. */
  offer: { spots: bySize([{ left: 440, top: 200, to: 'down' }], [{ right: BESIDE, top: 92, to: 'down' }]), waits: true, calm: true },
  /** The next thing to improve, at the button for all of them. It says itself where that is. */
  step: { spots: () => [], waits: true },
  /** Words for a while. */
  note: { spots: bySize([{ right: 412, top: 215, to: 'down' }, { right: 412, top: 215, to: 'left' }], [{ right: BESIDE, top: 92, to: 'down' }]), waits: true },
  /** What has opened is told in the middle of the screen. */
  opening: { spots: () => [{ top: 'middle', to: 'down', overAll: true }], overIcons: true },
  /** News that run through: below the first icons, on phones above the bars. Where a window, a tip above it or, while somebody speaks, a line of the story needs that place they run along the foot of the screen; the chat alone tells them while its buttons stand there. */
  news: {
    spots: () => {
      const top = Math.min(...windowTops());
      if (top === Infinity) {
        // Nobody reads other words through them. On phones the large skill stands at either side.
        if (stage.onMobile) return [0, 90, -90].map((middle) => ({ middle, bottom: 190, to: 'up', overRole: true }));
        const row = { top: NEWS, to: 'down', overRole: true } as const;
        // Below a line of the story they would run over the face of who speaks.
        return Logics.npcLogic.isTalking ? [{ ...row, keeps: Game.scaleHeight - NEWS_FOOT }, FOOT] : [row];
      }
      if (top >= NEWS_FOOT) return [{ top: NEWS, to: 'down', overAll: true }];
      return top < NEWS_HEIGHT ? [] : [FOOT];
    },
    waits: true,
  },
  /** How far a short work has come. */
  work: { spots: () => [{ top: 'middle', to: 'down', overAll: true }] },
  /** The combat power has changed: at the role's feet, or above an open window; on phones, where a window reaches the edge, beside its title. The player's plate tells it too, also while he looks at a boss. */
  gain: {
    spots: () =>
      Logics.targetLogic.boss
        ? []
        : isWindowOpen()
          ? [{ ...(stage.onMobile && { left: 4 }), top: 4, to: 'down', overAll: true }]
          : [
              { top: atFeet(90), to: 'right', overRole: true },
              { top: atFeet(90), to: 'left', overRole: true },
              { top: atFeet(90), to: 'down', overRole: true },
              { top: 8, to: 'down', overRole: true },
            ],
    waits: true,
    overIcons: true,
  },
  /** How far a hunt is. */
  count: { spots: () => [{ right: BESIDE, bottom: 200, to: 'up', keeps: Game.scaleHeight - 360 }], waits: true, overIcons: true },
} satisfies Record<string, Place>;

export type Part = keyof typeof parts;
