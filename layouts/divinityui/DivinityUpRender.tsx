import { EntryCell } from '#layout/parts';

/** One divine mount or weapon. */
export default (
  <EntryCell
    inline
    binding="divinity.DivinityUpRender"
    bg="__img"
    head="__head"
    name="__txtDesc"
    dot="__tisp"
    members={{ __txtDesc: { text: 'Thăng cấp tiếp' } }}
  />
);
