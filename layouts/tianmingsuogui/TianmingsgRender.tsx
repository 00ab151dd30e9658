import { RewardCell } from '#layout/parts';

/** A gift of fate. */
export default (
  <RewardCell
    inline
    binding="tianmingsg.TianmingSgRender"
    size={[800, 140]}
    bg="__imgbg"
    text="__desc"
    items="__list"
    get="__btnFight"
    label="Nhận quà"
    dot="__imgWarn"
    done="__over"
    members={{ __desc: { as: 'richLabel', text: 'Hạ 30 yêu thú ở Thanh Vân Sơn' }, __imgWarn: { as: 'sprite' }, __list: { name: '__list', gap: 10 } }}
  />
);
