import type { SseFrame } from "#common/api.ts";
import { serverSupports } from "../requests/capabilities.ts";
import { streamClient } from "../requests/http.ts";
import { newId } from "../lib/newId.ts";
import { isRecord } from "../lib/record.ts";
import { parseJsonOr } from "../lib/text.ts";

type EventListener = (name: string, payload: unknown) => void;
export type LiveEvent = SseFrame["data"];
type Recent = { name: string; payload: unknown; receivedAt: number; receivedBy: Set<EventListener> };

/** Time in milliseconds after which an open stream is reliable. One that ends earlier would otherwise be reopened without a pause. */
const stableAfter = 5000;
/** Increase of the delay after each failed attempt, in milliseconds. */
const retryStep = 1500;
const maxRecentEvents = 100;
/** How long events are kept for listeners that load later, in milliseconds. On slow machines, code loads well after the first page. */
const recentLifetime = 30_000;
/** Applies to services with `streamPings`. A broken connection may stay silent without ever closing. In milliseconds. */
const maxSilence = 60_000;
const warn = (text: string, failure: unknown) => console.warn(text, failure instanceof Error ? failure.message : String(failure));

/** Event of the client itself: the stream was interrupted, so events may be missing. */
export const streamReopened = "stream.reopened";

/**
 * Client of the event stream. It reconnects after an end, an error or a rejection, with increasing delays, until `disconnect`.
 */
export class SseClient {
  /** Id of the current stream. Every request contains it, so that the service does not send a page its own changes. */
  xSseId = newId();
  /** Forwards events to other tabs, which have no stream. */
  relay?: (event: LiveEvent) => void;
  /** Whether the stream is open. */
  getReady = false;
  /** Number of failed attempts since a stream last stayed open. */
  countReconnect = 0;
  /** Maximum delay before another attempt, in milliseconds. */
  readonly maxReconnect = 90_000;

  private wasOpen = false;
  /** Time when the stream opened. */
  private openedAt = Infinity;
  /** Number of the service's latest event when the stream opened. */
  private openingEvent = 0;
  /** Lowest event number in the responses since the last check for missed events. */
  private lowestEvent = Infinity;
  private reader?: ReadableStreamDefaultReader<Uint8Array>;
  /** Aborts a request that has no response yet. */
  private request?: AbortController;
  private timer?: ReturnType<typeof setTimeout>;
  private silenceTimer?: ReturnType<typeof setTimeout>;
  /** Increases with every connect and disconnect, so that outdated callbacks can be ignored. */
  private attempt = 0;
  private listeners = new Set<EventListener>();
  private recent: Recent[] = [];
  private watchers = new Set<() => void>();
  private options: { onUnauthorised?: () => Promise<unknown> };

  constructor(options: { onUnauthorised?: () => Promise<unknown> } = {}) {
    this.options = options;
  }

  /** Calls the listener for each event, in order. */
  subscribe(listener: EventListener) {
    this.listeners.add(listener);
    return () => void this.listeners.delete(listener);
  }

  /** Passes recent events to a new listener. */
  catchUp(listener: EventListener) {
    this.recent = this.recent.filter(({ receivedAt }) => Date.now() - receivedAt < recentLifetime);
    for (const { name, payload, receivedBy } of this.recent) {
      if (receivedBy.has(listener)) continue;
      receivedBy.add(listener);
      listener(name, payload);
    }
  }

  /** Compares the event number of a response with the stream's. If it is lower, the events between the response and the stream were missed. */
  checkMissedEvents(latestEvent: unknown) {
    this.lowestEvent = Math.min(this.lowestEvent, Number(latestEvent) || Infinity);
    if (this.getReady) this.reportMissedEvents();
  }

  private reportMissedEvents() {
    const isMissed = this.lowestEvent < this.openingEvent;
    this.lowestEvent = Infinity;
    if (isMissed) this.broadcast(streamReopened, null);
  }

  /** Must be called while another tab has the stream, so that a stream that opens here later reports events missed in between. */
  markAsOpened() {
    this.wasOpen = true;
  }

  /** Handles an event from any source. A stream shared between tabs also contains the page's own changes, which are ignored here. */
  receive({ name, payload, page }: LiveEvent) {
    if (page !== this.xSseId) this.broadcast(name, payload);
  }

  /** Returns recent events. */
  recentEvents = (): LiveEvent[] =>
    this.recent.filter(({ receivedAt }) => Date.now() - receivedAt < recentLifetime).map(({ name, payload }) => ({ name, payload }));

  /** Calls the watcher whenever the stream opens or closes. */
  watch(watcher: () => void) {
    this.watchers.add(watcher);
    return () => void this.watchers.delete(watcher);
  }

  async connect(onUnauthorised = this.options.onUnauthorised) {
    this.options = { onUnauthorised };
    this.disconnect();
    const attempt = this.attempt;
    const id = newId();
    const request = (this.request = new AbortController());
    this.restartSilenceTimer();
    try {
      const response = await streamClient.get<ReadableStream<Uint8Array>>("/sse", {
        params: { shared: this.relay ? true : undefined },
        headers: { Accept: "text/event-stream", "Cache-Control": "no-cache", "x-sse-id": id },
        signal: request.signal,
      });
      if (attempt !== this.attempt) return;
      // Checks the session, which may have expired, and the service's URL, which may have changed.
      if (response.status >= 400 && response.status < 500) await onUnauthorised?.();
      if (response.status >= 400) throw new Error(`status ${response.status}`);
      this.request = undefined;
      this.reader = response.data.getReader();
      this.openedAt = Date.now();
      this.xSseId = id;
      this.openingEvent = Number(response.headers["x-event"]) || 0;
      this.setReady(true);
      this.relay?.({ name: streamReopened, payload: null });
      if (this.wasOpen) this.broadcast(streamReopened, null);
      else this.reportMissedEvents();
      this.wasOpen = true;
      void this.readData(attempt);
    } catch (failure) {
      if (attempt !== this.attempt) return;
      warn("Error connecting", failure);
      this.retry();
    }
  }

  disconnect() {
    this.attempt++;
    clearTimeout(this.timer);
    clearTimeout(this.silenceTimer);
    const { reader, request } = this;
    this.reader = undefined;
    this.request = undefined;
    request?.abort();
    this.recent = [];
    this.setReady(false);
    reader?.cancel().catch((failure) => warn("Error disconnecting", failure));
  }

  private restartSilenceTimer() {
    clearTimeout(this.silenceTimer);
    if (!serverSupports("streamPings")) return;
    this.silenceTimer = setTimeout(() => void this.connect(), maxSilence);
  }

  private retry() {
    clearTimeout(this.silenceTimer);
    this.setReady(false);
    if (Date.now() - this.openedAt > stableAfter) this.countReconnect = 0;
    this.openedAt = Infinity;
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
        const lines = (rest + decoder.decode(value, { stream: true })).split("\n");
        rest = lines.pop()!;
        for (const line of lines) this.read(line);
      }
    } catch (failure) {
      if (attempt !== this.attempt) return;
      warn("Error reading data", failure);
    }
    this.retry();
  }

  private read(line: string) {
    if (line === ": ping") this.restartSilenceTimer();
    if (!line.startsWith("data:")) return;
    const message: unknown = parseJsonOr(line.slice("data:".length), undefined);
    const data = isRecord(message) ? (message as Partial<SseFrame>).data : undefined;
    // Other messages, such as a greeting, have no event.
    if (!data?.name) return;
    this.relay?.(data);
    this.receive(data);
  }

  /** Notifies listeners, and keeps the event for those that load later. */
  private broadcast(name: string, payload: unknown) {
    this.recent = [...this.recent, { name, payload, receivedAt: Date.now(), receivedBy: new Set(this.listeners) }].slice(-maxRecentEvents);
    this.notifyListeners(name, payload);
  }

  private notifyListeners(name: string, payload: unknown) {
    for (const listener of this.listeners) {
      try {
        listener(name, payload);
      } catch (error) {
        // A failing listener must not stop the others or the stream.
        console.error(error);
      }
    }
  }

  private setReady(ready: boolean) {
    if (ready === this.getReady) return;
    this.getReady = ready;
    for (const watcher of this.watchers) watcher();
  }
}

export const sseClient = new SseClient();

/** Calls back when events may have been missed. */
export const onStreamReopened = (callback: () => void) => sseClient.subscribe((name) => name === streamReopened && callback());

/** Calls back when the service may be reachable again. */
export function onReconnect(callback: () => void) {
  const unsubscribe = onStreamReopened(callback);
  addEventListener("online", callback);
  return () => {
    unsubscribe();
    removeEventListener("online", callback);
  };
}
