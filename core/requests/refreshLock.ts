/** Allows one token refresh at a time; other requests wait for it. */
export class RefreshLock {
  private queue: { start: () => void; cancel: (reason: Error) => void }[] = [];
  private isLocked = false;
  private idleListeners: (() => void)[] = [];

  /** Waits for the lock and returns the function that releases it. */
  async acquire(): Promise<() => void> {
    if (this.isLocked) await new Promise<void>((start, cancel) => this.queue.push({ start, cancel }));
    this.isLocked = true;
    let isReleased = false;
    return () => {
      if (isReleased) return;
      isReleased = true;
      this.startNext();
    };
  }

  async waitUntilFree() {
    while (this.isLocked) await new Promise<void>((resolve) => this.idleListeners.push(resolve));
  }

  /** Rejects the requests that wait in `acquire`, but not those in `waitUntilFree`. */
  cancelWaiters() {
    for (const { cancel } of this.queue.splice(0)) cancel(new Error("The refresh was cancelled"));
  }

  /** Passes the lock to the next waiting request, or frees it. */
  private startNext() {
    const waiting = this.queue.shift();
    if (waiting) return waiting.start();
    this.isLocked = false;
    for (const resolve of this.idleListeners.splice(0)) resolve();
  }
}
