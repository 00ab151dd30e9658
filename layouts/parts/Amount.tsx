import type { Place } from '../../tools/layouts/elements';

/** How many: the controls of an `AmountPicker`. */
export const Amount = (place: Place) => (
  <row gap={10} {...place}>
    <button var="__btnLess" label="-" size={[44, 40]} />
    <input var="__txtNumber" align="center" size={[120, 40]} restrict="0-9" text="1" />
    <button var="__btnAdd" label="+" size={[44, 40]} />
    <button var="__btnMax" label="Tối đa" size={[88, 40]} />
  </row>
);
