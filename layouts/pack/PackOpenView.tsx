/**
 * A small popup holding only a background with 15 pixel borders.
 */
export default (
  <plain size={[90, 100]} inline autoDestroyAtClosed>
    <image var="__bg" skin="common/tips_dk1.png" sizeGrid="15,15,15,15" size={[90, 100]} />
  </plain>
);
