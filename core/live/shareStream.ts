import { streamReopened, type LiveEvent, type SseClient } from "./SseClient.ts";
import { newId } from "../lib/newId.ts";

type Said = { from: string } & (
  | { says: "who leads" | "I lead" | "I am gone" }
  /** Response to a question for the leader, with recent events. */
  | { says: "I am here"; to: string; recent: LiveEvent[] }
  | ({ says: "event" } & LiveEvent)
);
type Message = Said extends infer One ? (One extends { from: string } ? Omit<One, "from"> : never) : never;

/** Delay before a hidden tab releases the stream, in milliseconds. */
const releaseDelay = 10_000;
const answerDelay = 300;
/** Heartbeat interval of the leading tab, and the timeout of the others, in milliseconds. */
const [pulse, patience] = [20_000, 50_000];

/**
 * Shares one event stream between all tabs of a session, because browsers allow only about six connections per host. One visible tab leads:
 * it holds the stream and forwards events. If two tabs start to lead at once, the one with the greater id continues. Hidden tabs receive no
 * events, and refresh when they become visible.
 */
export function shareStream(client: SseClient, session: string, connect: () => unknown) {
  const id = newId();
  const channel = new BroadcastChannel(`live ${session}`);
  let isLeading = false;
  let isAway = false;
  let next: ReturnType<typeof setTimeout> | undefined;
  let release: ReturnType<typeof setTimeout> | undefined;

  const isSeen = () => document.visibilityState !== "hidden";
  // eslint-disable-next-line unicorn/require-post-message-target-origin -- a channel has none
  const say = (message: Message) => channel.postMessage({ ...message, from: id });
  const after = (delay: number, work: () => void) => {
    clearTimeout(next);
    next = setTimeout(work, delay);
  };

  function lead() {
    isLeading = true;
    isAway = false;
    say({ says: "I lead" });
    client.relay = (event) => say({ says: "event", ...event });
    void connect();
    const beat = () => {
      say({ says: "I lead" });
      after(pulse, beat);
    };
    after(pulse, beat);
  }
  function stopLeading() {
    isLeading = false;
    client.relay = undefined;
    client.disconnect();
  }
  function seek() {
    if (isLeading || !isSeen()) return;
    say({ says: "who leads" });
    after(answerDelay, lead);
  }

  channel.addEventListener("message", ({ data }: MessageEvent<Said>) => {
    if (data.says === "who leads") {
      if (isLeading && isSeen()) say({ says: "I am here", to: data.from, recent: client.latest() });
    } else if (data.says === "I am gone") seek();
    else if (isLeading) {
      if (data.says !== "I lead") return;
      if (isSeen() && id > data.from) return void say({ says: "I lead" });
      stopLeading();
      after(patience, seek);
    } else {
      after(patience, seek);
      client.follow();
      if (data.says === "event" && !isAway) client.hear(data);
      if (data.says !== "I am here" || data.to !== id) return;
      for (const event of isAway ? [{ name: streamReopened, payload: null }] : data.recent) client.hear(event);
      isAway = false;
    }
  });

  function leave() {
    isAway = true;
    if (!isLeading) return;
    stopLeading();
    say({ says: "I am gone" });
  }
  function look() {
    clearTimeout(release);
    if (isSeen()) return seek();
    release = setTimeout(leave, releaseDelay);
  }
  // Reconnects, because a lost connection may hang without an error.
  const renew = () => isLeading && void connect();

  look();
  document.addEventListener("visibilitychange", look);
  addEventListener("online", renew);
  addEventListener("pagehide", leave);
  addEventListener("pageshow", look);
  return () => {
    leave();
    clearTimeout(next);
    clearTimeout(release);
    channel.close();
    document.removeEventListener("visibilitychange", look);
    removeEventListener("online", renew);
    removeEventListener("pagehide", leave);
    removeEventListener("pageshow", look);
  };
}
