/** The first magic treasure wakes. */
export const FabaoOpenDialog = (
  <dialog size={[420, 460]} autoDestroyAtClosed>
    <image skin="drum" x={60} y={40} size={[300, 300]} alpha={0.6} />
    <text text="Pháp Bảo thức tỉnh" kind="title" y={360} width={420} align="center" />
    <image skin="bar" x={50} y={412} size={[320, 26]} />
    <image var="__progress" skin="fillGold" x={62} y={419} size={[295, 12]} />
  </dialog>
);

/** The story so far is told. */
export const MainTaskEndDialog = (
  <dialog size={[760, 420]} autoDestroyAtClosed>
    <image skin="plateCenter" y={96} size={[760, 210]} />
    <image var="__img" skin="task/img_rw_ket.png" center="x" y={120} size={[520, 96]} />
    <text text="Một kẻ đã ngủ yên. Tám kẻ nữa còn trằn trọc dưới lòng Côn Lôn." fontSize={20} color="#f8e7b6" y={228} width={760} align="center" stroke={2} />
    <text var="__text" kind="note" y={262} width={760} align="center" />
    <button var="__btn" look="gold" label="Đi tiếp" center="x" y={324} size={[180, 52]} />
  </dialog>
);

/** Ways to gain levels, beside the tasks. */
export const MainUpLevDialog = (
  <dialog size={[220, 200]} autoDestroyAtClosed>
    <image var="__imgBg" skin="tipPlain" size={[220, 200]} />
    <list var="__list" x={10} y={10} size={[200, 179]} columns={1} scroll="hidden" cell={[200, 51]} shows="task.MainUpLevRender" />
  </dialog>
);
/**
 * The cell repeats the 200 by 51 of the list in MainUpLevDialog, so change both together. That
 * list is 179 high, which shows three rows (153) and half of a fourth, so the rest is reached by
 * scrolling. The button has no label here; it must be given one for each row.
 */
export const MainUpLevRender = (
  <cell size={[200, 51]}>
    <button var="__btn" look="jade" labelSize={16} x={4} y={2} size={[192, 46]} />
  </cell>
);

/**
 * Builds an alpha track of [time, value] pairs: unseen until from, full 700 later, held to 4200
 * and gone at 5000. With from = 1100 the text starts at 1100 and is full at 1800. The members of
 * FirstTaskPanel thus appear one after another yet fade together. Keep from at 3500 or less, or
 * the keys fall out of order. With from = 0 the first two keys coincide, which is harmless as both
 * hold 0. The members also start at alpha 0, so nothing flashes up before ani1 runs.
 */
const rise = (member: string, from: number) => ({ member, property: 'alpha', keys: [[0, 0], [from, 0], [from + 700, 1], [4200, 1], [5000, 0]] as const });

/** Where the story begins. */
export const FirstTaskPanel = (
  <view size={[900, 220]} mouseThrough animations={[{ name: 'ani1', tracks: [rise('__plate', 0), rise('__title', 300), rise('__txt', 1100)] }]}>
    <image var="__plate" skin="plateCenter" size={[900, 200]} alpha={0} />
    <text var="__title" text="Bến Mộng" kind="title" fontSize={46} y={28} width={900} align="center" stroke={3} alpha={0} />
    <text
      var="__txt"
      text="Ngươi tỉnh dậy trên một con đò giữa sương, và không nhớ mình đã mơ thấy gì."
      fontSize={21}
      color="#f8e7b6"
      y={112}
      width={900}
      align="center"
      stroke={2}
      alpha={0}
    />
  </view>
);
