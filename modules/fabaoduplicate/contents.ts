import { content } from '#game/activity/contentTypes';
import { duplicates, stepId } from '#game/dungeon/dungeonTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { ladderContent, ladderTypes } from './ladders';

/** A ladder: its dot shows while the next stage can be won. */
content(ladderContent, {
  panel: 'fabaoduplicate.FaBaoDuplicatePanel',
  // Each event begins below.
  query: ({ fun }) => Game.commander.duplicate.toQueryExpDuplicateMax(ladderTypes[fun]),
  more({ fun }) {
    const type = ladderTypes[fun];
    const row = duplicates.row(stepId(type, (Logics.commonLogic.diffInfo[type] ?? 0) + 1));
    return Number(row !== undefined && (!row.openparam1 || Logics.commonLogic.isCompeletVL(row.openparam1)));
  },
});
