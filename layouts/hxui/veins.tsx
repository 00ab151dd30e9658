/** The four spirit veins of a look, and the skill that they wake together. */
export const LingMaiDialog = (
  <dialog size={[860, 560]} autoDestroyAtClosed>
    <frame title="Linh Mạch" />
    <image skin="panel" x={20} y={52} size={[408, 488]} />
    <list var="__veins" x={34} y={72} size={[380, 86]} cell={[92, 86]} shows="hxui.LingMaiRender" columns={4} rows={1} gap={4} />
    <image skin="line" x={60} y={172} size={[328, 3]} />
    <skill var="__skill" x={44} y={192} size={[72, 72]} />
    <text var="__skillLev" kind="name" x={132} y={190} width={280} />
    <text var="__skillDesc" x={132} y={220} width={276} wordWrap />
    <text var="__needs" kind="note" x={44} y={326} width={360} height={110} leading={8} />
    <image skin="bar" x={36} y={447} size={[376, 24]} />
    <bar var="__progressBar1" x={44} y={450} size={[360, 18]} fill="jade" />
    <text var="__labProcess" kind="note" x={44} y={476} width={360} align="center" />

    <image skin="panel" x={440} y={52} size={[400, 488]} />
    <text var="__name1" kind="name" x={452} y={72} width={170} align="center" />
    <image var="__imgArrow" skin="up" x={640} y={84} size={[18, 20]} rotation={90} pivotX={9} pivotY={10} mark />
    <text var="__nameNext" kind="name" x={658} y={72} width={170} align="center" />
    <row gap={4} x={440} width={400} justify="center" y={112}><clip var="__clip1..10" /></row>
    <text var="__lab1" kind="dim" x={480} y={164} width={70} height={100} leading={12} />
    <text var="__txtAtk" kind="value" x={560} y={164} width={100} height={100} leading={12} />
    <text var="__txtAtkAft" kind="good" x={670} y={164} width={150} height={100} leading={12} />
    <item var="__needItem" x={540} y={300} />
    <text var="__needText" x={618} y={306} width={200} wordWrap />
    <text var="__imgMax" kind="good" text="Linh Mạch đã đạt cấp cao nhất" x={452} y={320} width={376} align="center" mark />
    <row gap={20} x={440} width={400} justify="center" y={466}>
      <button var="__btnExit" label="Đóng" size={[150, 50]} />
      <button var="__btnRun" look="gold" label="Tăng Sao Nhanh" dot="__imgWarn2" size={[190, 50]} />
    </row>
  </dialog>
);

/** The veins' skill has a new level. */
export const LingMaiAwardDialog = (
  <dialog size={[520, 300]} autoDestroyAtClosed>
    <frame title="Linh Mạch Thức Tỉnh" />
    <skill var="__skill" center="x" y={66} size={[76, 76]} />
    <text var="__skillLev" kind="name" x={20} y={150} width={480} align="center" />
    <text var="__attr" x={40} y={184} width={440} align="center" wordWrap />
    <text var="__txtTime" kind="note" x={20} bottom={20} width={480} align="center" />
  </dialog>
);
