/*
 * Tests the attempt against a scripted service, an in-memory storage and a fake clock.
 * `startAttempt` takes the results of the answer requests and returns an attempt that is already
 * running. Each test then submits answers, moves the clock with `advance`, which also lets pending
 * promises continue, and compares the state with the texts in `received`. A reload is played by a
 * second attempt on the same requests and storage.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import {
  createAttempt,
  timeIsUp,
  withSortedOptions,
  type AttemptRequests,
  type ExternalQuestion,
  type AttemptStorage,
  type QuizExternalAnswer,
} from "./attempt.ts";

// The fake clock covers `Date` as well as timers. Both are needed, since the remaining minutes are
// calculated from `Date.now()` on each tick of an interval.
beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * A 4xx code outside the retryable ones, so the request is given up. The two failures below lead
 * to a retry instead.
 */
const rejection = { response: { status: 400, data: {} } };
const timeout = { response: { status: 408, data: {} } };
const networkError = { code: "ERR_NETWORK" };
const question = { id: "1", type: "open", options: [] } as unknown as ExternalQuestion;
/** Indexes of the questions. */
const [firstQuestion, secondQuestion] = [0, 1];
/**
 * The question id is the same for all answers, even for those to the second question. Tests tell
 * answers apart by their text.
 */
const answerWith = (text: string): QuizExternalAnswer => ({ questionId: "1", text, options: [] });

function createMemoryStorage(): AttemptStorage {
  let stored: object = {};
  return {
    // Reads as empty until an attempt has started. The copy keeps a reloaded attempt from sharing
    // objects with the one before it, as real serialization would.
    read: () => ("startedAttempt" in stored ? (structuredClone(stored) as ReturnType<AttemptStorage["read"]>) : undefined),
    save: (part) => void (stored = { ...stored, ...part }),
    clear: () => void (stored = {}),
  };
}

/** Starts an attempt at a test with a limit of two minutes. The arguments are the results of its answer requests, in order. */
async function startAttempt(...results: (object | Promise<object>)[]) {
  const received: string[] = [];
  // Failures are recognized by identity, so a test must pass these very constants. An equal copy
  // would count as a successful response.
  const failures: unknown[] = [networkError, rejection, timeout];
  const requests: AttemptRequests = {
    show: async () => ({ name: "Baker", description: null, time: 2, backtrack: true }),
    start: async () => ({ questions: [question, { ...question, id: "2" }], signature: "s" }),
    // the answer that ends the attempt is marked with "!"
    async answer(_, { text, finish }) {
      // A promise in the list holds its request open until the test resolves it. Once the list is
      // used up, further answers succeed with an empty outcome.
      const result = await (results.shift() ?? {});
      // A failed request uses up its result but leaves no trace in `received`, which therefore
      // lists only accepted answers.
      if (failures.includes(result)) throw result;
      received.push(finish ? `${text}!` : text);
      return result;
    },
  };
  const storage = createMemoryStorage();
  const attempt = createAttempt(requests, storage);
  await attempt.load();
  await attempt.start();
  const advance = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
  /** Reloads the page, which then sends the current answer to check whether the service still accepts answers. */
  async function reload() {
    // Closing stops the old attempt's timer and its writes to the storage, which the next attempt
    // now uses.
    attempt.close();
    const next = createAttempt(requests, storage);
    void next.load();
    // Advancing by zero seconds runs the promise callbacks of `load` without using up any of the
    // time limit.
    await advance(0);
    return next;
  }
  // `state` is a function because each update replaces the state object, so a value read once
  // would go stale.
  return { attempt, received, state: () => attempt.read(), advance, reload };
}

it("sends answers one after the other, and ends with the response to the last one", async () => {
  const { promise, resolve } = Promise.withResolvers<object>();
  const { attempt, received, state, advance } = await startAttempt(promise, {}, { showMessage: true, grade: 0.5 });
  attempt.answer(answerWith("a"));
  attempt.answer(answerWith("b"));
  attempt.finish(answerWith("c"));
  // Dropped, because the first `finish` has already set `isFinishing`.
  attempt.finish(answerWith("pressed twice"));
  await advance(1);
  expect([received, state().status, state().isFinishing]).toEqual([[], "started", true]);
  resolve({});
  await advance(1);
  expect([received, state().status, state().outcome]).toEqual([["a", "b", "c!"], "ended", { showMessage: true, grade: 0.5 }]);
  // Goes well past the limit of two minutes to show that a finished attempt neither changes its
  // status nor sends anything more.
  await advance(300);
  expect([state().status, received.length]).toEqual(["ended", 3]);
});

it("sends answers again after connection errors, and ends with an error only if the service rejects one", async () => {
  const { attempt, received, state, advance } = await startAttempt(networkError, timeout, {}, rejection);
  attempt.answer(answerWith("a"));
  // The first try fails at once and the second after 1 second. The third follows 2 seconds later,
  // at 3 seconds, so nothing has arrived yet at 2.
  await advance(2);
  expect([received, state().status]).toEqual([[], "started"]);
  await advance(5);
  expect(received).toEqual(["a"]);
  attempt.answer(answerWith("b"));
  // Queued behind "b", whose rejection ends the attempt. This answer is then skipped, although the
  // scripted service would accept it.
  attempt.answer(answerWith("c"));
  await advance(60);
  expect([received, state().status]).toEqual([["a"], "error"]);
});

it("sends the pending answers and then the current one when the time is up", async () => {
  const { promise, resolve } = Promise.withResolvers<object>();
  const { attempt, received, state, advance } = await startAttempt(promise);
  attempt.answer(answerWith("a"));
  attempt.saveAnswer(answerWith("half"), firstQuestion);
  attempt.saveAnswer(answerWith("half a w"), firstQuestion);
  await advance(60);
  expect(state()).toMatchObject({ minutes: 1, status: "started" });
  // At 120 seconds no minutes are left, so the attempt queues the last saved text as its final
  // answer. It has to wait behind "a", which is still open.
  await advance(60);
  expect(state()).toMatchObject({ minutes: 0, status: "started", isFinishing: true });
  attempt.answer(answerWith("too late"));
  resolve({});
  await advance(1);
  expect([received, state().status]).toEqual([["a", "half a w!"], timeIsUp]);
});

it("accepts a finished test although the time is up before its last answer arrives", async () => {
  const { promise, resolve } = Promise.withResolvers<object>();
  const { attempt, received, state, advance } = await startAttempt(promise);
  attempt.saveAnswer(answerWith("b"), firstQuestion);
  attempt.finish(answerWith("b"));
  // The time runs out at 120 seconds, but the ending queued by `finish` stands because
  // `isFinishing` blocks a second one.
  await advance(130);
  resolve({});
  await advance(1);
  expect([received, state().status]).toEqual([["b!"], "ended"]);
});

it("counts the time during which the device was asleep", async () => {
  const { attempt, received, state, advance } = await startAttempt();
  attempt.saveAnswer(answerWith("a"), firstQuestion);
  // Moves the clock without firing timers, as sleep does. The next tick sees 71 seconds, one full
  // minute, and leaves 1 of 2.
  vi.setSystemTime(Date.now() + 70_000);
  await advance(1);
  expect(state().minutes).toBe(1);
  vi.setSystemTime(Date.now() + 3_600_000);
  await advance(1);
  expect([received, state().status]).toEqual([["a!"], timeIsUp]);
});

it("continues after a reload with the saved answers and the remaining time, and sends pending answers", async () => {
  // The first request never settles, so "a" stays among the unsent answers and the reloaded
  // attempt has to send it again.
  const { attempt, received, advance, reload } = await startAttempt(new Promise(() => {}), {}, {}, {});
  attempt.answer(answerWith("a"));
  attempt.saveAnswer(answerWith("half"), secondQuestion);
  await advance(70);
  const next = await reload();
  // the first answer is empty, because `answer` sends answers without saving them
  expect(next.read()).toMatchObject({
    status: "started",
    minutes: 1,
    initialProgress: { index: 1, answers: [{ text: "" }, { text: "half" }] },
  });
  expect(received).toEqual(["a", "half"]);
  // The start time survives the reload: 70 and 50 seconds add up to the limit. The current answer
  // is then sent once more, this time as the final one.
  await advance(50);
  expect([received, next.read().status]).toEqual([["a", "half", "half!"], timeIsUp]);
  // The end of the attempt cleared the storage, so another reload finds nothing to continue.
  expect((await reload()).read().status).toBe("ready");
});

it("can be started again after a reload if the service rejects its answers", async () => {
  // The rejected answer is the one that the reload sends as its check. The saved attempt is then
  // cleared, and loading goes on to the introduction.
  const { reload } = await startAttempt(rejection);
  expect((await reload()).read()).toMatchObject({ status: "ready", isFinishing: false });
});

it("shows options in their order, or in a random one if the question requires it", () => {
  const options = Array.from({ length: 30 }, (_, index) => ({
    id: `${index}`,
    label: "",
    ordering: 29 - index,
    answerOptionId: `${index}`,
  }));
  const idsOf = (shuffle: boolean) => withSortedOptions({ ...question, options, shuffle }).options.map(({ id }) => Number(id));
  // Ordering runs against the index, so the option with id 29 has ordering 0 and comes first.
  const sorted = options.map((_, index) => 29 - index);
  expect(idsOf(false)).toEqual(sorted);
  // With 30 options, a random order matching the sorted one by chance is practically impossible.
  expect(idsOf(true)).not.toEqual(sorted);
  // Sorting the ids back shows that shuffling neither loses nor repeats an option.
  expect(idsOf(true).toSorted((a, b) => b - a)).toEqual(sorted);
});

it("accepts questions without options and tags", () => {
  expect(withSortedOptions({ id: "1", type: "open", optionsType: "no-options", text: "Why?" })).toMatchObject({ tags: [], options: [] });
});
