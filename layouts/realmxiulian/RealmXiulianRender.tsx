/** One way to raise the realm: its stage, what it gives, what the next step costs. */
export default (
  <cell size={[262, 154]} inline binding="realmxiulian.RealmxiulianRender">
    <image skin="panel" size={[262, 154]} alpha={0.85} />
    <label var="__curwenben" text="Luyện Khí tầng 3" kind="heading" x={18} y={14} width={226} />
    <label var="__attr" text="Công +1.280" kind="good" x={18} y={42} width={226} />
    <image skin="bar" x={14} y={70} size={[234, 22]} />
    <bar var="__progressBar3" fill="jade" value={0.1} x={22} y={74} size={[218, 14]} />
    <cost var="__imgItem" x={18} y={113} size={[118, 24]} />
    <button var="__btn4" look="gold" right={14} bottom={12} size={[100, 40]} />
    <image var="__warning" skin="dot" right={8} bottom={40} />
    <image var="__yuanman" skin="done" right={8} bottom={8} size={[130, 48]} />
  </cell>
);
