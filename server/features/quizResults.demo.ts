// Test results of the demo company, and tests that are still to be taken.
import type { Id } from "#common/api.ts";
import { quizAssigned, quizFinished } from "#common/notifications/quizzes.ts";
import { gradeOfSelection, outcomeOfAttempt, outcomeOfReview } from "#common/quizScore.ts";
import { quiz } from "#common/records/quiz.ts";
import { quizAnswer, quizAnswerOption, quizResult } from "#common/records/quizResult.ts";
import { token } from "#common/records/token.ts";
import type { Demo } from "../demo/demo.ts";
import { day } from "../engine/clock.ts";
import type { Stored } from "../engine/data/table.ts";
import { fillCandidates } from "./candidates.demo.ts";
import { hoursAgo, insertPastNotifications } from "./notifications.demo.ts";
import { nameOfUser } from "./people/names.ts";
import { fillTests } from "./quizzes.demo.ts";
import { copyQuestions } from "./quizzes/attempts.ts";
import { demoAnswerTo } from "./quizzes/demo/answers.ts";
import { createPersonalLinks } from "./tokens/links.ts";
import { fillUsers } from "./users.demo.ts";

/** Numbers of people. `finished` includes the reviewed ones; `assigned` people have not started. */
type Participation = { kind: "user" | "candidate"; finished: number; reviewed?: number; started?: number; assigned?: number };
/**
 * The position of a row matters: `fillTestResults` skips six people of the row's kind for each row
 * above it, so the third row begins with person 12. Moving or inserting a row therefore gives
 * later tests other participants. A test may occur once per kind, as "Customer letters" does, and
 * each name has to be a key of what `fillTests` returns.
 */
const participations: [test: string, participation: Participation][] = [
  ["Security, every year", { kind: "user", finished: 48, started: 2, assigned: 14 }],
  ["Backend, before the interview", { kind: "candidate", finished: 14, reviewed: 10, started: 1, assigned: 3 }],
  ["Frontend, короткий тест", { kind: "candidate", finished: 17, started: 1, assigned: 2 }],
  ["First week", { kind: "user", finished: 9, reviewed: 6, assigned: 2 }],
  ["Customer letters", { kind: "candidate", finished: 8, reviewed: 5, started: 1, assigned: 1 }],
  ["Customer letters", { kind: "user", finished: 3, reviewed: 1 }],
  ["English, the old test", { kind: "user", finished: 12, reviewed: 12 }],
];

/** Returns a number that varies the answers of participants and their reviews. */
const seedFor = (index: number, questionName: string | null) => index * 7 + questionName!.length;

/** Answers four of five questions correctly. */
function answerQuestions({ store }: Demo, resultId: Id, index: number): void {
  for (const { id, questionType, questionName } of store.find(quizAnswer, "resultId = ? ORDER BY questionOrdering", resultId)) {
    // Participant 3 and a question name of 9 characters give 3 * 7 + 9 = 30. That is divisible by
    // 5, so the answer is a guess, and with four options it falls on index 30 % 4 = 2. Seeds of
    // successive participants differ by 7, so of five in a row exactly one guesses at a given
    // question.
    const seed = seedFor(index, questionName);
    if (questionType === "open") {
      // An open answer gets a text but no grade, because its verdict comes from `reviewAnswers`.
      store.update(quizAnswer, id, { text: demoAnswerTo(questionName!, seed).text });
      continue;
    }
    const options = store.find(quizAnswerOption, "answerId = ?", id);
    const isGuess = seed % 5 === 0;
    const guessedIndex = seed % options.length;
    // A guess selects a single option, even where several are correct, and may hit the right one
    // by chance.
    const selectedOptions = options.map((option, optionIndex) => ({
      ...option,
      selected: isGuess ? optionIndex === guessedIndex : option.correct,
    }));
    for (const option of selectedOptions) store.update(quizAnswerOption, option.id, { selected: option.selected });
    store.update(quizAnswer, id, { grade: gradeOfSelection(selectedOptions) });
  }
}

/**
 * Needs the same `index` that `answerQuestions` had. Both derive the seed from it, so the status
 * and comment chosen here belong to the text that was stored there.
 */
function reviewAnswers({ store }: Demo, resultId: Id, { passGrade }: Stored<typeof quiz>, reviewerId: Id, index: number): void {
  for (const { id, questionName } of store.find(quizAnswer, "resultId = ? AND questionType = 'open'", resultId)) {
    const { status, comment } = demoAnswerTo(questionName!, seedFor(index, questionName));
    store.update(quizAnswer, id, { status, comment, reviewerId });
  }
  // Participants 3, 7, 11 and so on get the verdict "failed", the others "passed".
  const selectedStatus = index % 4 === 3 ? "failed" : "passed";
  // The answers are read again here because the outcome has to include the statuses that the loop
  // has just written.
  const outcome = outcomeOfReview(passGrade, store.find(quizAnswer, "resultId = ?", resultId), selectedStatus);
  const note = index % 5 === 1 ? "Ask about the **second** answer in the interview." : null;
  store.update(quizResult, resultId, { ...outcome, reviewerId, note });
}

type Participant = {
  kind: Participation["kind"];
  id: Id;
  /** Varies the answers. */
  index: number;
  /** Days since the start of the test. */
  daysAgo: number;
};

/** Adds a started test. Returns the id of its result. */
function startTest(demo: Demo, test: Stored<typeof quiz>, { kind, id, index, daysAgo }: Participant, assignedById: Id): Id {
  const { store } = demo;
  // The assignment precedes the start by one to four days: participant 6 got the test 1 + 6 % 4 =
  // 3 days earlier.
  const assignedAt = demo.ago(daysAgo + 1 + (index % 4));
  // The computed key becomes `userId` or `candidateId`, so a result refers to one kind of
  // respondent.
  const resultId = store.insert(quizResult, { quizId: test.id, [`${kind}Id`]: id, assignedById, assignedAt, createdAt: demo.ago(daysAgo) });
  // Gives the result its own answer rows, which `answerQuestions` then looks up by `resultId`.
  // Without this step there would be nothing to fill in.
  copyQuestions(store, resultId, test.id);
  return resultId;
}

/** Adds a finished test. Returns the id of its result. */
export function insertResult(demo: Demo, test: Stored<typeof quiz>, participant: Participant, assignedBy: Id): Id {
  const { store } = demo;
  const { index, daysAgo } = participant;
  const resultId = startTest(demo, test, participant, assignedBy);
  answerQuestions(demo, resultId, index);
  // A time of 0 or null counts as 60 minutes. Participant 5 takes 6 + 15 = 21 minutes, but only 15
  // in a test limited to 15.
  const minutes = Math.min(test.time || 60, 6 + ((index * 3) % 20));
  // The duration is converted to a fraction of a day and subtracted, since fewer days ago means
  // later.
  const endedAt = demo.ago(daysAgo - (minutes * 60_000) / day);
  const outcome = outcomeOfAttempt(test.passGrade, store.find(quizAnswer, "resultId = ?", resultId));
  store.update(quizResult, resultId, { ...outcome, endedAt, updatedAt: endedAt });
  return resultId;
}

/**
 * Expects `people` in order: the finished come first, with the reviewed at their head, then the
 * started and then the assigned. If there are too few people, the groups at the end shrink first.
 * It yields before each participant, so that whoever drives the generator can pause between them.
 */
function* addResults(
  demo: Demo,
  test: Stored<typeof quiz>,
  { kind, finished, reviewed = 0, started = 0, assigned = 0 }: Participation,
  people: Id[],
  reviewer: Id,
): Generator<void, void> {
  const { store, clientUrl } = demo;
  for (const [index, id] of people.slice(0, finished + started).entries()) {
    yield;
    // Participant 3 of a test whose name has 10 characters started 1 + 25 + 3 / 9, or about 26.3
    // days ago. The whole days repeat after 16 people, and the fraction then keeps the times
    // apart. The minimum of one day leaves room for the test to end in the past.
    const participant = { kind, id, index, daysAgo: 1 + ((index * 5 + test.name.length) % 80) + (index % 7) / 9 };
    const hasFinished = index < finished;
    if (!hasFinished) {
      startTest(demo, test, participant, reviewer);
      continue;
    }
    const resultId = insertResult(demo, test, participant, reviewer);
    const isReviewed = index < reviewed;
    if (!isReviewed) continue;
    // Has to be read before the review, which overwrites it.
    const { updatedAt } = store.get(quizResult, resultId)!;
    reviewAnswers(demo, resultId, test, reviewer, index);
    // restores the date, which the review has set to today
    store.update(quizResult, resultId, { updatedAt });
  }
  const unstarted = people.slice(finished + started, finished + started + assigned);
  const linkOptions = { type: "quizzesExternalAccess", quizId: test.id, by: reviewer, clientUrl } as const;
  const respondents = unstarted.map((id) => ({ id, kind, name: "", group: `${kind}s` }) as const);
  // The links get ages from 0.2 to 5.2 days, repeating after six people.
  for (const [index, { id }] of createPersonalLinks(store, linkOptions, respondents).entries())
    store.update(token, id, { createdAt: demo.ago(0.2 + (index % 6)) });
}

/** Gives the demo accounts a test to take and answers to review. */
function addNotifications(demo: Demo, tests: Record<string, Id>): void {
  const { store, clientUrl } = demo;
  const [employee, by] = ["employee", "hr"].map((handle) => demo.resultOf(fillUsers).get(handle)?.id);
  // Without both accounts there is nobody to notify or to name as the sender, so nothing is added.
  if (!employee || !by) return;
  const quizName = "First week";
  const linkOptions = { type: "quizzesExternalAccess", quizId: tests[quizName]!, by, clientUrl } as const;
  const [assigned] = createPersonalLinks(store, linkOptions, [{ id: employee, kind: "user", name: "", group: "users" }]);
  insertPastNotifications(demo, quizAssigned, ["employee"], [hoursAgo(5, { quizName, link: assigned!.link })]);
  // Takes the two latest results that still have the status "finished", which leaves out those
  // that a review has passed or failed.
  const finished = store.find(quizResult, "status = 'finished' AND quizId = ? ORDER BY createdAt DESC LIMIT 2", tests[quizName]!);
  // `userId` is set because the participations give this test to users only.
  const notificationData = finished.map(({ id: resultId, userId }) => ({ quizName, resultId, entityFullName: nameOfUser(store, userId!) }));
  insertPastNotifications(
    demo,
    quizFinished,
    ["hr"],
    notificationData.map((data, index) => hoursAgo(9 + index * 26, data)),
  );
}

export function* fillTestResults(demo: Demo): Generator<void, void> {
  const { store } = demo;
  // creates the candidates, whose ids `idsOf` reads
  demo.resultOf(fillCandidates);
  const tests = demo.resultOf(fillTests);
  const users = demo.resultOf(fillUsers);
  // The administrator stands in as reviewer if there is no "hr" account.
  const reviewer = (users.get("hr") ?? users.get("admin")!).id;
  // `kind` is put into the query as a table name, so pass only the two literals below. The
  // explicit order matters because participants are picked by position.
  const idsOf = (kind: string) => store.all<{ id: Id }>(`SELECT id FROM ${kind} WHERE status = 'active' ORDER BY _row`).map(({ id }) => id);
  const people = { user: idsOf("user"), candidate: idsOf("candidate") };
  for (const [testIndex, [name, participation]] of participations.entries())
    yield* addResults(demo, store.get(quiz, tests[name]!)!, participation, people[participation.kind].slice(testIndex * 6), reviewer);
  // Comes last because it looks for results that the loop above has inserted.
  addNotifications(demo, tests);
}
