import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { createAttempt, type Asker, type ExternalQuestion, type Memory, type QuizExternalAnswer } from "./attempt.ts";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const refused = { response: { status: 400, data: {} } };
const unheard = { response: { status: 408, data: {} } };
const lost = { code: "ERR_NETWORK" };
const question = { id: "1", type: "open", options: [] } as unknown as ExternalQuestion;
const say = (text: string): QuizExternalAnswer => ({ questionId: "1", text, options: [] });

function memory(): Memory {
  let kept: object = {};
  return {
    read: () => ("begun" in kept ? (structuredClone(kept) as ReturnType<Memory["read"]>) : undefined),
    keep: (part) => void (kept = { ...kept, ...part }),
    clear: () => void (kept = {}),
  };
}

/** Starts an attempt at a test with a limit of two minutes. The arguments are the results of its answer requests, in order. */
async function begin(...fates: (object | Promise<object>)[]) {
  const arrived: string[] = [];
  const failures: unknown[] = [lost, refused, unheard];
  const asker: Asker = {
    show: async () => ({ name: "Baker", description: null, time: 2, backtrack: true }),
    start: async () => ({ questions: [question, { ...question, id: "2" }], signature: "s" }),
    async answer(_, { text, finish }) {
      const fate = await (fates.shift() ?? {});
      if (failures.includes(fate)) throw fate;
      arrived.push(finish ? `${text}!` : text);
      return fate;
    },
  };
  const tab = memory();
  const attempt = createAttempt(asker, tab);
  await attempt.load();
  await attempt.start();
  const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);
  async function reload() {
    attempt.leave();
    const next = createAttempt(asker, tab);
    void next.load();
    await pass(0);
    return next;
  }
  return { attempt, arrived, now: () => attempt.read(), pass, reload };
}

it("sends answers in their order, however long one takes, and ends with the reply to the last", async () => {
  const { promise, resolve } = Promise.withResolvers<object>();
  const { attempt, arrived, now, pass } = await begin(promise, {}, { showMessage: true, grade: 0.5 });
  attempt.answer(say("a"));
  attempt.answer(say("b"));
  attempt.answer(say("c"), true);
  attempt.answer(say("pressed twice"), true);
  await pass(1);
  expect([arrived, now().status, now().isFinishing]).toEqual([[], "started", true]);
  resolve({});
  await pass(1);
  expect([arrived, now().status, now().outcome]).toEqual([["a", "b", "c!"], "ended", { showMessage: true, grade: 0.5 }]);
  await pass(300);
  expect([now().status, arrived.length]).toEqual(["ended", 3]);
});

it("loses nothing without a connection, and is ended by a refusal alone", async () => {
  const { attempt, arrived, now, pass } = await begin(lost, unheard, {}, refused);
  attempt.answer(say("a"));
  await pass(2);
  expect([arrived, now().status]).toEqual([[], "started"]);
  await pass(5);
  expect(arrived).toEqual(["a"]);
  attempt.answer(say("b"));
  attempt.answer(say("c"));
  await pass(60);
  expect([arrived, now().status]).toEqual([["a"], "error"]);
});

it("sends what stands on the screen when the time is up, after all that is still on its way", async () => {
  const { promise, resolve } = Promise.withResolvers<object>();
  const { attempt, arrived, now, pass } = await begin(promise);
  attempt.answer(say("a"));
  attempt.report(say("half"), 0);
  attempt.report(say("half a w"), 0);
  await pass(60);
  expect(now()).toMatchObject({ minutes: 1, status: "started" });
  await pass(60);
  expect(now()).toMatchObject({ minutes: 0, status: "started", isFinishing: true });
  attempt.answer(say("too late"));
  resolve({});
  await pass(1);
  expect([arrived, now().status]).toEqual([["a", "half a w!"], "tiu"]);
});

it("takes no time away from somebody who has pressed the last button", async () => {
  const { promise, resolve } = Promise.withResolvers<object>();
  const { attempt, arrived, now, pass } = await begin(promise);
  attempt.report(say("b"), 0);
  attempt.answer(say("b"), true);
  await pass(130);
  resolve({});
  await pass(1);
  expect([arrived, now().status]).toEqual([["b!"], "ended"]);
});

it("counts the time during which the device was asleep", async () => {
  const { attempt, arrived, now, pass } = await begin();
  attempt.report(say("a"), 0);
  vi.setSystemTime(Date.now() + 70_000);
  await pass(1);
  expect(now().minutes).toBe(1);
  vi.setSystemTime(Date.now() + 3_600_000);
  await pass(1);
  expect([arrived, now().status]).toEqual([["a!"], "tiu"]);
});

it("goes on after a reload with what was said and the time that is left, and sends what had not arrived", async () => {
  const { attempt, arrived, pass, reload } = await begin(new Promise(() => {}), {}, {}, {});
  attempt.answer(say("a"));
  attempt.report(say("half"), 1);
  await pass(70);
  const next = await reload();
  expect(next.read()).toMatchObject({ status: "started", minutes: 1, start: { index: 1, answers: [{ text: "" }, { text: "half" }] } });
  expect(arrived).toEqual(["a", "half"]);
  await pass(50);
  expect([arrived, next.read().status]).toEqual([["a", "half", "half!"], "tiu"]);
  expect((await reload()).read().status).toBe("success");
});

it("begins afresh after a reload when the test was begun elsewhere meanwhile", async () => {
  const { reload } = await begin(refused);
  expect((await reload()).read()).toMatchObject({ status: "success", isFinishing: false });
});
