import type { Id } from "#common/api.ts";
import type { OptionsType } from "#common/quizScore.ts";
import type { Quiz } from "#common/records/quiz.ts";
import type { QuizQuestionType } from "#common/records/quizQuestion.ts";
import { toErrorResult } from "#core/requests/errors.ts";

/** Properties of a test that respondents see before they start. */
export type ExternalQuiz = Pick<Quiz, "name" | "description" | "time" | "backtrack">;

export type ExternalOption = { id: Id; label: string | null; ordering: number | null; answerOptionId: Id };
export type ExternalQuestion = {
  id: Id;
  type: QuizQuestionType;
  optionsType: OptionsType;
  text: string | null;
  tags: { name: string }[];
  /** Options in the order in which they are shown. */
  options: ExternalOption[];
};

/** Answer to a question: a text, or the ids of the selected options in the order of their selection. */
export type QuizExternalAnswer = { questionId: Id; text: string; options: Id[] };
type Outcome = { showMessage?: boolean; grade?: number | null };
type Ending = "ended" | "tiu";

/** Progress of an attempt: the index of the current question, and the answers to all questions, which may be empty. */
export type Progress = { index: number; answers: QuizExternalAnswer[] };

export const emptyProgress = (questions: ExternalQuestion[]): Progress => ({
  index: 0,
  answers: questions.map(({ id }) => ({ questionId: id, text: "", options: [] })),
});

export type AttemptState = {
  /** Status of the attempt: "tiu" means that the time is up. It does not change after the end or an error. */
  status: "loading" | "success" | "start" | "started" | "ended" | "tiu" | "error";
  quiz?: ExternalQuiz;
  questions: ExternalQuestion[];
  /** Progress with which the form starts. Later answers are only in the state of the form. */
  start: Progress;
  /** Remaining time in whole minutes, if there is a limit. */
  minutes?: number;
  /** Whether the last answer is being sent. */
  isFinishing: boolean;
  outcome: Outcome;
};

/** Requests to the service. */
export type Asker = {
  show: () => Promise<ExternalQuiz>;
  start: () => Promise<{ questions: ExternalQuestion[]; signature?: string | undefined }>;
  answer: (signature: string, answer: QuizExternalAnswer & { finish: boolean }) => Promise<Outcome>;
};

/** Part of an attempt that does not change after the start. */
type Begun = { signature: string; quiz: ExternalQuiz; questions: ExternalQuestion[]; startedAt: number };
/** Part of an attempt that changes. Answers stay in `unsent`, in their order, until the service has received them. */
type Course = Progress & { unsent: { answer: QuizExternalAnswer; end?: Ending | undefined }[] };

/** Storage that keeps an attempt when the page is reloaded. */
export type Memory = {
  read: () => { begun: Begun; course: Course } | undefined;
  /** Saves one part. They are separate because `course` changes with every key press, and `begun` never does. */
  keep: (part: { begun: Begun } | { course: Course }) => void;
  clear: () => void;
};

const minute = 60_000;
/** Client errors after which a request is sent again: request timeout and too many requests. */
const unheard = [408, 429];
/** Delays before a request is sent again, in seconds. The last one repeats. */
const pauses = [1, 2, 5, 10];

/**
 * Creates an attempt at a test. Answers are sent one after the other in the background, and again after connection errors. Only an error
 * response that rejects a request ends the attempt early.
 */
export function createAttempt(asker: Asker, memory: Memory) {
  let state: AttemptState = { status: "loading", questions: [], start: emptyProgress([]), isFinishing: false, outcome: {} };
  const listeners = new Set<() => void>();
  let hasLeft = false;
  let begun: Begun | undefined;
  let course: Course = { ...state.start, unsent: [] };
  let timer: ReturnType<typeof setInterval> | undefined;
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

  /** Repeats a request until the service responds. Rejects only if the service rejects the request. */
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

  function keep(news: Partial<Course>) {
    course = { ...course, ...news };
    if (!hasLeft) memory.keep({ course });
  }
  function fail() {
    memory.clear();
    change({ status: "error" });
  }

  /** Sends the oldest unsent answer. */
  async function deliver() {
    const { answer, end } = course.unsent[0]!;
    const outcome = await persist(() => asker.answer(begun!.signature, { ...answer, finish: !!end }));
    keep({ unsent: course.unsent.slice(1) });
    if (!end) return;
    memory.clear();
    change({ status: end, isFinishing: false, outcome });
  }
  function send(answer: QuizExternalAnswer, end?: Ending) {
    if (state.status !== "started" || state.isFinishing) return;
    if (end) change({ isFinishing: true });
    keep({ unsent: [...course.unsent, { answer, end }] });
    queue = queue.then(() => (state.status === "started" ? deliver().catch(fail) : undefined));
  }

  /** Updates the remaining time. Calculates it from the start time, since timers stop while a device sleeps. */
  function follow() {
    if (state.status !== "started") return clearInterval(timer);
    const minutes = Math.max(0, state.quiz!.time! - Math.floor((Date.now() - begun!.startedAt) / minute));
    if (minutes !== state.minutes) change({ minutes });
    if (minutes === 0) send(course.answers[course.index]!, "tiu");
  }
  function run(start: Progress) {
    const { quiz, questions } = begun!;
    change({ status: "started", quiz, questions, start });
    if (!quiz.time) return;
    follow();
    timer = setInterval(follow, 1000);
  }

  /**
   * Continues the attempt after a reload. Returns false if there is none, or if the service no longer accepts its answers because the test
   * was started again elsewhere.
   */
  async function resume() {
    const kept = memory.read();
    if (!kept) return false;
    ({ begun, course } = kept);
    change({ quiz: begun.quiz });
    try {
      const isFinishing = course.unsent.some(({ end }) => end);
      // sends the current answer to check whether the service still accepts answers
      if (!isFinishing) keep({ unsent: [...course.unsent, { answer: course.answers[course.index]! }] });
      while (course.unsent.length > 0) await deliver();
      if (!isFinishing) run(course);
      return true;
    } catch {
      memory.clear();
      return false;
    }
  }

  return {
    read: () => state,
    subscribe(listener: () => void) {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    async load() {
      if (await resume()) return;
      await persist(() => asker.show()).then((quiz) => change({ status: "success", quiz }), fail);
    },
    async start() {
      const { status, quiz } = state;
      if (status !== "success" || !quiz) return;
      change({ status: "start" });
      try {
        const { questions, signature } = await persist(() => asker.start());
        if (questions.length === 0 || !signature) return fail();
        begun = { signature, quiz, questions, startedAt: Date.now() };
        memory.keep({ begun });
        keep({ ...emptyProgress(questions), unsent: [] });
        run(course);
      } catch {
        fail();
      }
    },
    /** Sends an answer. The last one ends the attempt. */
    answer: (answer: QuizExternalAnswer, isLast = false) => send(answer, isLast ? "ended" : undefined),
    /** Saves the answer to the current question, for a reload of the page or the end of the time. */
    report: (answer: QuizExternalAnswer, index: number) => keep({ index, answers: course.answers.with(index, answer) }),
    /** Stops updates when the page is closed. Unsent answers are still sent. */
    leave() {
      hasLeft = true;
      clearInterval(timer);
    },
  };
}
