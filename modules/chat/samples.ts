import type { ChatPartner } from '#game/chat/partners';
import { sample } from '#game/ui/screenSamples';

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
