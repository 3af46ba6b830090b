/*
 * Runs `SseClient` against a real HTTP server on the local machine to check parsing, missed events
 * and reconnecting. The server records each stream it opens in `streams`, through which the tests
 * write frames, and a subscriber collects in `events` what the client passes on. Both ends work
 * asynchronously, so the tests wait for these lists to grow before they go on. Tests about waiting
 * times replace the timers, and one also replaces the request itself.
 */
import { createServer, type ServerResponse } from "node:http";
import type { AddressInfo } from "node:net";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { updateCapabilities } from "../requests/capabilities.ts";
import { streamClient } from "../requests/http.ts";
import { stubBrowser } from "../testing/page.ts";
import { SseClient, streamReopened } from "./SseClient.ts";

type Stream = { id: string; response: ServerResponse };
let streams: Stream[] = [];
/**
 * Applies to the requests that follow. With anything but 200, the response ends at once and is not
 * recorded in `streams`.
 */
let status = 200;
/** Number of following requests that get no response. */
let unanswered = 0;
const server = createServer((request, response) => {
  // Leaves the request hanging, so that only the client can give it up.
  if (unanswered) return void unanswered--;
  response.writeHead(status, { "content-type": "text/event-stream", "x-event": 7 });
  if (status !== 200) return void response.end("{}");
  // A line starting with a colon is a comment in the event stream format and must not reach
  // listeners. This first write also sends the headers.
  response.write(": ping\n\n");
  streams.push({ id: String(request.headers["x-sse-id"]), response });
});

let client: SseClient;
let events: [string, unknown][];
beforeEach(async () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  streams = [];
  status = 200;
  // Port 0 lets the system choose a free port, which is known only after listening. The page
  // address is therefore set afterwards.
  await new Promise<void>((done) => server.listen(0, "127.0.0.1", done));
  stubBrowser(`http://127.0.0.1:${(server.address() as AddressInfo).port}`);
  // Announces pings, without which the client does not treat silence as a failure.
  updateCapabilities({ core: { capabilities: ["streamPings"] } });
  client = new SseClient();
  events = [];
  client.subscribe((name, data) => events.push([name, data]));
});
afterEach(async () => {
  // The client goes first, so that it does not reconnect when its connection is cut. The open
  // streams must be closed too, because `close` waits for them.
  client.disconnect();
  server.closeAllConnections();
  await new Promise((done) => server.close(done));
});

/**
 * The blank line at the end completes an event.
 */
const frame = (name: string, payload: unknown) => `data: ${JSON.stringify({ data: { name, payload } })}\n\n`;
/**
 * Waits for exactly `count` streams since the start of the test, so an unexpected extra one fails
 * it.
 */
async function newestStream(count: number) {
  await expect.poll(() => streams).toHaveLength(count);
  return streams.at(-1)!;
}

test("events are received completely, however they are split into chunks", async () => {
  await client.connect();
  const { response, id } = await newestStream(1);
  expect(client.xSseId).toBe(id);
  // Other fields, empty data, an empty object and text that is not JSON come before two frames in
  // one write. The client has to skip the former without losing the latter.
  response.write(`event: other\nid: 4\ndata:\ndata: {}\ndata: hello\n${frame("a:item.update", 1)}${frame("b:item.update", 2)}`);
  const bytes = Buffer.from(frame("c:item.update", "Їжак"));
  // "Ї" takes two bytes in UTF-8, so this cuts the character in half. Decoding each chunk on its
  // own would garble it.
  const middle = bytes.indexOf(Buffer.from("Ї")) + 1;
  response.write(bytes.subarray(0, middle));
  await expect.poll(() => events).toHaveLength(2);
  response.write(bytes.subarray(middle));
  await expect.poll(() => events).toHaveLength(3);
  expect(events).toEqual([
    ["a:item.update", 1],
    ["b:item.update", 2],
    ["c:item.update", "Їжак"],
  ]);
});

test("passes recent events to listeners that subscribe later, once each", async () => {
  await client.connect();
  const { response } = await newestStream(1);
  response.write(frame("a:item.update", 1) + frame("b:item.update", 2));
  await expect.poll(() => events).toHaveLength(2);
  const received: unknown[] = [];
  const listener = (name: string, data: unknown) => void (name === "a:item.update" && received.push(data));
  client.catchUp(listener);
  // The repeated call must pass nothing, as this listener already has the event.
  client.catchUp(listener);
  expect(received).toEqual([1]);
});

// The server opens streams with the event number 7.
test.each([
  { when: "an earlier response has a lower event number", before: [6], after: [], isReported: true },
  { when: "all responses have the same or a higher event number", before: [7], after: [8], isReported: false },
  { when: "a later response has a lower event number", before: [], after: [6], isReported: true },
])("if $when than the opened stream, missed events are reported: $isReported", async ({ before, after, isReported }) => {
  // If a response knew event 6 and the stream opens at 7, event 7 happened in between and was not
  // delivered. A number of 8 after opening is harmless, because the stream itself brings that
  // event.
  before.forEach((latestEvent) => client.checkMissedEvents(latestEvent));
  await client.connect();
  after.forEach((latestEvent) => client.checkMissedEvents(latestEvent));
  const late: string[] = [];
  client.catchUp((name) => void late.push(name));
  const expected = isReported ? [streamReopened] : [];
  expect([events.map(([name]) => name), late]).toEqual([expected, expected]);
});

test("a failing listener does not affect the others", async () => {
  const report = vi.spyOn(console, "error").mockImplementation(() => {});
  const failing = new SseClient();
  const received: string[] = [];
  failing.subscribe(() => {
    throw new Error("no such record");
  });
  failing.subscribe((name) => received.push(name));
  await failing.connect();
  const { response } = await newestStream(1);
  response.write(frame("a", 1) + frame("b", 2));
  await expect.poll(() => received).toHaveLength(2);
  // Two reports for two events show that the throwing listener stays subscribed, and the single
  // stream below shows that its error does not cause a reconnect.
  expect(report).toHaveBeenCalledTimes(2);
  expect(streams).toHaveLength(1);
  // `afterEach` disconnects only the shared client.
  failing.disconnect();
});

test("a silent stream is reopened", async () => {
  // Only these two functions are replaced, so that the real connection keeps working.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  try {
    await client.connect();
    const { response } = await newestStream(1);
    for (const name of ["a", "b"]) {
      response.write(`: ping\n\n${frame(name, 1)}`);
      await vi.waitUntil(() => events.at(-1)?.[0] === name);
      // The pauses add up to 100 seconds, but new data precedes each, so the stream stays open.
      // The 20 seconds below extend the last silence to 70, which is too long.
      vi.advanceTimersByTime(50_000);
    }
    expect(streams).toHaveLength(1);
    vi.advanceTimersByTime(20_000);
    await vi.waitUntil(() => streams.length === 2);
    await vi.waitUntil(() => events.at(-1)?.[0] === streamReopened);
  } finally {
    vi.useRealTimers();
  }
});

test("a silent stream stays open if the server does not send pings", async () => {
  // Overrides the capability set in `beforeEach`; now even ten minutes of silence are accepted.
  updateCapabilities({ core: {} });
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  try {
    await client.connect();
    const { response } = await newestStream(1);
    vi.advanceTimersByTime(600_000);
    response.write(frame("a", 1));
    await vi.waitUntil(() => events.length > 0);
    expect([events, streams.length]).toEqual([[["a", 1]], 1]);
  } finally {
    vi.useRealTimers();
  }
});

test("a request without a response is repeated", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  try {
    unanswered = 1;
    // Not awaited, because the first request gets no response and the test has to move the timers
    // meanwhile.
    void client.connect();
    // The request must have reached the server before time advances, or the timeout would not be
    // tested on it.
    await vi.waitUntil(() => unanswered === 0);
    vi.advanceTimersByTime(61_000);
    // `getReady` is not a method, but tells whether the stream is open.
    await vi.waitUntil(() => client.getReady);
    expect(streams).toHaveLength(1);
  } finally {
    vi.useRealTimers();
  }
});

test("an ended stream is reopened with a new id, and reports that events may be missing", async () => {
  await client.connect();
  const first = await newestStream(1);
  first.response.end();
  const second = await newestStream(2);
  expect(second.id).not.toBe(first.id);
  second.response.write(frame("a", 1));
  await expect.poll(() => events).toHaveLength(2);
  const late: unknown[] = [];
  client.catchUp((name, data) => late.push([name, data]));
  // The report comes before the events of the new stream, and late listeners get the same order.
  const expected = [
    [streamReopened, null],
    ["a", 1],
  ];
  expect([events, late]).toEqual([expected, expected]);
});

/**
 * Delivers the text as a single chunk and then ends.
 */
const streamOf = (text: string) =>
  new ReadableStream({
    start(controller) {
      controller.enqueue(Buffer.from(text));
      controller.close();
    },
  });

test.each([
  ["is rejected", () => ({ status: 503 })],
  ["ends without data", () => ({ status: 200, headers: {}, data: new Blob().stream() })],
  ["ends after a greeting", () => ({ status: 200, headers: {}, data: streamOf("data: {}\n") })],
])("a stream that %s is retried with increasing delays", async (_how, response) => {
  // Replaces the clock as well, so that the recorded request times are exact.
  vi.useFakeTimers();
  const requestTimes: number[] = [];
  const get = vi.spyOn(streamClient, "get").mockImplementation(async () => {
    requestTimes.push(Date.now());
    return response() as never;
  });
  await client.connect();
  // An hour suffices: the 63 pauses checked below take about 49 minutes.
  await vi.advanceTimersByTimeAsync(60 * 60_000);
  client.disconnect();
  vi.useRealTimers();
  get.mockRestore();
  const pauses = requestTimes.slice(1).map((time, index) => time - requestTimes[index]!);
  // The first retry is immediate, and each further pause is 1.5 seconds longer. Pause 59, counted
  // from zero, lasts 59 × 1500 = 88,500 ms; the next reaches 90,000, where the growth stops.
  expect(pauses.slice(0, 4)).toEqual([0, 1500, 3000, 4500]);
  expect(pauses.slice(59, 63)).toEqual([88_500, 90_000, 90_000, 90_000]);
});

test("a stream that is rejected with 401 is retried after refreshing the session", async () => {
  status = 401;
  // Refreshing makes the server accept the next request, so a stream opens only if the client
  // retries afterwards.
  const renew = vi.fn(async () => void (status = 200));
  await client.connect(renew);
  await newestStream(1);
  expect(renew).toHaveBeenCalledTimes(1);
});

test("disconnecting cancels pending attempts", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  status = 503;
  await client.connect();
  client.disconnect();
  // The server would accept a stream from now on, so an attempt that survived would show up in
  // `streams`. The 100 seconds below exceed the longest pause of 90.
  status = 200;
  await vi.advanceTimersByTimeAsync(100_000);
  vi.useRealTimers();
  expect(streams).toEqual([]);
});
