/** A number below a hundred with two digits, as clocks and dates show it. */
export const twoDigits = (value: number): string => String(value).padStart(2, '0');
