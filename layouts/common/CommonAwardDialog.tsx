import { ResultDialog } from '../parts';

/** Items won: of draws, chests and activities. */
export default (
  <ResultDialog mood="prize" size={[660, 400]} words="Nhận Thưởng" text="__desc" ok="__btnOk" autoDestroyAtClosed>
    <list var="__list" columns={7} rows={2} gap={[14, 14]} scroll="hidden" items x={64} y={128} size={[532, 150]} />
  </ResultDialog>
);
