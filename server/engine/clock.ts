/** Source of the current time, which tests can change. */
export class Clock {
  /** Difference from the system's clock, in milliseconds. */
  #offset = 0;

  now(): Date {
    return new Date(Date.now() + this.#offset);
  }

  /** Returns the time after a number of milliseconds, in the stored format. */
  in(milliseconds: number): string {
    return new Date(this.now().getTime() + milliseconds).toISOString();
  }

  moveTo(moment: Date): void {
    this.#offset = moment.getTime() - Date.now();
  }
}

export const second = 1000;
export const minute = 60 * second;
export const hour = 60 * minute;
export const day = 24 * hour;
