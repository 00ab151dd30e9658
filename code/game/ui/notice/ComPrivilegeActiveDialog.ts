/*
 * Picks the three pictures of an announcement by its type. The base from `announcement` calls
 * `draw` when the window opens and again when it is reopened, so `draw` sets every picture anew.
 */
import { ComPrivilegeActiveDialogUI } from '#layouts/common/ComPrivilegeActiveDialogUI';
import { announcement, type Announced } from './announcement';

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

/** A privilege has become active. */
export class ComPrivilegeActiveDialog extends announcement(ComPrivilegeActiveDialogUI<Announced | undefined>) {
  // Several may become active at once.
  override _isInTurn = true;

  override draw(type: number): void {
    // Types count from 1 and the table from 0: type 3 takes `looks[2]`. A type outside the table,
    // such as 0 or 6, falls back to the first row.
    const [picture, caption, title] = looks[type - 1] ?? looks[0];
    this.__imgType.skin = `common/${picture}.png`;
    this.__imgDesc.skin = `common/${caption}.png`;
    this.__titletype.skin = `commonuncompress/${title}.png`;
  }
}
