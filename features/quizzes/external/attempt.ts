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
  text: string | null;
  tags: { name: string }[];
  /** In the order in which they are shown. */
  options: ExternalOption[];
};

/** What somebody says to a question: a text, or the chosen options in the order in which they were chosen. */
export type QuizExternalAnswer = { questionId: Id; text: string; options: Id[] };
type Outcome = { showMessage?: boolean; grade?: number | null };
type Ending = "ended" | "tiu";

/** How far somebody has come: the question on the screen, and an answer for each, be it empty. */
export type Progress = { index: number; answers: QuizExternalAnswer[] };

export const emptyProgress = (questions: ExternalQuestion[]): Progress => ({
  index: 0,
  answers: questions.map(({ id }) => ({ questionId: id, text: "", options: [] })),
});

export type AttemptState = {
  /** "tiu" ends an attempt whose time is up. An attempt that has ended stays so. */
  status: "loading" | "success" | "start" | "started" | "ended" | "tiu" | "error";
  quiz?: ExternalQuiz;
  questions: ExternalQuestion[];
  /** Where the form begins. What is answered from then on is known to the form. */
  start: Progress;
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

/** What an attempt is, from its beginning to its end. */
type Begun = { signature: string; quiz: ExternalQuiz; questions: ExternalQuestion[]; startedAt: number };
/** What becomes of it. Answers wait in their order until the service has them. */
type Course = Progress & { unsent: { answer: QuizExternalAnswer; end?: Ending | undefined }[] };

/** Where an attempt outlives a reload of the page. */
export type Memory = {
  read: () => { begun: Begun; course: Course } | undefined;
  /** The course changes with each letter, and what has begun never does. */
  keep: (part: { begun: Begun } | { course: Course }) => void;
  clear: () => void;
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

  function keep(news: Partial<Course>) {
    course = { ...course, ...news };
    if (!hasLeft) memory.keep({ course });
  }
  function fail() {
    memory.clear();
    change({ status: "error" });
  }

  /** Sends what has waited longest. */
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

  /** Goes by the moment of the start: timers stand still while a device sleeps. */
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

  /** Goes on where the page was reloaded, unless the test was begun anew elsewhere meanwhile. */
  async function resume() {
    const kept = memory.read();
    if (!kept) return false;
    ({ begun, course } = kept);
    change({ quiz: begun.quiz });
    try {
      const isFinishing = course.unsent.some(({ end }) => end);
      // tells whether the service still takes answers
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
    /** Keeps an answer; the last one ends the attempt. */
    answer: (answer: QuizExternalAnswer, isLast = false) => send(answer, isLast ? "ended" : undefined),
    /** Tells what is said to the question on the screen, for when the time is up or the page is reloaded. */
    report: (answer: QuizExternalAnswer, index: number) => keep({ index, answers: course.answers.with(index, answer) }),
    /** Nobody looks at it any more. What was answered still goes its way. */
    leave() {
      hasLeft = true;
      clearInterval(timer);
    },
  };
}
