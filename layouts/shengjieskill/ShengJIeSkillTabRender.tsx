import { TabCell } from '#layout/parts';

/** Skill books of one kind of look; its screen names the picture. */
export default <TabCell inline binding="shengjieskill.ShengJIeSkillTabRender" size={[100, 100]} keeps={false} skin="shengjieskill/btn_jn_1.png" dot="__tisp" />;
