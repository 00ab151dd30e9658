import { EntryCell } from '#layout/parts';

/** One pair of wings, armour or weapon to wear, with its stars. */
export default (
  <EntryCell
    inline binding="code/game/modules/HuanHua/ui/HuanHuaRender" size={[220, 84]} head="__imghead" name="__labName" stars="__clip1..5" dot="__imgWarn"
    members={{ __labName: { as: 'plainText', text: 'Thụy Hi Kiều Vũ' } }}
  />
);
