/**
 * Lays out a small table of rates: a picture heads each column, an item opens each row, and a text
 * stands where they cross. The members are numbered row by row, so row 1, column 2 (counted from
 * 0) is 1 * 3 + 2 + 1, `__rate6`.
 */
const ROWS = 3;
/**
 * Left edges of the pictures; each text starts 10 further left and is 60 wide to stay under its
 * picture.
 */
const COLUMNS = [118, 176, 234];

/** What blessings do, beside the altars: how much likelier each of them makes what is rare. */
export default (
  <dialog size={[300, 420]} autoDestroyAtClosed>
    <frame look="small" title="Phúc Duyên" />
    <image skin="panel" x={16} y={52} size={[268, 316]} />
    <text kind="dim" text="Hương càng quý, bảo vật hiếm càng dễ về tay." x={30} y={62} width={240} align="center" wordWrap />
    {COLUMNS.map((x, i) => <image skin={`prayeraltar/img_gcqd_lh${i + 1}.png`} x={x} y={110} size={[36, 36]} />)}
    {Array.from({ length: ROWS }, (_, row) => [
      <item var={`__item${row + 1}`} x={32} y={150 + 70 * row} />,
      ...COLUMNS.map((x, i) => (
        <text
          var={`__rate${row * COLUMNS.length + i + 1}`}
          kind={i === COLUMNS.length - 1 ? 'value' : 'text'}
          x={x - 10}
          y={172 + 70 * row}
          width={60}
          align="center"
        />
      )),
    ])}
    <text var="__txtDone" kind="note" x={16} y={380} width={268} align="center" />
  </dialog>
);
