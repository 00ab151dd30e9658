import type { Image } from '#engine/Image';
import { monstertype } from '#game/actors/actorTables';
import type { HTMLDivCustom } from '#game/ui/HTMLDivCustom';
import { showIcon } from '#game/ui/showIcon';
import { MessageUtils } from '#game/utils/MessageUtils';

/** Shows which boss a reminder is about; one without a figure stays unnamed. */
export function showBoss({ __lab, __imghead }: { __lab: HTMLDivCustom; __imghead: Image }, type: number): void {
  const boss = monstertype.row(type);
  __lab.innerHTML = boss?.rid ? MessageUtils.formatString(boss.name) : '';
  showIcon(__imghead, 'monsterhead', boss?.rid ?? 0);
}
