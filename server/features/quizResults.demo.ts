// Test results of the demo company, and tests that are still to be taken.
import type { Id } from "#common/api.ts";
import { quizAssigned, quizFinished } from "#common/notifications/quizzes.ts";
import { gradeOfChoice, outcomeOfEnd, outcomeOfReview } from "#common/quizScore.ts";
import { quiz } from "#common/records/quiz.ts";
import { quizAnswer, quizAnswerOption, quizResult } from "#common/records/quizResult.ts";
import { token } from "#common/records/token.ts";
import type { Demo } from "../demo/demo.ts";
import { day } from "../engine/clock.ts";
import type { Stored } from "../engine/data/table.ts";
import { fillCandidates } from "./candidates.demo.ts";
import { insertPastNotifications } from "./notifications.demo.ts";
import { nameOfUser } from "./people/names.ts";
import { fillTests } from "./quizzes.demo.ts";
import { copyQuestions } from "./quizzes/attempts.ts";
import { writtenTo } from "./quizzes/demo/answers.ts";
import { giveLinks } from "./tokens/links.ts";
import { fillUsers } from "./users.demo.ts";

/** How many people finished a test, how many of these were reviewed, how many are still answering, and how many have not begun. */
type Taking = { by: "user" | "candidate"; done: number; judged?: number; begun?: number; open?: number };
const takings: [test: string, taking: Taking][] = [
  ["Security, every year", { by: "user", done: 48, begun: 2, open: 14 }],
  ["Backend, before the interview", { by: "candidate", done: 14, judged: 10, begun: 1, open: 3 }],
  ["Frontend, короткий тест", { by: "candidate", done: 17, begun: 1, open: 2 }],
  ["First week", { by: "user", done: 9, judged: 6, open: 2 }],
  ["Customer letters", { by: "candidate", done: 8, judged: 5, begun: 1, open: 1 }],
  ["Customer letters", { by: "user", done: 3, judged: 1 }],
  ["English, the old test", { by: "user", done: 12, judged: 12 }],
];

/** Answers most questions correctly, the later ones less often. */
function answer({ store }: Demo, resultId: Id, place: number): void {
  for (const { id, questionType, questionName } of store.find(quizAnswer, "resultId = ? ORDER BY questionOrdering", resultId)) {
    const turn = place * 7 + questionName!.length;
    if (questionType === "open") {
      store.update(quizAnswer, id, { text: writtenTo(questionName!, turn).text });
      continue;
    }
    const options = store.find(quizAnswerOption, "answerId = ?", id);
    const slip = turn % 5 === 0 ? turn % options.length : -1;
    const picked = options.map((option, index) => ({ ...option, selected: index === slip || (option.correct && slip < 0) }));
    for (const option of picked) store.update(quizAnswerOption, option.id, { selected: option.selected });
    store.update(quizAnswer, id, { grade: gradeOfChoice(picked) });
  }
}

function judge({ store }: Demo, resultId: Id, { passGrade }: Stored<typeof quiz>, reviewerId: Id, place: number): void {
  for (const { id, questionName } of store.find(quizAnswer, "resultId = ? AND questionType = 'open'", resultId)) {
    const { status, comment } = writtenTo(questionName!, place * 7 + questionName!.length);
    store.update(quizAnswer, id, { status, comment, reviewerId });
  }
  const outcome = outcomeOfReview(passGrade, store.find(quizAnswer, "resultId = ?", resultId), place % 4 === 3 ? "failed" : "passed");
  const note = place % 5 === 1 ? "Ask about the **second** answer in the interview." : null;
  store.update(quizResult, resultId, { ...outcome, reviewerId, note });
}

type Taker = { by: Taking["by"]; id: Id; place: number; days: number };

/** Begins a test some days ago. */
function beginAt(demo: Demo, test: Stored<typeof quiz>, { by, id, place, days }: Taker, assignedById: Id): Id {
  const { store } = demo;
  const assignedAt = demo.ago(days + 1 + (place % 4));
  const resultId = store.insert(quizResult, { quizId: test.id, [`${by}Id`]: id, assignedById, assignedAt, createdAt: demo.ago(days) });
  copyQuestions(store, resultId, test.id);
  return resultId;
}

/** Adds a finished test. Returns its result. */
export function insertResult(demo: Demo, test: Stored<typeof quiz>, taker: Taker, assignedBy: Id): Id {
  const { store } = demo;
  const { place, days } = taker;
  const resultId = beginAt(demo, test, taker, assignedBy);
  answer(demo, resultId, place);
  const minutes = Math.min(test.time || 60, 6 + ((place * 3) % 20));
  const endedAt = demo.ago(days - (minutes * 60_000) / day);
  const outcome = outcomeOfEnd(test.passGrade, store.find(quizAnswer, "resultId = ?", resultId));
  store.update(quizResult, resultId, { ...outcome, endedAt, updatedAt: endedAt });
  return resultId;
}

function* takeTest(
  demo: Demo,
  test: Stored<typeof quiz>,
  { by, done, judged = 0, begun = 0, open = 0 }: Taking,
  people: Id[],
  reviewer: Id,
): Generator<void, void> {
  const { store, web } = demo;
  for (const [place, id] of people.slice(0, done + begun).entries()) {
    yield;
    const taker = { by, id, place, days: 1 + ((place * 5 + test.name.length) % 80) + (place % 7) / 9 };
    if (place >= done) beginAt(demo, test, taker, reviewer);
    else {
      const resultId = insertResult(demo, test, taker, reviewer);
      const { updatedAt } = store.get(quizResult, resultId)!;
      if (place < judged) judge(demo, resultId, test, reviewer, place);
      store.update(quizResult, resultId, { updatedAt });
    }
  }
  const waiting = people.slice(done + begun, done + begun + open);
  const opening = { type: "quizzesExternalAccess", quizId: test.id, by: reviewer, web } as const;
  const respondents = waiting.map((id) => ({ id, kind: by, name: "", group: `${by}s` }) as const);
  for (const [place, { id }] of giveLinks(store, opening, respondents).entries())
    store.update(token, id, { createdAt: demo.ago(0.2 + (place % 6)) });
}

/** Gives the demo accounts a test to take and answers to review. */
function tellOfTests(demo: Demo, tests: Record<string, Id>): void {
  const { store, web } = demo;
  const [employee, by] = ["employee", "hr"].map((handle) => demo.of(fillUsers).get(handle as "employee")?.id);
  if (!employee || !by) return;
  const quizName = "First week";
  const opening = { type: "quizzesExternalAccess", quizId: tests[quizName]!, by, web } as const;
  const [given] = giveLinks(store, opening, [{ id: employee, kind: "user", name: "", group: "users" }]);
  insertPastNotifications(demo, quizAssigned, ["employee"], [[5, { quizName, link: given!.link }]]);
  const finished = store.find(quizResult, "status = 'finished' AND quizId = ? ORDER BY createdAt DESC LIMIT 2", tests[quizName]!);
  const told = finished.map(({ id: resultId, userId }) => ({ quizName, resultId, entityFullName: nameOfUser(store, userId!) }));
  insertPastNotifications(
    demo,
    quizFinished,
    ["hr"],
    told.map((data, place) => [9 + place * 26, data]),
  );
}

export function* fillTestResults(demo: Demo): Generator<void, void> {
  const { store } = demo;
  demo.of(fillCandidates);
  const tests = demo.of(fillTests);
  const users = demo.of(fillUsers);
  const reviewer = (users.get("hr") ?? users.get("admin")!).id;
  const idsOf = (kind: string) => store.all<{ id: Id }>(`SELECT id FROM ${kind} WHERE status = 'active' ORDER BY _row`).map(({ id }) => id);
  const people = { user: idsOf("user"), candidate: idsOf("candidate") };
  for (const [turn, [name, taking]] of takings.entries())
    yield* takeTest(demo, store.get(quiz, tests[name]!)!, taking, people[taking.by].slice(turn * 6), reviewer);
  tellOfTests(demo, tests);
}
