import { RewardCell } from '#layout/parts';

/** A pack of the dragon and the phoenix. */
export default (
  <RewardCell
    upright
    inline
    binding="longfengift.LongFengGiftRender"
    size={[250, 390]}
    bg="__bgskin"
    title="__nameskin"
    titleSays="Long Phụng Trình Tường"
    items="__item1..4"
    line="__desc" get="__btn2" label="Nhận Trợ Lực" done="__over" doneAs="soldOut"
    members={{ __nameskin: { skin: 'longfengift/img_name_1.png' }, __desc: { text: 'Giới hạn mua sự kiện: 3/3' } }}
  />
);
