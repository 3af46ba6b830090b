/** The one source of the time; tests move it. */
export class Clock {
  #ahead = 0;

  now(): Date {
    return new Date(Date.now() + this.#ahead);
  }

  /** The time some milliseconds from now, as records store it. */
  in(milliseconds: number): string {
    return new Date(this.now().getTime() + milliseconds).toISOString();
  }

  moveTo(moment: Date): void {
    this.#ahead = moment.getTime() - Date.now();
  }
}

export const second = 1000;
export const minute = 60 * second;
export const hour = 60 * minute;
export const day = 24 * hour;
