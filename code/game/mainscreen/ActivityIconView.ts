import { besideThePlates, plateWidth } from './besideThePlates';
import { IconField } from './functionTable';
import { IconRowsBase } from './IconRowsBase';
import type { NotifyData } from './NotifyData';

/** Activities and offers, top right beside the map. */
export class ActivityIconView extends IconRowsBase {
  constructor() {
    super({ field: IconField.activities, anchor: 'rt', x: -plateWidth(), y: 8, columns: besideThePlates });
  }

  /** Puts the functions of a collection in order, before they are shown. */
  setCollectBtnRank({ funID }: NotifyData): void {
    const members = [...(this.getOwnerList(funID) ?? [])].sort((a, b) => b.bubble - a.bubble || a.funID - b.funID);
    members.forEach((member, i) => { member.ownerrank = i; });
  }
}
