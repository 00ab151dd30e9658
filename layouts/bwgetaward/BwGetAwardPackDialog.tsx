import { DrawPack } from '#layout/parts';

/** Warehouse of the overlord's hunt, the prayer altar and the hunt of merged servers. */
export default <DrawPack title="__img" titleSays="Kho Bá Vương" members={{ __img: { skin: 'bwxunbao/img_tcbt_zjbb.png' } }} />;
