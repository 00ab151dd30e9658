import { Common } from '#game/Common';
import { GameFunNumber } from '#game/data/GameFunNumber';
import { num as number, table } from '#game/data/table';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { TimeUtils } from '#game/utils/TimeUtils';
import { content } from './contentTypes';
import { mask, maskOf, num } from './words';

/** Content types of targets: for days of the week, stages of a server's opening, power, whole servers. */
export const TargetContent = { weekday: 160, stage: 161 } as const;

/** What silver a player of each realm gets. */
const silverRates = table('silverrate', { id: number, silvernum: number });
const SILVER = { share: 0.025, usual: 1_600_000 };
const REBIRTH_ITEMS = [960001201, 960001202, 960001203];

const isFunctionOpen = (fun: number): boolean => Logics.distributeLogic.isFunctionOpen(fun);
const isReborn = (): boolean => isFunctionOpen(GameFunNumber.REINCARNATION);
const prays = (): boolean => isFunctionOpen(GameFunNumber.PRAY);

const MONDAY = 404;
/** What must be open for the gift of each weekday, from Monday on. */
const weekdayGates: readonly (() => boolean)[] = [
  () => prays() && Game.player.level >= 100,
  isReborn,
  () => prays() && Logics.commonLogic.realmlevel >= 4,
  isReborn,
  () => prays() && Common.timMgr.openServerDay >= 2,
  isReborn,
  () => isFunctionOpen(GameFunNumber.JINSHENEQUIPBUY),
];

content(TargetContent.weekday, {
  // The first row has the highest bit.
  read: [num('myvalue'), maskOf((record) => [...record.rewards().slice(1), ...record.rewards().slice(0, 1)])],
  shown({ id }) {
    const day = id - MONDAY;
    return day === (TimeUtils.timesToZone().weekday + 6) % 7 && weekdayGates[day]();
  },
  row: {
    value: ({ maindata }) => maindata.myvalue,
    gives(row) {
      const { realmlevel, reincarnationShowItem } = Logics.commonLogic;
      const silver = silverRates.row(realmlevel)?.silvernum;
      const times = row.maindata.id !== MONDAY ? 1 : silver ? SILVER.share * silver : SILVER.usual;
      return row.items.map(({ item, amount }) => ({ item: reincarnationShowItem[REBIRTH_ITEMS.indexOf(item)] || item, num: amount * times }));
    },
  },
});

/** The stages of a server's opening: three activities each, asked for together. The targets of the second count the degree of a spirit. */
const stages: readonly (readonly [buy: number, spirit: number, ask: () => void])[] = [
  [398, 531, () => Game.commander.msgAction.toQueryOpStartAct()],
  [413, 541, () => Game.commander.msgAction.toQueryOpStartAct2()],
  [416, 551, () => Game.commander.msgAction.toQueryOpStartAct3()],
  [420, 561, () => Game.commander.msgAction.toQueryOpStartAct4()],
  [423, 571, () => Game.commander.msgAction.toQueryOpStartAct5()],
];
const Place = { buy: 0, target: 1, activeness: 2 } as const;
const stageOf = (id: number) => stages.find(([buy]) => id >= buy && id <= buy + Place.activeness);

content<{ num: number }>(TargetContent.stage, {
  state: () => ({ num: 0 }),
  query({ id }) {
    const stage = stageOf(id);
    if (stage) stage[2]();
    else Game.commander.msgAction.toQueryFirstJinShenAct(id);
  },
  read({ id }) {
    const stage = stageOf(id);
    if (!stage) return [num('myvalue'), mask()];
    return id - stage[0] === Place.activeness ? [mask(), num('myvalue'), num('num')] : [mask()];
  },
  follows({ id, myvalue }) {
    const stage = stageOf(id);
    return { myvalue: stage && id - stage[0] === Place.target ? (Logics.commonLogic.yuanshenInfo[stage[1]]?.degree ?? 0) : myvalue };
  },
  row: { value: ({ maindata }) => maindata.myvalue },
});
