/** Holds the page of the tower's layers. */
export const ShenjTowerDialog = (
  <dialog size={[1010, 622]} autoDestroyAtClosed>
    <frame title="Tháp Thần Giới" />
  </dialog>
);
