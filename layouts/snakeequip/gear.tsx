/*
 * Describes three gear pages on shared frames: the first two have the same scene and ten item
 * names, the third has another scene and adds an exit button.
 */
import { GearPage, LinePage, RaisePage } from '#layout/parts';

export const SnakeEquipView = (
  <GearPage scene="snakeTemple" slots="__item1..10" pages skills="__skill1..2" buttons={{ __btn3: 'Tăng Sao', __btn2: 'Nâng Cấp' }} />
);
export const SnakeEquipUpLevView = <RaisePage scene="snakeTemple" slots="__item1..10" texts="__lev1..10" />;
export const SnakeEquipUpStarView = (
  <LinePage scene="lotusPond" members={{ __tree: { size: [234, 478] } }}>
    <button var="__btnExit" label="Quay lại" size={[112, 44]} x={80} y={510} />
  </LinePage>
);
