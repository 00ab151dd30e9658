import { Game } from '#game/Game';
import { ItemResource } from '#game/items/ItemResource';
import { virtualItems } from '#game/items/itemTables';
import { Logics } from '#game/Logics';
import { functionTable } from '#game/mainscreen/functionTable';
import { StringUtils } from '#game/utils/StringUtils';
import type { SkillRow } from './skills';
import { SkillStringTable } from './SkillStringTable';
import { SkillUtils } from './SkillUtils';

/** One step of an upgrade: a function that must be open, and what it costs. */
export interface UpgradeStep {
  openland?: number;
  needitem: number;
  neednum: number;
}

const tell = (text: string): void => Logics.messageLogic.showSystemTips(text);

/** Whether a skill can be learned now. With `notify` a refusal says why, or leads to what is missing. */
export function canLearn(type: number, notify: boolean): boolean {
  if (isTurnedSpirit(notify) || Logics.skillLogic.skillsLearned[type]) return false;
  const row = SkillUtils.getSkillByType(type);
  if (!row) return false;
  if (row.needskill) {
    const level = SkillUtils.getSkillLevel(row.needskill);
    if (!((Logics.skillLogic.skillsLearned[SkillUtils.getSkillType(row.needskill)]?.level ?? 0) >= level)) {
      if (notify) tell(StringUtils.format(SkillStringTable.needsSkill, SkillUtils.getSkillById(row.needskill)?.name ?? '', level));
      return false;
    }
  }
  return hasPrice(row, notify) && hasRealm(row);
}

/** Whether a learned skill can be raised by a level now. */
export function canRaise(type: number, notify: boolean): boolean {
  const learned = Logics.skillLogic.skillsLearned[type];
  if (isTurnedSpirit(notify) || !learned) return false;
  const row = SkillUtils.getSkillByType(type, learned.level + 1);
  if (!row) return false;
  return hasItems(row.needitemtype, row.needitemcount, notify) && hasItems(row.needitemtype1, row.needitemcount1, notify) && hasRealm(row);
}

/** Whether a step of an upgrade can be taken. */
export function canStep({ openland, needitem, neednum }: UpgradeStep, notify: boolean): boolean {
  if (openland && !Logics.distributeLogic.isFunctionOpen(openland)) {
    if (notify) tell(StringUtils.format(SkillStringTable.functionClosed, functionTable.row(openland)?.name ?? ''));
    return false;
  }
  return hasItems(needitem, neednum, notify);
}

function isTurnedSpirit(notify: boolean): boolean {
  const isSpirit = Logics.changeBodyLogic.hasyuanshenBuff() > 0;
  if (isSpirit && notify) tell(SkillStringTable.notAsSpirit);
  return isSpirit;
}

/** Of all kinds of money only the premium one is counted here; the server knows the others. */
function hasPrice({ needitemtype: type = 0, needitemcount: count = 0 }: SkillRow, notify: boolean): boolean {
  if (!type || !virtualItems.row(type)) return hasItems(type, count, notify);
  return type !== ItemResource.SPECIAL_EMONEY || Game.player.baseemoney >= count || missing(type, notify);
}

function hasItems(type = 0, count = 0, notify = false): boolean {
  return !type || Logics.itemLogic.checkItemCountInPackage(type) >= count || missing(type, notify);
}

/** Shows where to get it. */
function missing(type: number, notify: boolean): boolean {
  if (notify) Logics.consumerGuideLogic.openItemResourceGuide(type);
  return false;
}

const hasRealm = ({ opentype = 0 }: SkillRow): boolean => Logics.commonLogic.realmlevel >= Math.floor(opentype / 10);
