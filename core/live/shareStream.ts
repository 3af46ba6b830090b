import { streamReopened, type LiveEvent, type SseClient } from "./SseClient.ts";
import { newId } from "../lib/newId.ts";

type TabMessage = { from: string } & (
  | { says: "who leads" | "I lead" | "I am gone" }
  /** Response to a question for the leader, with recent events. */
  | { says: "I am here"; to: string; recent: LiveEvent[] }
  | ({ says: "event" } & LiveEvent)
);
type OutgoingMessage = TabMessage extends infer One ? (One extends { from: string } ? Omit<One, "from"> : never) : never;

/** Delay before a hidden tab releases the stream, in milliseconds. */
const releaseDelay = 10_000;
const responseDelay = 300;
/** Heartbeat interval of the leading tab, and the timeout of the others, in milliseconds. */
const [heartbeatInterval, heartbeatTimeout] = [20_000, 50_000];

/**
 * Shares one event stream between all tabs of a session, because browsers allow only about six connections per host. One visible tab leads:
 * it holds the stream and forwards events. If two tabs start to lead at once, the one with the greater id continues. Hidden tabs receive no
 * events, and refresh when they become visible.
 */
export function shareStream(client: SseClient, session: string, connect: () => unknown) {
  const id = newId();
  const channel = new BroadcastChannel(`live ${session}`);
  let isLeading = false;
  let wasReleased = false;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let releaseTimer: ReturnType<typeof setTimeout> | undefined;

  const isVisible = () => document.visibilityState !== "hidden";
  // eslint-disable-next-line unicorn/require-post-message-target-origin -- a channel has none
  const send = (message: OutgoingMessage) => channel.postMessage({ ...message, from: id });
  const schedule = (delay: number, callback: () => void) => {
    clearTimeout(timer);
    timer = setTimeout(callback, delay);
  };

  function lead() {
    isLeading = true;
    wasReleased = false;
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
    schedule(responseDelay, lead);
  }

  channel.addEventListener("message", ({ data }: MessageEvent<TabMessage>) => {
    if (data.says === "who leads") {
      if (isLeading && isVisible()) send({ says: "I am here", to: data.from, recent: client.recentEvents() });
    } else if (data.says === "I am gone") findLeader();
    else if (isLeading) {
      if (data.says !== "I lead") return;
      if (isVisible() && id > data.from) return void send({ says: "I lead" });
      stopLeading();
      schedule(heartbeatTimeout, findLeader);
    } else {
      schedule(heartbeatTimeout, findLeader);
      client.markAsOpened();
      if (data.says === "event" && !wasReleased) client.receive(data);
      if (data.says !== "I am here" || data.to !== id) return;
      for (const event of wasReleased ? [{ name: streamReopened, payload: null }] : data.recent) client.receive(event);
      wasReleased = false;
    }
  });

  function releaseStream() {
    wasReleased = true;
    if (!isLeading) return;
    stopLeading();
    send({ says: "I am gone" });
  }
  function updateVisibility() {
    clearTimeout(releaseTimer);
    if (isVisible()) return findLeader();
    releaseTimer = setTimeout(releaseStream, releaseDelay);
  }
  // Reconnects, because a lost connection may hang without an error.
  const reconnect = () => isLeading && void connect();

  updateVisibility();
  document.addEventListener("visibilitychange", updateVisibility);
  addEventListener("online", reconnect);
  addEventListener("pagehide", releaseStream);
  addEventListener("pageshow", updateVisibility);
  return () => {
    releaseStream();
    clearTimeout(timer);
    clearTimeout(releaseTimer);
    channel.close();
    document.removeEventListener("visibilitychange", updateVisibility);
    removeEventListener("online", reconnect);
    removeEventListener("pagehide", releaseStream);
    removeEventListener("pageshow", updateVisibility);
  };
}
