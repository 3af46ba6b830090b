import type { Id } from "#common/api.ts";
import type { OptionsType } from "#common/quizScore.ts";
import type { Quiz } from "#common/records/quiz.ts";
import type { QuizQuestionType } from "#common/records/quizQuestion.ts";
import { toErrorResult } from "#core/requests/errors.ts";

/** A test as its link shows it. */
export type ExternalQuiz = Pick<Quiz, "name" | "description" | "time" | "backtrack">;

export type ExternalOption = { id: Id; label: string | null; ordering: number | null; answerOptionId: Id };
export type ExternalQuestion = {
  id: Id;
  type: QuizQuestionType;
  optionsType: OptionsType;
  shuffle: boolean;
  text: string | null;
  tags: { name: string }[];
  options: ExternalOption[];
};

/** What somebody says to a question: a text, or the chosen options in the order in which they were chosen. */
export type QuizExternalAnswer = { questionId: Id; text: string; options: Id[] };
type Outcome = { showMessage?: boolean; grade?: number | null };

export type AttemptState = {
  /** "tiu" ends an attempt whose time is up. An attempt that has ended stays so. */
  status: "loading" | "success" | "start" | "started" | "ended" | "tiu" | "error";
  quiz?: ExternalQuiz;
  questions: ExternalQuestion[];
  /** Whole minutes that are left, where there is a limit. */
  minutes?: number;
  /** The last answer is on its way. */
  isFinishing: boolean;
  outcome: Outcome;
};

/** What the service is asked. */
export type Asker = {
  show: () => Promise<ExternalQuiz>;
  start: () => Promise<{ questions: ExternalQuestion[]; signature?: string | undefined }>;
  answer: (signature: string, answer: QuizExternalAnswer & { finish: boolean }) => Promise<Outcome>;
};

const minute = 60_000;
/** The service has not heard all that was said, or not yet: too slow a line, or too many at once. */
const unheard = [408, 429];
/** After how many seconds something is asked again that got no reply. */
const pauses = [1, 2, 5, 10];

/**
 * One person's way through a test. Answers leave one after the other and hold nobody up; what gets no reply is sent again
 * until there is one. Only a refusal ends the attempt before its time.
 */
export function createAttempt(asker: Asker) {
  let state: AttemptState = { status: "loading", questions: [], isFinishing: false, outcome: {} };
  const listeners = new Set<() => void>();
  let hasLeft = false;
  let signature: string | undefined;
  let current: QuizExternalAnswer | undefined;
  let timer: ReturnType<typeof setTimeout> | undefined;
  let queue = Promise.resolve();

  function change(news: Partial<AttemptState>) {
    if (hasLeft || state.status === "ended" || state.status === "tiu" || state.status === "error") return;
    state = { ...state, ...news };
    for (const listener of listeners) listener();
  }

  function pause(count: number) {
    const seconds = pauses[Math.min(count, pauses.length - 1)]!;
    return new Promise<void>((resolve) => {
      const end = () => {
        clearTimeout(waiting);
        globalThis.removeEventListener?.("online", end);
        resolve();
      };
      const waiting = setTimeout(end, seconds * 1000);
      globalThis.addEventListener?.("online", end);
    });
  }

  /** Asks until there is a reply; rejects with a refusal alone. */
  async function persist<Reply>(ask: () => Promise<Reply>): Promise<Reply> {
    for (let count = 0; ; count += 1) {
      try {
        return await ask();
      } catch (failure) {
        const { code } = toErrorResult(failure).error;
        if (code >= 400 && code < 500 && !unheard.includes(code)) throw failure;
        await pause(count);
      }
    }
  }
  const fail = () => change({ status: "error" });

  function send(answer: QuizExternalAnswer, end?: "ended" | "tiu") {
    if (!signature || state.isFinishing) return;
    const held = signature;
    if (end) change({ isFinishing: true });
    queue = queue.then(async () => {
      if (state.status !== "started") return;
      try {
        const outcome = await persist(() => asker.answer(held, { ...answer, finish: !!end }));
        if (end) change({ status: end, isFinishing: false, outcome });
      } catch {
        fail();
      }
    });
  }

  function tick() {
    timer = setTimeout(() => {
      const minutes = state.minutes! - 1;
      change({ minutes });
      if (minutes > 0) tick();
      else if (current) send(current, "tiu");
    }, minute);
  }

  return {
    read: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    load: () => persist(() => asker.show()).then((quiz) => change({ status: "success", quiz }), fail),
    async start() {
      if (state.status !== "success") return;
      change({ status: "start" });
      try {
        const { questions, signature: given } = await persist(() => asker.start());
        if (questions.length === 0 || !given) return fail();
        signature = given;
        const time = state.quiz?.time ?? 0;
        change({ status: "started", questions, ...(time > 0 && { minutes: time }) });
        if (time > 0) tick();
      } catch {
        fail();
      }
    },
    /** Keeps an answer; the last one ends the attempt. */
    answer: (answer: QuizExternalAnswer, isLast = false) => send(answer, isLast ? "ended" : undefined),
    /** Tells what is said to the question on the screen, for when the time is up. */
    report: (answer: QuizExternalAnswer) => void (current = answer),
    /** Nobody looks at it any more. What was answered still goes its way. */
    leave() {
      hasLeft = true;
      clearTimeout(timer);
    },
  };
}
