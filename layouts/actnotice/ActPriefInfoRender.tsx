/** One of the day's timed events: icon, name, when it opens. */
export default (
  <cell size={[150, 80]} inline>
    <image skin="row" size={[150, 80]} />
    <button var="__icon" skin="activityicon/icon-11000.png" x={4} y={16} size={[48, 48]} />
    <label var="__lblName" text="label" kind="note" x={56} y={6} size={[90, 42]} valign="middle" wordWrap leading={-2} />
    <label var="__lblTime" text="label" kind="note" color="#f0d596" x={56} y={52} width={90} />
  </cell>
);
