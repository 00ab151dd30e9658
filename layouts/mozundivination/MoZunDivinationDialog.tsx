/**
 * An empty dialog of 1010 x 622 with only its titled frame.
 */
export default (
  <dialog size={[1010, 622]}>
    <frame title="Bói Toán Ma Tôn" />
  </dialog>
);
