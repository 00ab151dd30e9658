import { TextRow } from '#layout/parts';

/** What the wheel has brought someone. */
export default (
  <TextRow
    inline binding="hxcarnivalwheel.HxCarnivalWheelRecordRender" size={[282, 50]} text="__text" ruled
    members={{ __text: { text: 'Lạc Vân Hàn quay trúng <font color="#fc9010">Thần Kỵ Lệnh</font>' } }}
  />
);
