/*
 * Registers how a ladder appears among the events: its panel, the request for its progress, the
 * time left and its dot.
 */
import { content } from '#game/activity/contentTypes';
import { untilEnd } from '#game/activity/timeLeft';
import { duplicates, stepId } from '#game/dungeon/dungeonTables';
import { Game } from '#game/Game';
import { Logics } from '#game/Logics';
import { FaBaoDuplicateStringtable as T } from './FaBaoDuplicateStringtable';
import { ladderContent, ladderTypes } from './ladders';

/** A ladder: its dot shows while the next stage can be won. */
content(ladderContent, {
  panel: 'fabaoduplicate.FaBaoDuplicatePanel',
  // Each event begins below.
  ask: ({ fun }) => Game.commander.duplicate.toQueryExpDuplicateMax(ladderTypes[fun]),
  banner: { time: untilEnd(T.timeLeft) },
  more({ fun }) {
    const type = ladderTypes[fun];
    // With no progress known, the next stage is 1. After the last stage there is no row, so the
    // dot stays off; a stage without a condition turns it on.
    const row = duplicates.row(stepId(type, (Logics.commonLogic.diffInfo[type] ?? 0) + 1));
    return Number(row !== undefined && (!row.openparam1 || Logics.commonLogic.isCompeletVL(row.openparam1)));
  },
});
