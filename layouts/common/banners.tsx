/** A privilege has become active. */
export const ComPrivilegeActiveDialog = (
  <dialog size={[1200, 420]} autoDestroyAtClosed>
    <group size={[1200, 420]}>
      <image skin="drum" x={400} y={10} size={[400, 400]} alpha={0.3} />
      <image skin="lineCenter" x={100} y={60} size={[1000, 3]} />
      <image skin="lineCenter" x={100} y={356} size={[1000, 3]} />
    </group>
    <image var="__titletype" skin="commonuncompress/img_jsjm_wz_vltq.png" center="x" y={70} size={[420, 52]} />
    <image var="__imgType" skin="common/img_djtb_07.png" x={340} y={160} size={[160, 160]} />
    <image var="__imgDesc" skin="common/img_jsjm2_vltq_ddyb1.png" x={530} y={210} size={[360, 52]} />
    <text var="__txtTime" kind="note" y={376} width={1200} align="center" />
    <button var="__btn" look="gold" label="Xác nhận" center="x" y={300} size={[160, 46]} visible={false} />
  </dialog>
);

/** A special pill's bonus has become active. */
export const ComSpePelletUpDialog = (
  <dialog size={[1200, 420]} autoDestroyAtClosed>
    <group size={[1200, 420]}>
      <image skin="drum" x={400} y={10} size={[400, 400]} alpha={0.3} />
      <image skin="lineCenter" x={100} y={60} size={[1000, 3]} />
      <image skin="lineCenter" x={100} y={356} size={[1000, 3]} />
      <text kind="title" text="Tiên Đan Phát Huy Hiệu Lực" y={84} width={1200} align="center" fontSize={32} />
    </group>
    <image var="__imgType" skin="common/img_djtb_01.png" x={320} y={160} size={[160, 160]} />
    <image var="__imgLabType" skin="common/img_jsjm_wz_hszb.png" x={510} y={176} size={[280, 48]} />
    <digits var="__font" skin="common/img_ggsz_bfb.png" sheet="0123456789+%" value="" x={800} y={178} size={[160, 44]} spaceX={-8} />
    <image var="__imgLabTyp2" skin="common/img_jsjm_wz_hszb.png" x={510} y={246} size={[280, 48]} visible={false} />
    <digits var="__font2" skin="common/img_ggsz_bfb.png" sheet="0123456789+%" value="" x={800} y={248} size={[160, 44]} spaceX={-8} visible={false} />
    <text var="__labDesc" x={510} y={304} width={440} />
    <text var="__txtTime" kind="note" y={376} width={1200} align="center" />
    <button var="__btn" look="gold" label="Xác nhận" center="x" y={300} size={[160, 46]} visible={false} />
  </dialog>
);
