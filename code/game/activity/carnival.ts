import { maybeNum, maybeText, num, table } from '#game/data/table';

/** Turns of the carnival of looks: ten looks and titles each, and its day with which each ends. */
export const carnivalTurns = table('skinevents', {
  id: num,
  endday: maybeNum,
  model3: maybeText,
  model4: maybeText,
  item1: maybeNum,
  item2: maybeNum,
  item3: maybeNum,
  item4: maybeNum,
  item5: maybeNum,
  item6: maybeNum,
  item7: maybeNum,
  item8: maybeNum,
  item9: maybeNum,
  item10: maybeNum,
});

/** The carnival's turn on one of its days; 0 after the last. */
export const carnivalTurn = (day: number): number => carnivalTurns.rows().find(({ endday = 0 }) => day <= endday)?.id ?? 0;

/** What stands in a turn for an item of the first one; other items stand for themselves. */
export function carnivalItem(typeId: number, turn: number): number {
  const column = Object.entries(carnivalTurns.row(1) ?? {}).find(([name, item]) => name.startsWith('item') && item === typeId)?.[0];
  return (column && Number((carnivalTurns.row(turn) as Record<string, unknown> | undefined)?.[column])) || typeId;
}

/** The carnival's own wheel, and the exchange beside it. */
export const CarnivalActivity = { wheel: 286, exchange: 288 } as const;
/** They show what belongs to its turn; others what their row says. */
const models: Readonly<Record<number, 'model3' | 'model4' | undefined>> = { [CarnivalActivity.wheel]: 'model3', [CarnivalActivity.exchange]: 'model4' };

/** The look that an activity is about, and the item that tells its name and power: "kind-look-…-item". */
export function shownLook({ id, model = '' }: { id: number; model?: string }, turn: number): { look?: { code: number; id: string }; item: number } {
  const ofTurn = models[id];
  const [kind, look, ...more] = (ofTurn ? (carnivalTurns.row(turn)?.[ofTurn] ?? '') : model).split('-');
  return { look: look ? { code: Number(kind), id: look } : undefined, item: Number(more.at(-1)) || 0 };
}
