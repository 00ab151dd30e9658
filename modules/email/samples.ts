/*
 * Supplies made-up letters and states with which the mail screens can be shown without a server.
 * Each state is built from one default letter and put straight into the module's private `emails`,
 * replacing what was there.
 */
import { Common } from '#game/Common';
import { sample, type ScreenStates } from '#game/ui/screenSamples';
import { EmailInfo } from './EmailInfo';
import { emailModule } from './EmailModule';
import { emailRecord } from './EmailRecords';

type Letter = Parameters<typeof emailRecord.make>[0];

/**
 * Server time is in milliseconds and `deleteTime` in seconds, hence the division; half a day adds
 * 43,200.
 */
const inDays = (days: number): number => Common.timMgr.serverTime / 1000 + days * 86_400;

const letter = (more: Letter): EmailInfo =>
  new EmailInfo(
    emailRecord.make({
      id: 1,
      type: 9001,
      title: 'Quà chào mừng',
      sendName: 'Mộ Dung',
      sendTime: 2_603_102_145,
      deleteTime: inDays(6),
      isHaveAttach: 1,
      itemID: 960_000_010,
      itemCount: 5,
      ...more,
    }),
  );

/** What its screens are opened with where all are shown in turn. */
export const samples = {
  EmailTipDialog: sample(() => ({ ticked: 2, all: 5 })),
  EmailRender: sample(() => letter({})),
};

/** The player has these letters alone. */
const receive = (...letters: Letter[]): void => void Reflect.set(emailModule, 'emails', letters.map(letter));

/** How else they may stand. */
export const states: ScreenStates = {
  EmailTipDialog: { 'none is ticked': () => ({ ticked: 0, all: 5 }) },
  EmailView: {
    'what a letter holds costs something': () => receive({ type: 3, needEMoney: 45, content: 'Món này tốn chút lộ phí.' }),
    'a letter holds more than a row': () => {
      const slots = { itemID2: 980_000_715, itemCount2: 12, itemID3: 980_000_761, itemCount3: 13, itemID4: 980_000_930, itemCount4: 14 };
      // With the default item this makes nine different things: five items, one resource and three
      // further awards.
      const further = { itemID5: 960_000_601, itemCount5: 15, _resourceID1: 4, _resourceCount1: 1600, gangCoin: 17, emoney: 18, tuishenScore: 19 };
      receive({ flag: 1, ...slots, ...further }, { id: 2, type: 3, readed: 1, deleteTime: inDays(0.5) });
    },
    'each letter brings one thing alone': () => {
      const gifts = [{ itemID3: 980_000_761, itemCount3: 1 }, { gangCoin: 17 }, { emoney: 18 }, { tuishenScore: 19 }, {}];
      // The zeros empty the default item slot, since `attachments` skips a slot without an id; the
      // gift is spread last to fill its own. Ids run from 1 to 5 to keep the letters apart.
      receive(...gifts.map((gift, i) => ({ id: i + 1, itemID: 0, itemCount: 0, ...gift })));
    },
    'what it held was taken': () => receive({ isHaveAttach: 0, readed: 1 }),
    'a letter of words alone': () => receive({ isHaveAttach: 0, itemID: 0, itemCount: 0, readed: 1 }),
    'he has no letters': () => receive(),
  },
};

