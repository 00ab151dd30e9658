import { listOf } from '#engine/counts';
import type { Sprite } from '#engine/Sprite';
import type { Button } from '#engine/Button';
import { SystemConst } from '#game/data/SystemConst';
import { RESOLVEEQUIPINDEX as Family } from '#game/items/AutoResolve';
import { OverLordStringTable } from '#game/items/lines/isOverlordEquip';
import { ChoiceMenu } from '#game/ui/ChoiceMenu';
import { resolveEquipModule } from '../ResolveEquipModule';
import { type FamilyEntry, ResolveEquipStringTable as T } from '../ResolveEquipStringTable';

/** What a level of a family is called. */
function levelText({ id, str }: FamilyEntry, level: number): string {
  if (id === Family.REALMEQUIP) return (T.realmEquipString[level - 1] ?? level) + str;
  if (id === Family.OVERLORDEQUIP || id === Family.OVERLORDSPECIALEQUIP) return (OverLordStringTable.Name[level] ?? level) + str;
  return level + str;
}

/** Writes a chosen level on its button, in the colour of gear of that level. */
export function showLevel(button: Button, entry: FamilyEntry, level: number): void {
  button.label = levelText(entry, level);
  button.labelColors = SystemConst.SYSTEM_COLORS_STRING[resolveEquipModule.getColorByType(entry.id, level)] ?? '#fbf9e8';
}

/** Lets the player choose a level at a button. */
export function chooseLevel(button: Sprite, screen: Sprite, entry: FamilyEntry, level: number, chosen: (level: number) => void): void {
  const offered = listOf(entry.maxLev - entry.minLev + 1, (i) => ({ name: levelText(entry, entry.minLev + i), run: () => chosen(entry.minLev + i) }));
  ChoiceMenu.below(button, screen, offered, level - entry.minLev);
}
