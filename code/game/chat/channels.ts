import { GameFunNumber } from '#game/data/GameFunNumber';

export const Channel = {
  /** Shows the lines of all others; nobody speaks there. */
  all: 0,
  world: 2000,
  team: 2003,
  whisper: 2004,
  guild: 2005,
  loud: 2006,
  tip: 2008,
  /** What the role gains and spends. */
  system: 2012,
  /** Everybody of this moment, from other servers too. */
  current: 2022,
} as const;

interface ChannelFacts {
  /** Players speak there; else the game announces something. */
  isChat?: boolean;
  /** Stands before its lines. */
  name?: string;
  color?: string;
  /** The function that must be open to read and write there. */
  needs?: number;
}

/** What the chat shows. All other channels speak through tips alone. */
export const channels: Readonly<Record<number, ChannelFacts | undefined>> = {
  2000: { isChat: true, name: 'Thế giới', color: '#D2D2D2', needs: GameFunNumber.BENCHAT },
  2001: { isChat: true, name: 'Lân cận', color: '#1BA5DE' },
  2002: { isChat: true, name: 'Phe' },
  2003: { isChat: true, name: 'Đội', color: '#42FF00' },
  2004: { isChat: true, name: 'Mật', color: '#ff8ac8' },
  2005: { isChat: true, name: 'Bang', color: '#00D2FF' },
  2006: { isChat: true, name: 'Loa', color: '#FFEA00' },
  2016: { isChat: true, name: 'Liên server', color: '#00fffc' },
  2019: { isChat: true },
  2020: { isChat: true },
  2022: { isChat: true, name: 'Hiện tại', color: '#e477ff', needs: GameFunNumber.JIECHAT },
  2007: {},
  2009: {},
  2011: {},
  2012: { name: 'Hệ thống', color: '#fc9010' },
  2015: {},
  2017: {},
  2018: {},
  2021: {},
  2200: {},
  2501: {},
};

/** The channels of the tabs, from the left. */
export const CHANNELS: readonly number[] = [Channel.all, Channel.world, Channel.current, Channel.guild, Channel.system];
