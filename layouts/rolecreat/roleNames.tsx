/*
 * Builds the name box of role creation once and exports it in two dresses. The function takes the
 * picture files and the place of one notice line; all else, the var names included, is the same in
 * both results. The invite code field, its background and the notice start hidden.
 */
import type { Markup } from '../../tools/layouts/elements';

/**
 * File names are joined to the folder, so each picture named here has to lie in that folder, as
 * does btn_cj_shaizi.png, which is fixed in the markup.
 */
interface Pictures {
  folder: string;
  field: string;
  code: string;
  create: string;
}

/** Field, dice and button: the same on both creation pages, each with its own pictures. The field's middle is the view's. */
const name = ({ folder, field, code, create }: Pictures, notice: { y: number; fontSize: number }): Markup => (
  <plain size={[550, 180]}>
    <image var="bg" skin={`${folder}/${field}`} x={60} y={0} size={[420, 60]} />
    <input var="nameInput" skin="" x={84} y={10} width={372} height={40} fontSize={26} color="#fff4de" align="center" maxChars={18} prompt="Nhập đạo hiệu" />
    <button var="random" skin={`${folder}/btn_cj_shaizi.png`} x={490} y={0} size={[60, 60]} />
    <button var="creat" skin={`${folder}/${create}`} x={150} y={74} size={[240, 70]} label="Vào Game" labelSize={26} labelColors="#3a2408,#2a1804,#3a2408" />
    <label var="lblDesc" x={60} y={150} width={420} height={28} kind="text" fontSize={20} align="center" stroke={2} />
    <image var="codeBg" skin={`${folder}/${code}`} x={60} y={-72} size={[420, 60]} visible={false} />
    <input var="codeInput" skin="" x={84} y={-62} width={372} height={40} fontSize={24} align="center" prompt="Mã mời" visible={false} />
    <label var="lblCode" x={20} {...notice} width={500} height={28} kind="text" align="center" visible={false} />
  </plain>
);

export const CreatRoleName = name(
  { folder: 'creator', field: 'img_cj_shuru.png', code: 'img_cj_yqm.png', create: 'btn_cj_jryx.png' },
  { y: 366, fontSize: 19 },
);
/**
 * At y 150 the notice ends at 178, just inside the 180 high box; the 366 of the other variant puts
 * it well below the box.
 */
export const CreatRoleName1 = name(
  { folder: 'creatorone', field: 'img_cj_sr.png', code: 'img_cj_yqm.png', create: 'btn_ggan_hk3.png' },
  { y: 150, fontSize: 19 },
);
