/*
 * Reads the record of another player's equipment lines and reshapes it for lookup: lists of
 * numbered entries become maps by their number, and the other fields keep their wire shape or are
 * put into lists.
 */
import { otherEquipInfo } from './OtherRecords';
import type { ValueOf } from './record';
import type { XByteArray } from './XByteArray';

type Wire = ValueOf<typeof otherEquipInfo>;

/** Skills and pellets of another player's equipment lines. */
export class OtherEquipInfo implements Omit<Wire, 'zodiacSkill' | 'overlordSkill' | 'activations'> {
  qLevel = 0;
  bLevel = 0;
  zLevel = 0;
  xLevel = 0;
  /** The four golden-body levels once more, in that order. */
  jinshenInfo: number[] = [];
  holyBeastSkill: number[] = [];
  zodiacSkill: Record<number, number> = {};
  VLSkill: number[] = [];
  godweaponSkill: number[] = [];
  jinshenPellet: number[] = [];
  overlordSkill: number[] = [];
  godEquipActivation: Record<number, Wire['activations'][number]> = {};
  yuanshenInfo: number[] = [];
  realmSkillLev = 0;
  fengshenpellet: number[] = [];
  minikerunpellet: number[] = [];

  static fromBytes(body: XByteArray): OtherEquipInfo {
    // These three differ in shape from the class's fields, so they are kept out of the plain copy.
    const { zodiacSkill, overlordSkill, activations, ...same } = otherEquipInfo.read(body);
    const info = Object.assign(new OtherEquipInfo(), same);
    // Must follow the copy, or it would hold four zeros. Later changes to the levels do not reach
    // it.
    info.jinshenInfo = [info.qLevel, info.bLevel, info.zLevel, info.xLevel];
    for (const { index, value } of zodiacSkill) info.zodiacSkill[index] = value;
    info.overlordSkill = [overlordSkill];
    // Of entries with the same `comboType` the last one stays.
    for (const entry of activations) info.godEquipActivation[entry.comboType] = entry;
    return info;
  }
}
