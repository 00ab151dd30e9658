import { ComSpePelletUpDialogUI } from '#layouts/common/ComSpePelletUpDialogUI';
import { announcement, type Announced } from './announcement';

/** Picture, caption and percentage by type, counted from 1. */
const looks: readonly (readonly [picture: string, caption: string, percent: number])[] = [
  ['img_djtb_01', 'img_jsjm_wz_hszb', 2],
  ['img_djtb_02', 'img_jsjm_wz_fbsh', 5],
  ['img_djtb_02', 'img_jsjm_wz_syfb', 5],
  ['img_djtb_03', 'img_jsjm_wz_sbmy', 1],
];
/** This one raises two things by the same. */
const TWOFOLD = 3;

/** The bonus of a special pill has become active. */
export class ComSpePelletUpDialog extends announcement(ComSpePelletUpDialogUI<Announced | undefined>) {
  override draw(type: number): void {
    const [picture, caption, percent] = looks[type - 1] ?? looks[0];
    this.__labDesc.visible = false;
    this.__imgType.skin = `common/${picture}.png`;
    this.__imgLabType.skin = this.__imgLabTyp2.skin = `common/${caption}.png`;
    this.__font.value = this.__font2.value = `+${percent}%`;
    this.__imgLabTyp2.visible = this.__font2.visible = type === TWOFOLD;
  }
}
