import type { Id } from "#common/api.ts";
import type { OptionsType } from "#common/quizScore.ts";
import type { Quiz } from "#common/records/quiz.ts";
import type { QuizQuestionType } from "#common/records/quizQuestion.ts";
import { shuffled } from "#common/shuffled.ts";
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
/**
 * A question as the service sends it, with options to sort or, if `shuffle` is set, to show in random order. Some servers omit tags and options
 * if there are none.
 */
export type UnsortedQuestion = Omit<ExternalQuestion, "tags" | "options"> & {
  shuffle?: boolean;
  tags?: ExternalQuestion["tags"] | null;
  options?: ExternalOption[] | null;
};

export function withSortedOptions({ shuffle, tags, options: unsorted, ...question }: UnsortedQuestion): ExternalQuestion {
  const options = unsorted ?? [];
  return {
    ...question,
    tags: tags ?? [],
    options: shuffle ? shuffled(options) : options.toSorted((a, b) => (a.ordering ?? 0) - (b.ordering ?? 0)),
  };
}

/** Answer to a question: a text, or the ids of the selected options in the order of their selection. */
export type QuizExternalAnswer = { questionId: Id; text: string; options: Id[] };
/** Result of a finished attempt. `showMessage` is true if the grade was calculated automatically and can be shown. */
export type Outcome = { showMessage?: boolean; grade?: number | null };
/** Status after the time is up. */
export const timeIsUp = "tiu";
type Ending = "ended" | typeof timeIsUp;

/** Progress of an attempt: the index of the current question, and the answers to all questions, which may be empty. */
export type Progress = { index: number; answers: QuizExternalAnswer[] };

export const emptyProgress = (questions: ExternalQuestion[]): Progress => ({
  index: 0,
  answers: questions.map(({ id }) => ({ questionId: id, text: "", options: [] })),
});

export type AttemptState = {
  status: "loading" | "ready" | "starting" | "started" | Ending | "error";
  quiz?: ExternalQuiz;
  questions: ExternalQuestion[];
  /** Progress with which the form starts. Later answers are only in the state of the form. */
  initialProgress: Progress;
  /** Remaining time in whole minutes, if there is a limit. */
  minutes?: number;
  /** Whether the last answer is being sent. */
  isFinishing: boolean;
  outcome: Outcome;
};

/** Requests to the service. @internal */
export type AttemptRequests = {
  show: () => Promise<ExternalQuiz>;
  start: () => Promise<{ questions: ExternalQuestion[]; signature?: string | undefined }>;
  answer: (signature: string, answer: QuizExternalAnswer & { finish: boolean }) => Promise<Outcome>;
};

/** Part of an attempt that does not change after the start. */
export type StartedAttempt = { signature: string; quiz: ExternalQuiz; questions: ExternalQuestion[]; startedAt: number };
/** Part of an attempt that changes. `unsent` contains the answers that the service has not received yet, in their order. */
export type SavedProgress = Progress & { unsent: { answer: QuizExternalAnswer; end?: Ending | undefined }[] };

/** Storage that keeps an attempt when the page is reloaded. */
export type AttemptStorage = {
  read: () => { startedAttempt: StartedAttempt; progress: SavedProgress } | undefined;
  /** Saves one part. They are separate because `progress` changes with every key press, and `startedAttempt` never does. */
  save: (part: { startedAttempt: StartedAttempt } | { progress: SavedProgress }) => void;
  clear: () => void;
};

/** Statuses in which an attempt stays. */
const finalStatuses: AttemptState["status"][] = ["ended", timeIsUp, "error"];

/** In milliseconds. */
const minute = 60_000;
/** Client errors after which a request is sent again: request timeout and too many requests. */
const retryableCodes = [408, 429];
/** Delays before a request is sent again, in seconds. The last one repeats. */
const retryDelays = [1, 2, 5, 10];

/**
 * Creates an attempt at a test. Answers are sent one after the other in the background, and again after connection errors. Only an error
 * response that rejects a request ends the attempt early.
 */
export function createAttempt(requests: AttemptRequests, storage: AttemptStorage) {
  let state: AttemptState = { status: "loading", questions: [], initialProgress: emptyProgress([]), isFinishing: false, outcome: {} };
  const listeners = new Set<() => void>();
  let isClosed = false;
  let startedAttempt: StartedAttempt | undefined;
  let progress: SavedProgress = { ...state.initialProgress, unsent: [] };
  let timer: ReturnType<typeof setInterval> | undefined;
  let queue = Promise.resolve();

  function updateState(changes: Partial<AttemptState>) {
    if (isClosed || finalStatuses.includes(state.status)) return;
    state = { ...state, ...changes };
    for (const listener of listeners) listener();
  }

  function waitForRetry(count: number) {
    const seconds = retryDelays[Math.min(count, retryDelays.length - 1)]!;
    return new Promise<void>((resolve) => {
      const finish = () => {
        clearTimeout(timeout);
        globalThis.removeEventListener?.("online", finish);
        resolve();
      };
      const timeout = setTimeout(finish, seconds * 1000);
      globalThis.addEventListener?.("online", finish);
    });
  }

  /** Repeats a request until the service responds. Rejects only if the service rejects the request. */
  async function requestWithRetries<Result>(request: () => Promise<Result>): Promise<Result> {
    for (let count = 0; ; count += 1) {
      try {
        return await request();
      } catch (failure) {
        const { code } = toErrorResult(failure).error;
        const isRejected = code >= 400 && code < 500 && !retryableCodes.includes(code);
        if (isRejected) throw failure;
        await waitForRetry(count);
      }
    }
  }

  function saveProgress(changes: Partial<SavedProgress>) {
    progress = { ...progress, ...changes };
    if (!isClosed) storage.save({ progress });
  }
  function fail() {
    storage.clear();
    updateState({ status: "error" });
  }

  /** Sends the oldest unsent answer. */
  async function sendOldestAnswer() {
    const { answer, end } = progress.unsent[0]!;
    const outcome = await requestWithRetries(() => requests.answer(startedAttempt!.signature, { ...answer, finish: !!end }));
    saveProgress({ unsent: progress.unsent.slice(1) });
    if (!end) return;
    storage.clear();
    updateState({ status: end, isFinishing: false, outcome });
  }
  function queueAnswer(answer: QuizExternalAnswer, end?: Ending) {
    if (state.status !== "started" || state.isFinishing) return;
    if (end) updateState({ isFinishing: true });
    saveProgress({ unsent: [...progress.unsent, { answer, end }] });
    queue = queue.then(() => (state.status === "started" ? sendOldestAnswer().catch(fail) : undefined));
  }

  /** Updates the remaining time. Calculates it from the start time, since timers stop while a device sleeps. */
  function updateMinutes() {
    if (state.status !== "started") return clearInterval(timer);
    const minutes = Math.max(0, state.quiz!.time! - Math.floor((Date.now() - startedAttempt!.startedAt) / minute));
    if (minutes !== state.minutes) updateState({ minutes });
    if (minutes === 0) queueAnswer(progress.answers[progress.index]!, timeIsUp);
  }
  function showQuestions(initialProgress: Progress) {
    const { quiz, questions } = startedAttempt!;
    updateState({ status: "started", quiz, questions, initialProgress });
    if (!quiz.time) return;
    updateMinutes();
    timer = setInterval(updateMinutes, 1000);
  }

  /**
   * Continues the attempt after a reload. Returns false if there is none, or if the service no longer accepts its answers because the test
   * was started again elsewhere.
   */
  async function resume() {
    const saved = storage.read();
    if (!saved) return false;
    ({ startedAttempt, progress } = saved);
    updateState({ quiz: startedAttempt.quiz });
    try {
      const isFinishing = progress.unsent.some(({ end }) => end);
      // sends the current answer to check whether the service still accepts answers
      if (!isFinishing) saveProgress({ unsent: [...progress.unsent, { answer: progress.answers[progress.index]! }] });
      while (progress.unsent.length > 0) await sendOldestAnswer();
      if (!isFinishing) showQuestions(progress);
      return true;
    } catch {
      storage.clear();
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
      await requestWithRetries(() => requests.show()).then((quiz) => updateState({ status: "ready", quiz }), fail);
    },
    async start() {
      const { status, quiz } = state;
      if (status !== "ready" || !quiz) return;
      updateState({ status: "starting" });
      try {
        const { questions, signature } = await requestWithRetries(() => requests.start());
        if (questions.length === 0 || !signature) return fail();
        startedAttempt = { signature, quiz, questions, startedAt: Date.now() };
        storage.save({ startedAttempt });
        saveProgress({ ...emptyProgress(questions), unsent: [] });
        showQuestions(progress);
      } catch {
        fail();
      }
    },
    /** Sends an answer. */
    answer: (answer: QuizExternalAnswer) => queueAnswer(answer),
    /** Sends the last answer, which ends the attempt. */
    finish: (answer: QuizExternalAnswer) => queueAnswer(answer, "ended"),
    /** Saves the answer to the current question without sending it. It is restored after a reload, and sent when the time is up. */
    saveAnswer: (answer: QuizExternalAnswer, index: number) => saveProgress({ index, answers: progress.answers.with(index, answer) }),
    /** Stops updates of the closed page. Unsent answers are still sent. */
    close() {
      isClosed = true;
      clearInterval(timer);
    },
  };
}
