import { ComSpePelletUpDialogUI } from '#layouts/common/ComSpePelletUpDialogUI';
import { countOut } from './countOut';
import { darkScreen } from './darkScreen';

/** Picture, caption and percentage by type, counted from 1. */
const looks: readonly (readonly [picture: string, caption: string, percent: number])[] = [
  ['img_djtb_01', 'img_jsjm_wz_hszb', 2],
  ['img_djtb_02', 'img_jsjm_wz_fbsh', 5],
  ['img_djtb_02', 'img_jsjm_wz_syfb', 5],
  ['img_djtb_03', 'img_jsjm_wz_sbmy', 1],
];
/** This one raises two things by the same. */
const TWOFOLD = 3;

/** Announces that a special pill's bonus has become active. Any click takes it away. */
export class ComSpePelletUpDialog extends ComSpePelletUpDialogUI<{ type: number } | undefined> {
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
    this.__btn.visible = this.__labDesc.visible = false;
    for (const target of [this.__btn, this, dark]) this.onClick(target, close);
    const type = this.data?.type ?? 1;
    const [picture, caption, percent] = looks[type - 1] ?? looks[0];
    this.__imgType.skin = `common/${picture}.png`;
    this.__imgLabType.skin = this.__imgLabTyp2.skin = `common/${caption}.png`;
    this.__font.value = this.__font2.value = `+${percent}%`;
    this.__imgLabTyp2.visible = this.__font2.visible = type === TWOFOLD;
    this.every(1000, countOut(this.__txtTime, close));
  }
}
