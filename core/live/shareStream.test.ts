// @vitest-environment jsdom
import { afterEach, expect, test, vi } from "vitest";
import { shareStream } from "./shareStream.ts";
import { SseClient, streamReopened, type LiveEvent } from "./SseClient.ts";

let stopSharing: (() => void)[] = [];
// Every tab here uses the same session and so the same channel: a leader left over from one test
// would answer the tabs of the next.
afterEach(() => {
  for (const stop of stopSharing) stop();
  stopSharing = [];
});

/** Opens a tab, and returns its client with the names of all events that it receives. */
function openTab() {
  const client = new SseClient();
  const events: string[] = [];
  client.subscribe((name) => events.push(name));
  stopSharing.push(shareStream(client, "session", () => {}));
  return { client, events };
}

test("a new tab receives recent events, and a tab that was hidden for a moment does not receive them again", async () => {
  const leader = openTab();
  await expect.poll(() => leader.client.relay).toBeTruthy();
  const send = (name: string) => {
    const event: LiveEvent = { name, payload: null };
    leader.client.relay!(event);
    leader.client.receive(event);
  };
  send("first");
  const tab = openTab();
  await expect.poll(() => tab.events).toEqual(["first"]);
  // The tab is still visible, so it only asks again who leads. The answer contains "first" once
  // more, which a tab in state "receiving" skips.
  document.dispatchEvent(new Event("visibilitychange"));
  // The leader responds to the tabs in order.
  const laterTab = openTab();
  await expect.poll(() => laterTab.events).toEqual(["first"]);
  send("second");
  await expect.poll(() => tab.events).toEqual(["first", "second"]);
});

test("if two tabs start to lead at once, the one that stops reports that it may have missed events", async () => {
  // Channel messages don't run on these timers and can't arrive during the synchronous advance, so
  // both tabs pass the 300 ms limit and lead.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  const tabs = [openTab(), openTab()];
  // Neither gets a response to its question which tab leads.
  vi.advanceTimersByTime(1000);
  vi.useRealTimers();
  const leaders = () => tabs.filter(({ client }) => client.relay);
  expect(leaders()).toHaveLength(2);
  await vi.waitUntil(() => leaders().length === 1);
  // Sorting puts the tab that stopped first, whichever of the two it is.
  expect(tabs.map(({ client, events }) => [!!client.relay, ...events]).toSorted()).toEqual([[false, streamReopened], [true]]);
});
