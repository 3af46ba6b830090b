import type { SseFrame } from "#common/api.ts";
import { streamClient } from "../requests/http.ts";

/** Gives true when it follows such events. */
type EventListener = (name: string, payload: unknown) => unknown;
type Unheard = { name: string; payload: unknown; at: number };

const retryStep = 1500;
/** So long an event waits for the code that follows it: on a busy machine that loads well after the first page. */
const patience = 30_000;
const tell = (text: string, failure: unknown) => console.warn(text, failure instanceof Error ? failure.message : String(failure));

/** Announced by the client itself: the stream was closed for a while, so events may have been missed. */
export const streamReopened = "stream.reopened";

/**
 * The page's one stream of events. It reconnects by itself after an end, a refusal or a failure,
 * each attempt 1.5 s later than the one before, until `disconnect`.
 */
export class SseClient {
  /** The id of the stream last opened; every request carries it, so that the service does not echo a page's own changes. */
  xSseId = "";
  getReady = false;
  countReconnect = 0;
  readonly maxReconnect = 90_000;

  private wasOpen = false;
  private reader?: ReadableStreamDefaultReader<Uint8Array>;
  private timer?: ReturnType<typeof setTimeout>;
  /** Grows with every connect and disconnect; whatever belongs to an older number has nothing to say any more. */
  private attempt = 0;
  private listeners = new Set<EventListener>();
  private unheard: Unheard[] = [];
  private watchers = new Set<() => void>();
  private options: { onUnauthorised?: () => Promise<unknown> };

  constructor(options: { onUnauthorised?: () => Promise<unknown> } = {}) {
    this.options = options;
  }

  /** Calls the listener for each event, in the order of arrival, none left out. */
  subscribe(listener: EventListener) {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  /** Gives a new listener what nobody has heard a moment ago. */
  catchUp(listener: EventListener) {
    const waiting = this.unheard.filter(({ at }) => Date.now() - at < patience);
    this.unheard = waiting.filter(({ name, payload }) => listener(name, payload) !== true);
  }

  /** Calls the watcher whenever the stream opens or closes. */
  watch(watcher: () => void) {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  }

  async connect(onUnauthorised = this.options.onUnauthorised) {
    this.options = { onUnauthorised };
    this.disconnect();
    const attempt = this.attempt;
    const id = crypto.randomUUID();
    try {
      const response = await streamClient.get<ReadableStream<Uint8Array>>("/sse", {
        headers: { Accept: "text/event-stream", "Cache-Control": "no-cache", "x-sse-id": id },
      });
      if (attempt !== this.attempt) return void response.data?.cancel();
      // the session may have ended, or the company is no longer at this address
      if (response.status >= 400 && response.status < 500) await onUnauthorised?.();
      if (response.status >= 400) throw new Error(`status ${response.status}`);
      this.reader = response.data.getReader();
      this.xSseId = id;
      this.setReady(true);
      if (this.wasOpen) this.tellListeners(streamReopened, null);
      this.wasOpen = true;
      void this.readData(attempt);
    } catch (failure) {
      if (attempt !== this.attempt) return;
      tell("Error connecting", failure);
      this.retry();
    }
  }

  disconnect() {
    this.attempt++;
    clearTimeout(this.timer);
    const { reader } = this;
    this.reader = undefined;
    this.unheard = [];
    this.setReady(false);
    reader?.cancel().catch((failure) => tell("Error disconnecting", failure));
  }

  private retry() {
    this.setReady(false);
    const delay = Math.min(retryStep * this.countReconnect, this.maxReconnect);
    this.countReconnect++;
    this.timer = setTimeout(() => void this.connect(), delay);
  }

  private async readData(attempt: number) {
    const decoder = new TextDecoder();
    let rest = "";
    try {
      for (;;) {
        const { done, value } = await this.reader!.read();
        if (attempt !== this.attempt) return;
        if (done) break;
        this.countReconnect = 0;
        const lines = (rest + decoder.decode(value, { stream: true })).split("\n");
        rest = lines.pop()!;
        for (const line of lines) this.announce(line);
      }
    } catch (failure) {
      if (attempt !== this.attempt) return;
      tell("Error reading data", failure);
    }
    this.retry();
  }

  private announce(line: string) {
    if (!line.startsWith("data:")) return;
    const text = line.slice("data:".length).trim();
    if (!text) return;
    const { data } = JSON.parse(text) as SseFrame;
    if (!this.tellListeners(data.name, data.payload))
      this.unheard = [...this.unheard, { name: data.name, payload: data.payload, at: Date.now() }].slice(-100);
  }

  private tellListeners(name: string, payload: unknown): boolean {
    let isHeard = false;
    for (const listener of this.listeners) {
      try {
        if (listener(name, payload) === true) isHeard = true;
      } catch (fault) {
        // the others hear of it all the same, and the stream goes on
        console.error(fault);
      }
    }
    return isHeard;
  }

  private setReady(ready: boolean) {
    if (ready === this.getReady) return;
    this.getReady = ready;
    for (const watcher of this.watchers) watcher();
  }
}

export const sseClient = new SseClient();
