import type { Markup } from '#layout/jsx-runtime';

interface Pictures {
  folder: string;
  field: string;
  code: string;
  create: string;
}

/** Field, dice and button: the same on both creation pages, each with its own pictures. */
const name = ({ folder, field, code, create }: Pictures): Markup => (
  <plain size={[540, 180]}>
    <image var="bg" skin={`${folder}/${field}`} x={0} y={0} size={[380, 56]} />
    <input var="nameInput" skin="" x={24} y={10} width={332} height={36} fontSize={22} color="#fff4de" align="center" maxChars={18} prompt="Nhập đạo hiệu" />
    <button var="random" skin={`${folder}/btn_cj_shaizi.png`} x={396} y={0} size={[56, 56]} />
    <button var="creat" skin={`${folder}/${create}`} x={80} y={72} size={[220, 64]} label="Vào Game" labelSize={22} labelColors="#3a2408,#2a1804,#3a2408" />
    <label var="lblDesc" x={0} y={144} width={380} height={26} kind="text" align="center" stroke={2} />
    <image var="codeBg" skin={`${folder}/${code}`} x={0} y={-64} size={[380, 56]} visible={false} />
    <input var="codeInput" skin="" x={24} y={-54} width={332} height={36} fontSize={20} align="center" prompt="Mã mời" visible={false} />
    <label var="lblCode" x={0} y={-98} width={460} height={26} kind="text" visible={false} />
  </plain>
);

export const CreatRoleName = name({ folder: 'creator', field: 'img_cj_shuru.png', code: 'img_cj_yqm.png', create: 'btn_cj_jryx.png' });
export const CreatRoleName1 = name({ folder: 'creatorone', field: 'img_cj_sr.png', code: 'img_cj_yqm.png', create: 'btn_ggan_hk3.png' });
