/*
 * Keeps a count beside its list of privileges; `fromBytes` fills both from values already read.
 */
import { PrivilegeInfoStruct } from './PrivilegeInfoStruct';

/** The privileges of the god-equipment combinations. */
export class privilegeInfo {
  tittleCount = 0;
  tittleInfoArr: PrivilegeInfoStruct[] = [];

  /**
   * The count is stored as given, not derived from the number of entries.
   */
  static fromBytes(count: number, entries: readonly { comboType: number; flag: number }[]): privilegeInfo {
    const info = new privilegeInfo();
    info.tittleCount = count;
    info.tittleInfoArr = entries.map(({ comboType, flag }) => new PrivilegeInfoStruct(comboType, flag));
    return info;
  }
}
