import { ComPrivilegeActiveDialogUI } from '#layouts/common/ComPrivilegeActiveDialogUI';
import { countOut } from './countOut';
import { darkScreen } from './darkScreen';

const BUFF = 'img_jsjm_wz_vlbuff';
const PRIVILEGE = 'img_jsjm_wz_vltq';

/** Picture, caption and title by type, counted from 1. */
const looks: readonly (readonly [picture: string, caption: string, title: string])[] = [
  ['img_djtb_05', 'img_jsjm_wz_yd', BUFF],
  ['img_djtb_06', 'img_jsjm_wz_xw', BUFF],
  ['img_djtb_07', 'img_jsjm2_vltq_ddyb1', PRIVILEGE],
  ['img_djtb_07', 'img_jsjm2_vltq_ddyb2', PRIVILEGE],
  ['img_djtb_07', 'img_jsjm2_vltq_ddyb3', PRIVILEGE],
];

/** Announces that a privilege has become active. Any click takes it away. */
export class ComPrivilegeActiveDialog extends ComPrivilegeActiveDialogUI<{ type: number } | undefined> {
  constructor() {
    super();
    this._closeOther = false;
    this.autoDestroyAtClosed = true;
  }

  protected override onEnable(): void {
    super.onEnable();
    const close = (): void => this.close();
    const dark = darkScreen(this);
    this.whileShown(() => dark.destroy());
    this.__btn.visible = false;
    for (const target of [this.__btn, this, dark]) this.onClick(target, close);
    const [picture, caption, title] = looks[(this.data?.type ?? 1) - 1] ?? looks[0];
    this.__imgType.skin = `common/${picture}.png`;
    this.__imgDesc.skin = `common/${caption}.png`;
    this.__titletype.skin = `commonuncompress/${title}.png`;
    this.every(1000, countOut(this.__txtTime, close));
  }
}
