import { RewardCell } from '#layout/parts';

/** A gift of the treasure world. */
export default (
  <RewardCell
    upright inline binding="linlanggift.LinLangGiftRender" size={[235, 435]} bg="__bg" title="__nameimg" titleSays="Quà Linh Lung" items="__item1..4"
    line="__lite" get="__btn" label="Mua" dot="__tisp" done="__over" doneAs="soldOut"
    members={{ __nameimg: { skin: 'linlanggift/img_name_1.png' }, __lite: { as: 'plainText', text: 'Hạn mua ngày: 1 lần' } }}
  />
);
