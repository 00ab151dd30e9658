import type { OtherBaseInfoAction } from '#game/net/OtherRecords';

/** Another player, as the chat knows him. */
export interface ChatPartner {
  id: number;
  name: string;
  profession: number;
  bangName: string;
  level: number;
  /** Level of the realm title. */
  moXiuTitleLev: number;
  fightPower: number;
  /** Looks of head, frame and chat bubble; 0 the plain ones. */
  headunreal: number;
  headframeunreal: number;
  headbubbleunreal: number;
}

export function partnerOf(info: OtherBaseInfoAction): ChatPartner {
  const { playerId, szName, prof, gangName, level, moXiuLev, fightPower, head, headFrame } = info;
  return {
    id: playerId, name: szName, profession: prof, bangName: gangName, level, moXiuTitleLev: moXiuLev, fightPower,
    headunreal: head ?? 0, headframeunreal: headFrame ?? 0, headbubbleunreal: 0,
  };
}
