import { Attrs } from './Attrs';
import { RecipePage } from './RecipePage';
import type { Whole } from './roles';
import { EDGED, PlacePanel, type Scenic } from './Scene';

/**
 * Where the gear of a line is made out of what is worn, in place of the line's page. Once all has reached its top, what the player has
 * got there stands in place of the recipes. Its members are those that `makingPage` (`#game/ui/gear/makingPage`) fills.
 */
export const MakingPage = ({ scene = 'darkForge', ...rest }: Whole & Scenic) => (
  <RecipePage scene={scene} top={190} {...rest}>
    <group var="__reached" size={[996, 579]} visible={false} mark>
      <PlacePanel name={scene} x={8} y={8} size={[980, 563]} />
      <text kind="title" text="Mọi trang bị đã đạt cấp cao nhất" y={34} width={996} align="center" {...EDGED} />
      <text kind="heading" text="Lực chiến" x={330} y={97} {...EDGED} />
      <digits var="__reachedPower" value="" x={430} y={84} size={[300, 50]} />
      <list var="__pieces" x={272} y={158} size={[452, 216]} columns={6} rows={3} gap={12} items />
      <image skin="panel" x={298} y={390} size={[400, 118]} />
      <Attrs values="__reachedAtk __reachedDef __reachedLife" x={306} y={398} width={384} />
    </group>
    <button var="__btnExit" label="Quay lại" size={[120, 44]} x={290} y={508} />
  </RecipePage>
);
