/*
 * Tells of a demon soul, with its picture and name from the table devilsoultype. Confirming
 * accepts the reminder; cancelling refuses it, and so does the event demonsoulopen while the view
 * is up.
 */
import { num, table, text } from '#game/data/table';
import { ModuleEvent } from '#game/ModuleEvent';
import { RemindKind, type RemindData } from '#game/remind/RemindData';
import { RemindStringTable } from '#game/shop/RemindStringTable';
import { RemindRideViewUI } from '#layouts/notify/RemindRideViewUI';
import { accept, refuse } from './answers';

const demonSouls = table('devilsoultype', { id: num, name: text });

/** A demon soul can be won or raised. */
export class RemindRideView extends RemindRideViewUI {
  data!: RemindData;

  protected override onEnable(): void {
    super.onEnable();
    this.onClick(this.__btnConfirm, () => accept(this));
    this.onClick(this.__cancel, () => refuse(this));
    this.listen(ModuleEvent.demonsoulopen, () => refuse(this));
    // Any kind but demonSoulUp counts as new, and so does missing data.
    const isNew = this.data?.remindType !== RemindKind.demonSoulUp;
    this.__imgTitle.skin = isNew ? 'remind/img_tcbt_kjhdmh.png' : 'remind/img_tc_yktsdfq.png';
    this.__btnConfirm.label = RemindStringTable.STRING[isNew ? 1 : 2];
    const soul = demonSouls.row(this.data?.mainID ?? 0);
    // Without a row the skin is cleared, or the path would be built from an undefined id.
    this.__bg.skin = soul ? `remind/img_jhmh_${soul.id}.png` : '';
    this.__lblName.text = soul?.name ?? '';
  }
}
