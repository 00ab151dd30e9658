/** One tier of the sponsorship. */
export default (
  <cell size={[238, 408]} inline binding="gmzanzhu.GmZanzhuRender">
    <image skin="panel" size={[238, 408]} />
    <image var="__imgName" skin="gmzanzhu/img_name_1.png" words="Trợ Lực Tân Tinh" center="x" y={14} size={[190, 34]} />
    <image skin="lineCenter" x={16} y={56} size={[206, 3]} />
    <button var="__btnImg" skin="gmzanzhu/btn_gm_1.png" center="x" y={74} size={[170, 170]} />
    <image var="__imgRecharge" skin="gmzanzhu/img_text_cz.png" words="Nhận gấp đôi KNB" x={58} y={276} size={[164, 30]} />
    <image var="__imgYB" skin="gold" x={18} y={274} size={[36, 36]} />
    <button var="__btn" look="gold" label="Trợ Lực 3000 Xu" center="x" bottom={16} size={[206, 50]} />
    <image var="__imgGet" skin="done" center="x" bottom={10} size={[160, 59]} />
  </cell>
);
