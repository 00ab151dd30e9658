import { Common } from '#game/Common';
import { assign } from '#engine/assign';
import { Logics } from '#game/Logics';
import { MapIdConst } from '#game/map/MapIdConst';
import { ModuleEvent } from '#game/ModuleEvent';
import type { Course, ScreenStates } from '#game/ui/screenSamples';
import { FactionVieConst } from './FactionVieConst';
import { factionVieModule as module } from './FactionVieModule';
import { FactionVieStringTable as T } from './FactionVieStringTable';

/** How else it may stand. */
export const states: ScreenStates = {
  FactionVieView: {
    'a guild holds the lands': () => {
      const { profileLogic } = Logics;
      const best = [[501, 'Mộc Thanh Y'], [502, 'Diệp Cô Tinh'], [503, 'Lạc Vân Hàn']] as const;
      const known = best.map(([playerId, szName]) => [playerId, { playerId, szName, gangName: 'LạcHồng', profession: 21 }]);
      Reflect.set(profileLogic, 'otherPlayerBaseInfo', { ...profileLogic.otherPlayerBaseInfo, ...Object.fromEntries(known) });
      assign(module, { teamArr: best.map(([id]) => id) });
    },
  },
};

const [GUILD, OTHERS] = [7, 8];
const { bind, statue } = FactionVieConst;
const press = (goal: string): void => module.event.form.goals![goal]();

/** He passes gates: the outermost from both of its ends, then one beside it. */
function pass(): void {
  const { posxend1, posxstart1, posyend1, posystart1 } = FactionVieConst;
  for (const [column, row] of [[posxstart1, posyend1], [posxend1, posystart1], [posxend1 + 1, posystart1]])
    Common.evtMgr.dispatch(ModuleEvent.totransfermap, column, row);
}

export const courses: Readonly<Record<string, Course>> = {
  'a contest for the lands': {
    'it begins': ({ at, later }) => {
      at(20, 0);
      module.onQueryState({ state: 3, endsAt: later(1800) });
    },
    'he goes there': () => module.event.enter(),
    'he comes': ({ enter }) => {
      enter(MapIdConst.FACTIONVIE_ONE);
      module.onLand(2);
    },
    'he goes for the monster within': () => press(T.toInner),
    'he passes the gates on the way in': pass,
    'he goes for the one outside': () => press(T.toOuter),
    'his guild holds the one outside, others hold the one within': () =>
      module.onQueryOwner([{ isgang: GUILD, monsterType: bind, name: 'Lạc Hồng' }, { isgang: OTHERS, monsterType: statue, name: 'Âu Cơ' }]),
    'he has won points': () => module.onQueryJF({ jifennum: 350, pointindex: 0 }),
    'the server tells what they have brought': () => module.onQuerySrc({ exp: 1_250_000, diamond: 300 }),
    'he comes through the gate': ({ enter }) => {
      enter(MapIdConst.FACTIONVIE_TWO);
      module.onLand(3);
    },
    'he goes back for the monster outside': () => press(T.toOuter),
    'he passes the gates on that way': pass,
    'he is outside again': ({ enter }) => enter(MapIdConst.FACTIONVIE_ONE),
    'it ends': ({ later }) => {
      module.onSettlement({ team: 'Lạc Hồng', player: 'Lan', rank: 4 });
      module.onQueryState({ state: 1, endsAt: later(0) });
    },
    'he is in town again': ({ enter }) => enter(MapIdConst.MAINCITY_MAPID),
  },
};
