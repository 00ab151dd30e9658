/** A number below a hundred with two digits, as clocks and dates show it. */
export const twoDigits = (value: number): string => String(value).padStart(2, '0');

/** A date and time of day as plain numbers. */
export class LocalDate {
  year = 1970;
  month = 1;
  day = 1;
  hour = 0;
  min = 0;
  sec = 0;

  /** The device's own clock reading of an instant. */
  init(ms: number): this {
    const date = new Date(ms);
    this.year = date.getFullYear();
    this.month = date.getMonth() + 1;
    this.day = date.getDate();
    this.hour = date.getHours();
    this.min = date.getMinutes();
    this.sec = date.getSeconds();
    return this;
  }

  tostring(): string {
    return `${this.year}/${this.month}/${this.day} ${twoDigits(this.hour)}:${twoDigits(this.min)}:${twoDigits(this.sec)}`;
  }
}
