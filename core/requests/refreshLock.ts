/** One refresh of the tokens at a time; requests sent meanwhile wait for the new one. */
export class RefreshLock {
  private queue: { start: () => void; cancel: (reason: Error) => void }[] = [];
  private isHeld = false;
  private idle: (() => void)[] = [];

  /** Waits its turn and gives the function that lets the next one in. */
  async acquire(): Promise<() => void> {
    if (this.isHeld) await new Promise<void>((start, cancel) => this.queue.push({ start, cancel }));
    this.isHeld = true;
    let isReleased = false;
    return () => {
      if (isReleased) return;
      isReleased = true;
      this.next();
    };
  }

  async untilFree() {
    while (this.isHeld) await new Promise<void>((resolve) => this.idle.push(resolve));
  }

  /** Fails all that wait their turn. */
  cancelWaiters() {
    for (const { cancel } of this.queue.splice(0)) cancel(new Error("The refresh was cancelled"));
  }

  private next() {
    const following = this.queue.shift();
    if (following) return following.start();
    this.isHeld = false;
    for (const resolve of this.idle.splice(0)) resolve();
  }
}
