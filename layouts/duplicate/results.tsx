/*
 * The endings of a dungeon, each a ResultDialog with its own mood. Defeat and sweep hand over one
 * button through ok; victory leaves ok out and lays its own row of two. In that row __btnClose is
 * the way out, and __btnLeave, despite its name, is labelled for the next stage.
 */
import { Items, ResultDialog } from '../parts';

/** A dungeon is won: what it brought, and the next stage where there is one. */
export const DupoverSuccessPanel = (
  <ResultDialog mood="victory" size={[640, 380]} words="Chiến Thắng" time="__txtTime" autoDestroyAtClosed>
    <row gap={8} center="x" y={66}><clip var="__star1..3" skin="star" index={1} mark /></row>
    <text var="__labdesc" x={40} y={66} width={560} align="center" wordWrap />
    <Items name="__list" columns={7} rows={2} center="x" y={112} scroll />
    <row gap={24} center="x" bottom={46}>
      <button var="__btnClose" label="Rời khỏi" size={[180, 50]} />
      <button var="__btnLeave" look="gold" label="Ải tiếp theo" size={[180, 50]} />
    </row>
  </ResultDialog>
);

/**
 * A dungeon is lost: a word of advice and one way out. The advice is set in members under __desc,
 * which must stay the name given in text.
 */
export const DupoverFailPanel = (
  <ResultDialog
    mood="defeat"
    size={[520, 280]}
    words="Thất Bại"
    text="__desc"
    ok="__btnConfirm"
    okLabel="Rời khỏi"
    time="__labTime"
    autoDestroyAtClosed
    members={{ __desc: { text: 'Hãy rèn thêm trang bị rồi quay lại.' } }}
  />
);

/** What a sweep has brought. */
export const DuplicateSweepFinishDialog = (
  <ResultDialog mood="prize" size={[640, 350]} words="Càn Quét Hoàn Tất" ok="__btnClose" time="__txtTime" autoDestroyAtClosed>
    <Items name="__list" columns={7} rows={2} center="x" y={84} scroll />
  </ResultDialog>
);
