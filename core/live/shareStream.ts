import { streamReopened, type LiveEvent, type SseClient } from "./SseClient.ts";
import { newId } from "../lib/newId.ts";

type TabMessage =
  | { says: "who leads" | "I lead" | "I am gone" }
  /** The leader's response to "who leads", with recent events. */
  | { says: "I am here"; to: string; recent: LiveEvent[] }
  | ({ says: "event" } & LiveEvent);
type ReceivedMessage = TabMessage & { from: string };

/** Time in milliseconds after which a hidden tab releases the stream and ignores events. */
const pauseDelay = 10_000;
/** Time in milliseconds that the leading tab has to respond to "who leads", before the other tab leads instead. */
const responseTimeout = 300;
/** Heartbeat interval of the leading tab, and the timeout of the others, in milliseconds. */
const [heartbeatInterval, heartbeatTimeout] = [20_000, 50_000];

/**
 * Shares one event stream between all tabs of a session, because browsers allow only about six connections per host. One visible tab leads:
 * it holds the stream and forwards events. If two tabs start to lead at once, the one with the greater id continues. Hidden tabs receive no
 * events, and refresh when they become visible. Requires a server with `sharedStream`: others would not send a tab's changes to the rest.
 */
export function shareStream(client: SseClient, session: string, connect: () => unknown) {
  const id = newId();
  const channel = new BroadcastChannel(`live ${session}`);
  let isLeading = false;
  /** A new tab needs recent events. A paused one has been hidden for so long that it ignores events. */
  let state: "new" | "receiving" | "paused" = "new";
  let timer: ReturnType<typeof setTimeout> | undefined;
  let pauseTimer: ReturnType<typeof setTimeout> | undefined;

  const isVisible = () => document.visibilityState !== "hidden";
  // eslint-disable-next-line unicorn/require-post-message-target-origin -- a channel has none
  const send = (message: TabMessage) => channel.postMessage({ ...message, from: id });
  const schedule = (delay: number, callback: () => void) => {
    clearTimeout(timer);
    timer = setTimeout(callback, delay);
  };

  function lead() {
    isLeading = true;
    state = "receiving";
    send({ says: "I lead" });
    client.relay = (event) => send({ says: "event", ...event });
    void connect();
    const sendHeartbeat = () => {
      send({ says: "I lead" });
      schedule(heartbeatInterval, sendHeartbeat);
    };
    schedule(heartbeatInterval, sendHeartbeat);
  }
  function stopLeading() {
    isLeading = false;
    client.relay = undefined;
    client.disconnect();
  }
  function findLeader() {
    if (isLeading || !isVisible()) return;
    send({ says: "who leads" });
    schedule(responseTimeout, lead);
  }

  channel.addEventListener("message", ({ data }: MessageEvent<ReceivedMessage>) => {
    if (data.says === "who leads") {
      if (isLeading && isVisible()) send({ says: "I am here", to: data.from, recent: client.recentEvents() });
    } else if (data.says === "I am gone") findLeader();
    else if (!isLeading) receiveFromLeader(data);
    else if (data.says === "I lead") resolveConflict(data.from);
  });

  /** Decides which tab continues, if another one leads too. */
  function resolveConflict(otherId: string) {
    const continuesToLead = isVisible() && id > otherId;
    if (continuesToLead) return void send({ says: "I lead" });
    stopLeading();
    schedule(heartbeatTimeout, findLeader);
    // This tab has ignored the events that the other one forwarded until now, and its own stream may not have been open yet.
    client.receive({ name: streamReopened, payload: null });
  }

  function receiveFromLeader(message: TabMessage) {
    schedule(heartbeatTimeout, findLeader);
    client.markAsOpened();
    if (message.says === "event" && state !== "paused") client.receive(message);
    if (message.says !== "I am here" || message.to !== id) return;
    if (state === "new") for (const event of message.recent) client.receive(event);
    // The page refreshes, because it has missed events.
    if (state === "paused") client.receive({ name: streamReopened, payload: null });
    state = "receiving";
  }

  function pause() {
    state = "paused";
    if (!isLeading) return;
    stopLeading();
    send({ says: "I am gone" });
  }
  function updateVisibility() {
    clearTimeout(pauseTimer);
    if (isVisible()) return findLeader();
    pauseTimer = setTimeout(pause, pauseDelay);
  }
  // Reconnects, because a lost connection may hang without an error.
  const reconnect = () => isLeading && void connect();

  updateVisibility();
  document.addEventListener("visibilitychange", updateVisibility);
  addEventListener("online", reconnect);
  addEventListener("pagehide", pause);
  addEventListener("pageshow", updateVisibility);
  return () => {
    pause();
    clearTimeout(timer);
    clearTimeout(pauseTimer);
    channel.close();
    document.removeEventListener("visibilitychange", updateVisibility);
    removeEventListener("online", reconnect);
    removeEventListener("pagehide", pause);
    removeEventListener("pageshow", updateVisibility);
  };
}

/**
 * Opens an event stream for this tab only, as long as it is visible. With a stream per tab, the browser would soon run out of connections
 * for other requests.
 */
export function openWhileVisible(client: SseClient, connect: () => unknown) {
  let pauseTimer: ReturnType<typeof setTimeout> | undefined;
  let isOpen = false;
  function updateVisibility() {
    clearTimeout(pauseTimer);
    if (document.visibilityState === "hidden") pauseTimer = setTimeout(pause, pauseDelay);
    else if (!isOpen) {
      isOpen = true;
      void connect();
    }
  }
  function pause() {
    isOpen = false;
    client.disconnect();
  }
  // Reconnects, because a lost connection may hang without an error.
  const reconnect = () => isOpen && void connect();
  updateVisibility();
  document.addEventListener("visibilitychange", updateVisibility);
  addEventListener("online", reconnect);
  return () => {
    clearTimeout(pauseTimer);
    pause();
    document.removeEventListener("visibilitychange", updateVisibility);
    removeEventListener("online", reconnect);
  };
}
