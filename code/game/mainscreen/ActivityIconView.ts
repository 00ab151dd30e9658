import { IconField } from './functionTable';
import type { NotifyData } from './NotifyData';
import { TopIconRows } from './TopIconRows';

/** Activities and offers, top right beside the map. */
export class ActivityIconView extends TopIconRows {
  constructor() {
    super(IconField.activities);
  }

  /** Puts the functions of a collection in order, before they are shown. */
  setCollectBtnRank({ funID }: NotifyData): void {
    const members = [...(this.getOwnerList(funID) ?? [])].sort((a, b) => b.bubble - a.bubble || a.funID - b.funID);
    members.forEach((member, i) => { member.ownerrank = i; });
  }
}
