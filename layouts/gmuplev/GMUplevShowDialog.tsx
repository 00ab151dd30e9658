import { ResultDialog } from '#layout/parts';

/** What the pack of all GM levels brings who already has some of them. */
export default (
  <ResultDialog
    mood="prize"
    size={[640, 440]}
    words="Hoàn Trả"
    item="__jade"
    text="__text"
    items="__list"
    ok="__btn"
    okLabel="188K Xu Mua Ngay"
    members={{ __list: { y: 226 } }}
  />
);
