import { ResultDialog } from '../parts';

/** A pill has raised a line. */
export default (
  <ResultDialog mood="rise" size={[560, 320]} words="Thăng Cấp" name="__name" ok="__btnOk" autoDestroyAtClosed>
    <row gap={12} center="x" y={124}>
      <text var="__old" kind="title" size={[130, 44]} align="right" valign="middle" />
      <clip skin="arrow" clipY={3} size={[44, 44]} />
      <text var="__new" kind="title" size={[130, 44]} valign="middle" />
    </row>
    <text var="__desc" kind="good" x={40} y={186} width={480} align="center" />
  </ResultDialog>
);
