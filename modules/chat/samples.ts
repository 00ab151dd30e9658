/*
 * Supplies the chat screens with made-up data: a partner to open the talk with, and variants of
 * how the screens may stand. Each variant changes the shared logic before its screen is shown, and
 * some also return the data to open it with.
 */
import type { ChatPartner } from '#game/chat/partners';
import { samplePublished } from '#game/ui/sampleRole';
import { Logics } from '#game/Logics';
import { sample, type ScreenStates } from '#game/ui/screenSamples';

const partner: ChatPartner = {
  id: 7,
  name: 'Diệp Cô Tinh',
  profession: 21,
  bangName: 'LạcHồng',
  level: 42,
  moXiuTitleLev: 3,
  fightPower: 12_480,
  headunreal: 0,
  headframeunreal: 0,
  headbubbleunreal: 0,
};

/** What its screens are opened with where all are shown in turn. */
export const samples = { ChatView: sample(() => ({ info: partner })) };

/** How else they may stand. */
export const states: ScreenStates = {
  ChatBangView: {
    'two of the guild are away': () => {
      // The first two members in the list are set offline, the others online.
      const members = Object.entries(Logics.commonLogic.xianmengMember).map(([id, member], i) => [id, { ...member, online: Number(i > 1) }]);
      samplePublished({ xianmengMember: Object.fromEntries(members) });
    },
  },
  ChatDialog: {
    'all have written': () => {
      const { chatLogic } = Logics;
      Reflect.set(chatLogic, 'tipsBangCount', 4);
      // Gives each talk a different count: the first 2, the second 3, and so on.
      Reflect.set(chatLogic, 'tipsChatCount', Object.fromEntries(Object.keys(chatLogic.chatMess).map((id, i) => [id, i + 2])));
    },
  },
  ChatView: {
    'with nobody': () => ({ info: null }),
    'with a friend': () => {
      // Listed under his own id, the same partner counts as a friend.
      samplePublished({ friendsInfo: { [partner.id]: partner as never } });
      return { info: partner };
    },
  },
};
