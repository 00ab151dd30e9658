import type { ChatPartner } from '#game/chat/partners';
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
      const { commonLogic } = Logics;
      const members = Object.entries(commonLogic.xianmengMember).map(([id, member], i) => [id, { ...member, online: Number(i > 1) }]);
      commonLogic.xianmengMember = Object.fromEntries(members) as typeof commonLogic.xianmengMember;
    },
  },
  ChatView: {
    'with a friend': () => {
      Logics.commonLogic.friendsInfo = { ...Logics.commonLogic.friendsInfo, [partner.id]: partner as never };
      return { info: partner };
    },
  },
};
