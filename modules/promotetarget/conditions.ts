import { condition } from '#game/data/conditions';
import { numbers } from '#game/data/numbers';

/** So much reached in a subject of the competition: `param1` names its theme. */
condition(numbers.competition.other, ({ param2 = 0 }) => param2, (who, { param1 = 0 }) => who.competitionScores[param1] ?? 0);
