/*
 * Checks that the chosen row of the loot dialog is followed by its key and not by its index when
 * the lists are told anew. Both tests silence the query to the server, feed the logic by hand and
 * read the selected item back.
 */
import { expect, test, vi } from 'vitest';
import { Common } from '#game/Common';
import { testScreens } from '#game/ui/testScreens';
import { writeMine } from '../rules';
import { temporalMineLogic as logic } from '../TemporalMineLogic';
import { TemporalMineLootDialog } from './TemporalMineLootDialog';

test('the one whom the player has chosen stays chosen while others come and go', () => {
  testScreens();
  vi.spyOn(logic, 'toQueryOreSlotInfo').mockReturnValue();
  const tell = (...ids: number[]): void =>
    logic.onQueryLootList(
      writeMine(
        'loot',
        ids.map((playerID) => ({ playerID, playerName: `Lan ${playerID}`, quality: 1, times: 1, playerFightpower: 1 })),
      ),
    );
  tell(1, 2, 3);
  const { __list: list } = Common.dlgMgr.open(TemporalMineLootDialog);
  const chosen = (): unknown => (list.selectedItem as { playerID?: number } | undefined)?.playerID;
  const seen = [chosen()];
  // Index 1 of 1, 2, 3 is player 2; before that the dialog had chosen the first row, player 1, by
  // itself.
  list.selectedIndex = 1;
  for (const ids of [[2, 3], [4, 3, 2], [4, 3], []]) {
    tell(...ids);
    seen.push(chosen());
  }
  // Player 2 is kept at index 0, then at index 2. Once he is gone the first row, 4, takes over,
  // and an empty list has no choice.
  expect(seen).toEqual([1, 2, 2, 4, undefined]);
});

test('of two robberies of the same player the chosen one stays chosen', () => {
  testScreens();
  vi.spyOn(logic, 'toQueryHelpList').mockReturnValue();
  const tell = (...ids: number[]): void =>
    logic.onQueryHelpList(
      writeMine(
        'help',
        ids.map((id) => ({ id, playerID: 1, playerName: 'Lan', quality: 1, looterName: 'An', looterFightpower: 1 })),
      ),
    );
  const { __list: list, __tab: tab } = Common.dlgMgr.open(TemporalMineLootDialog);
  tab.selectedIndex = 1;
  tell(11, 12);
  list.selectedIndex = 1;
  // Both rows have playerID 1, so a key made of the player would find robbery 11 first.
  tell(11, 12, 13);
  expect((list.selectedItem as { id?: number }).id).toBe(12);
});
