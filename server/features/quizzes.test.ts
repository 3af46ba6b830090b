/*
 * Exercises quizzes through requests, from the bank of questions to assigning a test, taking it
 * and reviewing its result, and reads the store where a response would not show the effect.
 * `vorkan` and `editor` are created once and shared, so most tests find their rows through ids or
 * people of their own. `editor` prepares the data, `vorkan.person` supplies accounts with chosen
 * permissions, and `vorkan.visitor` opens the links of tests. Most flows run in one order: make a
 * test, assign it to get a link, start or complete it through the link, then look at the result.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, it, test } from "vitest";
import type { Id } from "#common/api.ts";
import { candidate } from "#common/records/candidate.ts";
import { candidateHiring } from "#common/records/candidateHiring.ts";
import { location } from "#common/records/location.ts";
import { notification } from "#common/records/notification.ts";
import { quizQuestionCollection } from "#common/records/quizQuestion.ts";
import { quizAnswer, quizResult } from "#common/records/quizResult.ts";
import { token } from "#common/records/token.ts";
import { vacancy } from "#common/records/vacancy.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import {
  assign,
  startAttempt,
  choiceQuestion,
  makeQuestion,
  makeTest,
  openQuestion,
  multiChoiceQuestion,
  completeTest,
} from "./quizzes/testing.ts";

/** Argument of an answer that also ends the attempt. */
const finish = true;

/**
 * Set in `beforeAll`, so it can be used inside hooks and tests, but not in the tables of
 * `test.each`, which are evaluated earlier.
 */
let vorkan: Testing;
let editor: SignedIn;
beforeAll(async () => {
  vorkan = await startTesting();
  editor = vorkan.person(["all"]);
});
afterAll(() => vorkan.close());

describe("the bank of questions", () => {
  const path = "/quizzes/questions/collections";
  const addCollection = async (title: string, parent_id: Id | null = null): Promise<Id> =>
    (await editor.post(path, { title, parent_id })).body.result;
  /** Formats a collection's tree: "A(b c) D". Fails if positions within a collection have gaps. */
  function tree(parent: Id | null = null): string {
    // `IS` also matches null, which `=` would not, so the same query finds the top level and the
    // children of a collection.
    const level = vorkan.store.find(quizQuestionCollection, "parentId IS ? ORDER BY ordering", parent);
    // Positions have to run from 0 without gaps or duplicates. As the function calls itself for
    // each collection, this is checked on all levels whenever a test formats the tree.
    expect(level.map(({ ordering }) => ordering)).toEqual(level.map((_, index) => index));
    return level
      .map(({ id, title }) => {
        // A collection without children yields an empty string and is printed without brackets.
        const children = tree(id);
        return children ? `${title}(${children})` : title;
      })
      .join(" ");
  }

  it("keeps its collections in a tree, whose levels can be reordered", async () => {
    const [A, B, C] = [await addCollection("A"), await addCollection("B"), await addCollection("C")];
    const [b, c] = [await addCollection("b", A), await addCollection("c", A)];
    expect(tree()).toBe("A(b c) B C");
    // Each step starts from the tree that the previous one left, so their order matters. The
    // second moves C between b and c, and the top level closes its gap. An empty `parent_id` means
    // the top level. A change of the title alone leaves the collection in its place, and a moved
    // collection takes its children along, as c does with B.
    const steps: [id: Id, body: object, expected: string][] = [
      [C, { ordering: 0, parent_id: null }, "C A(b c) B"],
      [C, { ordering: 1, parent_id: A }, "A(b C c) B"],
      [b, { ordering: 1, parent_id: "" }, "A(C c) b B"],
      [B, { parent_id: c }, "A(C c(B)) b"],
      [A, { title: "A" }, "A(C c(B)) b"],
      [c, { ordering: 0, parent_id: A }, "A(c(B) C) b"],
    ];
    for (const [id, body, expected] of steps) {
      await editor.patch(`${path}/${id}`, body);
      expect(tree()).toBe(expected);
    }
    // a collection cannot be moved into itself
    expect(errorsOf(await editor.patch(`${path}/${A}`, { parent_id: B }))).toMatchObject({ status: 422, fields: ["parent_id"] });

    const { body } = await editor.get(`${path}/${B}`);
    // The parents are listed from the top level down: B lies in c, which lies in A.
    expect(body.meta.parent).toEqual([A, c]);
    // the whole tree is sent at once, regardless of the requested page
    const wholeTree = (await editor.get(`${path}?parentIds=null&page=1&perPage=2`)).body;
    // All five collections arrive although the page size is 2.
    expect(wholeTree.result).toHaveLength(5);
    // Only direct children are listed, so B, which lies one level deeper, is missing.
    expect((await editor.get(`${path}?parentIds=${A}&orderBy=ordering&orderDir=ASC`)).body.result).toEqual([c, C]);
    // The children of a deleted collection survive. They move up to its level and line up behind
    // b, keeping their order and their own children.
    await editor.delete(`${path}/${A}`);
    expect(tree()).toBe("b c(B) C");
  });

  it("lists the questions of a collection", async () => {
    const collection = await addCollection("Kitchen");
    const id = await makeQuestion(editor, { ...choiceQuestion, collectionsIds: [collection] });
    await makeQuestion(editor, openQuestion);
    /** Lists the questions of a collection; null stands for all questions. */
    const listed = async (collectionId: Id | null) => (await editor.get(`/quizzes/questions?collectionId=${collectionId}`)).body.result;
    // The second number counts all questions, including the one outside the collection. It
    // presumes that no test further up has made a question.
    expect([await listed(collection), (await listed(null)).length]).toEqual([[id], 2]);
  });

  it("deletes the options of a question that becomes open", async () => {
    const id = await makeQuestion(editor);
    const { data } = (await editor.patch(`/quizzes/questions/${id}`, { type: "open" })).body;
    // The request changes only the type, yet `shuffle` has to be off afterwards, as an open
    // question has nothing to shuffle.
    expect(data.quizQuestion[id]).toMatchObject({ type: "open", shuffle: false });
    expect((await editor.get(`/quizzes/questions/${id}?relations=options`)).body.data.quizQuestion[id].options).toEqual([]);
  });

  // Each case breaks one rule at a time. The last has exactly one correct option among its 101, so
  // only their number can be the reason for the error.
  test.each([
    ["one option", [{ label: "Rye", correct: true }]],
    ["only correct options", choiceQuestion.options.map((option) => ({ ...option, correct: true }))],
    ["only incorrect options", choiceQuestion.options.map((option) => ({ ...option, correct: false }))],
    ["too many options", Array.from({ length: 101 }, (_, index) => ({ label: `${index}`, correct: index === 0 }))],
  ])("rejects a choice question with %s", async (_, options) => {
    expect(errorsOf(await editor.post("/quizzes/questions", { ...choiceQuestion, options })).fields).toEqual(["options"]);
    const id = await makeQuestion(editor);
    // A change has to obey the same rules as a new question, although it sends nothing but the
    // options.
    expect(errorsOf(await editor.patch(`/quizzes/questions/${id}`, { options })).fields).toEqual(["options"]);
  });
});

it("a test has at least one question, and each only once", async () => {
  const question = await makeQuestion(editor);
  // Naming a question twice is no error: the test is saved and keeps one of the two.
  const twice = [{ quizQuestionId: question }, { quizQuestionId: question }];
  const id = await makeTest(editor, [openQuestion], { questions: twice, passGrade: 0 });
  const { data } = (await editor.get(`/quizzes/${id}?relations=questions.question`)).body;
  expect(data.quiz[id].questions).toHaveLength(1);
  expect(data.quizQuestion[question].options).toHaveLength(choiceQuestion.options.length);
  // 0 stands for no passing grade
  expect(data.quiz[id].passGrade).toBeNull();
  // the questions are only checked if all other properties are valid
  expect(errorsOf(await editor.patch(`/quizzes/${id}`, { questions: [], time: 601 })).fields).toEqual(["time"]);
  // The upper limit applies to the list as it was sent. These 301 entries all name the same
  // question and would shrink to one, but are rejected nevertheless.
  for (const questions of [[], Array.from({ length: 301 }, () => twice[0])])
    expect(errorsOf(await editor.patch(`/quizzes/${id}`, { questions })).fields).toEqual(["questions"]);
});

it("deleting a test keeps its results, and disables its links", async () => {
  const id = await makeTest(editor);
  // One person finishes the test and the other leaves the link unopened, so that both effects of
  // the deletion can be seen.
  const [finishedLink, openLink] = await assign(editor, id, [vorkan.person().id, vorkan.person().id]);
  await completeTest(vorkan, finishedLink!, ["Rye"]);
  await editor.delete(`/quizzes/${id}`);
  expect((await vorkan.visitor.get(openLink!)).status).toBe(404);
  // The result stays and merely loses its reference to the test. There is one such row because the
  // unopened link has not produced a result.
  expect(vorkan.store.find(quizResult, "quizId IS NULL")).toHaveLength(1);
});

it("a test stays linked to its vacancies when a user who cannot see them changes it", async () => {
  const quizId = await makeTest(editor);
  const baker = vorkan.store.insert(vacancy, { name: "Baker" });
  vorkan.store.addLinks(vacancy, baker, "quizzes", [quizId]);
  // Has permissions for tests but none for vacancies, so this user cannot know that the test is
  // linked to one.
  const examiner = vorkan.person(["quizzes.tests.read", "quizzes.module.write"]);
  // The empty list is ignored rather than rejected: the request succeeds, and the link to the
  // vacancy has to survive it.
  expect((await examiner.patch(`/quizzes/${quizId}`, { name: "Bread", vacancies: [] })).status).toBe(200);
  expect(vorkan.store.getLinks(vacancy, baker, "quizzes")).toEqual([quizId]);
});

describe("a person who takes a test", () => {
  let person: SignedIn;
  // A new person for each test keeps `findResults` from returning results of other tests.
  beforeEach(() => (person = vorkan.person()));
  const assignTest = async (questions: object[], values: object = {}) =>
    (await assign(editor, await makeTest(editor, questions, values), [person.id]))[0]!;
  const findResults = () => vorkan.store.find(quizResult, "userId = ?", person.id);

  // The grade is the mean of the answers: one right and one wrong give (1 + 0) / 2 = 0.5, which
  // misses 0.75. Without a pass grade, or with an open question that somebody has to read first,
  // the person is told no grade and the status stays "finished".
  test.each([
    {
      questions: [choiceQuestion, multiChoiceQuestion],
      passGrade: 0.75,
      answers: ["Rye", "Rye Water"],
      expected: { showMessage: true, grade: 1 },
      status: "passed",
    },
    {
      questions: [choiceQuestion, multiChoiceQuestion],
      passGrade: 0.75,
      answers: ["Rye", "Rye Sand"],
      expected: { showMessage: true, grade: 0.5 },
      status: "failed",
    },
    { questions: [choiceQuestion], passGrade: null, answers: ["Rye"], expected: { showMessage: false, grade: null }, status: "finished" },
    {
      questions: [choiceQuestion, openQuestion],
      passGrade: 0.5,
      answers: ["Rye", "Hot"],
      expected: { showMessage: false, grade: null },
      status: "finished",
    },
  ])("gets the status $status for the answers $answers", async ({ questions, passGrade, answers, expected, status }) => {
    const { body } = await completeTest(vorkan, await assignTest(questions, { passGrade }), answers);
    expect(body).toEqual({ data: expected });
    expect(findResults()).toMatchObject([{ status, endedAt: expect.any(String), assignedById: editor.id }]);
  });

  it("receives no correct answers", async () => {
    const link = await assignTest([multiChoiceQuestion, openQuestion], {
      description: "Take your time",
      responsible: [{ responsibleUserId: editor.id }],
    });
    // The comparison is exact, so the page before the start must not reveal anything else, such as
    // the responsible people.
    expect((await vorkan.visitor.get(link)).body.data).toEqual({
      name: "Baker",
      description: "Take your time",
      time: 60,
      backtrack: false,
    });
    // the browser may still send the token of an expired session
    const started = await vorkan.visitor.post(link, {}, { Authorization: "Bearer old" });
    expect(started.status).toBe(200);
    // Searching the serialized body finds these words at any depth, whatever the shape of the
    // response.
    expect(JSON.stringify(started.body)).not.toMatch(/correct|note/);
    // requests with the person's own account do not return correct answers either
    for (const path of ["/quizzes/questions", "/quizzes?relations=questions.question", `/quizzes/results/${findResults()[0]!.id}`])
      expect(JSON.stringify((await person.get(path)).body)).not.toMatch(/correct|Rye/);
  });

  it("cannot see correct options before the end, even with permission for results", async () => {
    // These permissions cover reading the results of users and reviewing one's own, so what is
    // hidden below is hidden because the attempt is still running.
    person = vorkan.person(["quizzes.information.users.results.read", "quizzes.results.users.read", "quizzes.results.users.self.verify"]);
    const { answer } = await startAttempt(vorkan, await assignTest([choiceQuestion]));
    const { id } = findResults()[0]!;
    const readResults = async () => {
      const responses = [`/quizzes/results/${id}?relations=answers`, `/quizzes/results?relations=answers&userIds=${person.id}`].map(
        (path) => person.get(path),
      );
      // The status is kept next to the finding, to tell a response without the options from a
      // refused request. "Rye" is the label of the correct option.
      return (await Promise.all(responses)).map(({ status, body }) => [status, JSON.stringify(body).includes("Rye")]);
    };
    expect(await readResults()).toEqual([
      [200, false],
      [200, false],
    ]);
    await answer(0, "Rye", finish);
    // One of the two responses is enough here, because the permissions need not open both ways to
    // the answers.
    expect(await readResults()).toContainEqual([200, true]);
  });

  it("gets the options in random order only if the question requires it", async () => {
    // With 30 options, a shuffle that happens to restore the original order is too improbable to
    // make the test fail.
    const options = Array.from({ length: 30 }, (_, index) => ({ label: `${index}`, correct: index === 0 }));
    const receivedLabels = async (values: { shuffle: boolean }) => {
      const { questions } = await startAttempt(vorkan, await assignTest([{ ...choiceQuestion, options, ...values }]));
      return questions[0]!.options.map(({ label }) => label);
    };
    const labels = options.map(({ label }) => label);
    expect(await receivedLabels({ shuffle: false })).toEqual(labels);
    expect(await receivedLabels({ shuffle: true })).not.toEqual(labels);
  });

  it("cannot answer for others, or select options of other questions", async () => {
    const mine = await startAttempt(vorkan, await assignTest([choiceQuestion, multiChoiceQuestion]));
    const theirs = await startAttempt(vorkan, (await assign(editor, await makeTest(editor), [vorkan.person().id]))[0]!);
    // The signature identifies the attempt. `text` and `options` have defaults, so each case
    // states only what makes it invalid.
    const send = (body: object) => vorkan.visitor.patch(`/quizzes/external/${mine.signature}`, { text: "", options: [], ...body });
    const [single, several] = mine.questions;
    const ids = single!.options.map(({ answerOptionId }) => answerOptionId);
    // The cases are a question from another person's attempt, several options for a question that
    // takes one, and an option that belongs to another question of the same attempt.
    const cases: [body: object, fields: string[]][] = [
      [{ questionId: theirs.questions[0]!.id }, ["questionId"]],
      [{ questionId: single!.id, options: ids }, ["options"]],
      [{ questionId: single!.id, options: [several!.options[0]!.answerOptionId] }, ["options"]],
    ];
    for (const [body, fields] of cases) expect(errorsOf(await send(body))).toMatchObject({ status: 422, fields });
    // The answer itself is valid, but it also carries a grade and a status. Both have to be
    // ignored, so the result remains started and without a grade.
    await send({ questionId: single!.id, options: [ids[0]], grade: 1, status: "passed" });
    expect(findResults()).toMatchObject([{ status: "started", grade: null }]);
  });

  it("can restart until the end, and resend the last answer if its response was lost", async () => {
    const link = await assignTest([choiceQuestion, openQuestion]);
    const first = await startAttempt(vorkan, link);
    await first.answer(0, "Sand");
    // A second start replaces the first: the old signature leads to a 404 from then on.
    const second = await startAttempt(vorkan, link);
    expect((await first.answer(0, "Sand")).status).toBe(404);
    await second.answer(0, "Sand");
    // An answer can be replaced while the attempt is running, and the later one counts.
    await second.answer(0, "Rye");
    // the maximum length, in characters of two bytes
    expect((await second.answer(1, "щ".repeat(65_000))).status).toBe(200);
    // Half of a surrogate pair has no encoding in UTF-8 and is stored as a replacement character.
    // The stored text thus differs from the one sent, and the repeated request must still be
    // recognized as the same answer.
    const withHalfEmoji = "Hot \ud83d";
    const last = await second.answer(1, withHalfEmoji, finish);
    expect((await second.answer(1, withHalfEmoji, finish)).body).toEqual(last.body);

    // nothing else can be changed after the end
    expect((await second.answer(0, "Sand")).status).toBe(400);
    // Only an identical repetition of the last answer is accepted after the end; another text for
    // the same question is refused.
    expect((await second.answer(1, "Cold", finish)).status).toBe(400);
    for (const method of ["GET", "POST"]) expect((await vorkan.visitor.send(method, link)).status).toBe(400);
    const [result] = findResults();
    const answers = vorkan.store.find(quizAnswer, "resultId = ? ORDER BY questionOrdering", result!.id);
    // The choice answer has the grade of "Rye", its last selection. The open one has no grade
    // until somebody reviews it.
    expect(answers.map((answer) => [answer.grade, answer.text])).toEqual([
      [1, null],
      [null, "Hot �"],
    ]);
  });

  it("can finish a test with its original questions after it was changed, but cannot start a blocked one", async () => {
    const quizId = await makeTest(editor);
    // Both links are made before the test changes, because a blocked test can no longer be
    // assigned.
    const [link, other] = await assign(editor, quizId, [person.id, vorkan.person().id]);
    const { answer } = await startAttempt(vorkan, link!);
    const { data } = (await editor.get(`/quizzes/${quizId}?relations=questions.question`)).body;
    // The question disappears from the bank while the attempt is running. The attempt can still be
    // finished, as it works with the questions it received at the start.
    await editor.delete(`/quizzes/questions/${Object.keys(data.quizQuestion)[0]}`);
    expect((await answer(0, "Rye", finish)).status).toBe(200);
    await editor.patch(`/quizzes/${quizId}`, { status: "block" });
    expect((await vorkan.visitor.get(other!)).status).toBe(400);
    expect((await editor.post("/quizzes/links", { quizId, respondents: [{ entityType: "users", entityIds: [person.id] }] })).status).toBe(
      422,
    );
  });
});

it("before a question is deleted, its tests are listed", async () => {
  const questionId = await makeQuestion(editor);
  for (const name of ["Rolls", "Buns"]) {
    const quizId = await makeTest(editor, [], { name, questions: [{ quizQuestionId: questionId }] });
    await assign(editor, quizId, [vorkan.person().id]);
  }
  // The names come back sorted, not in the order of creation. The links that were assigned to
  // people are not among the losses.
  expect((await editor.get(`/quizzes/questions/${questionId}/losses`)).body.data).toEqual({
    deleted: [{ kind: "quizQuizQuestion", count: 2, names: ["Buns", "Rolls"] }],
    left: [],
  });
});

it("a test whose questions were deleted cannot be started or assigned", async () => {
  const questionId = await makeQuestion(editor);
  const quizId = await makeTest(editor, [], { questions: [{ quizQuestionId: questionId }] });
  const person = vorkan.person().id;
  const [link] = await assign(editor, quizId, [person]);
  await editor.delete(`/quizzes/questions/${questionId}`);
  // The link still exists, hence 400 and not the 404 of a deleted test.
  expect((await vorkan.visitor.get(link!)).status).toBe(400);
  await expect(assign(editor, quizId, [person])).rejects.toThrow("no questions");
});

describe("a result", () => {
  /** Lets `respondent` finish a test with an open question, which `responsible` has to review. */
  async function finishTest(values: object = {}, respondent = vorkan.person()) {
    const responsible = vorkan.person();
    const quizId = await makeTest(editor, [choiceQuestion, openQuestion], {
      responsible: [{ responsibleUserId: responsible.id }],
      ...values,
    });
    await completeTest(vorkan, (await assign(editor, quizId, [respondent.id]))[0]!, ["Rye", "Hot"]);
    // Each call makes its own test with one respondent, so the first result is the one just
    // finished.
    const { id } = vorkan.store.find(quizResult, "quizId = ?", quizId)[0]!;
    const answers = vorkan.store.find(quizAnswer, "resultId = ? ORDER BY questionOrdering", id);
    // Sends a verdict for both answers, including the choice question, which does not accept one.
    // `overrides` can replace the whole list of answers.
    const review = (by: SignedIn, status: string, overrides: object = {}) =>
      by.patch(`/quizzes/results/${id}`, {
        note: "",
        answers: answers.map((answer) => ({ id: answer.id, status, comment: "Well" })),
        ...overrides,
      });
    return { id, responsible, review, answers };
  }

  // The verdict "any" means that the answer is half correct. The reviewer's own status only counts without a pass grade.
  test.each([
    { passGrade: 0.75, verdict: "plus", sentStatus: "failed", expected: ["passed", 1] },
    { passGrade: 0.76, verdict: "any", sentStatus: "passed", expected: ["failed", 0.75] },
    { passGrade: null, verdict: "minus", sentStatus: "passed", expected: ["passed", null] },
  ])(
    "of a test with the pass grade $passGrade is $expected after the verdict $verdict",
    async ({ passGrade, verdict, sentStatus, expected }) => {
      // The choice answer counts 1 and the open one 1, 0.5 or 0. "plus" gives (1 + 1) / 2 = 1, and
      // "any" gives (1 + 0.5) / 2 = 0.75, just below 0.76. In the first two cases the sent status
      // contradicts the grade, which shows that the grade decides.
      const { id, responsible, review, answers } = await finishTest({ passGrade });
      const notifications = vorkan.store.find(notification, "userId = ? AND type = 'quizzes:common.notification.complete'", responsible.id);
      expect(notifications.map(({ data }) => JSON.parse(data).resultId)).toEqual([id]);
      // The grade and the reviewer in the request must have no effect: the first is calculated and
      // the second is the user who sends the review.
      await review(responsible, verdict, { status: sentStatus, grade: 0.123, reviewer_id: editor.id });
      const result = vorkan.store.get(quizResult, id)!;
      expect([result.status, result.grade, result.reviewerId]).toEqual([...expected, responsible.id]);
      // a user who changes only the comment does not become the reviewer
      await review(editor, verdict, { answers: [{ id: answers[1]!.id, status: verdict }] });
      // The second review repeats the verdict and leaves out the comment. That clears the comment
      // but keeps the first reviewer.
      expect(vorkan.store.get(quizAnswer, answers[1]!.id)).toMatchObject({ status: verdict, comment: null, reviewerId: responsible.id });
      // The choice answer keeps its comment, since the second review did not mention it. The
      // verdict sent for it was dropped, so it has no reviewer.
      expect(vorkan.store.get(quizAnswer, answers[0]!.id)).toMatchObject({ status: null, comment: "Well", reviewerId: null });
    },
  );

  it("can be reviewed only after the end, and only with its own answers", async () => {
    const [mine, theirs] = [await finishTest(), await finishTest()];
    const [, openAnswer] = mine.answers;
    // Naming an answer twice is an error here, unlike a repeated question in a test.
    const sameAnswerTwice = [openAnswer, openAnswer];
    for (const answers of [[{ id: theirs.answers[1]!.id, status: "plus" }], sameAnswerTwice])
      expect((await mine.review(editor, "plus", { answers })).status).toBe(422);
    const quizId = await makeTest(editor);
    await startAttempt(vorkan, (await assign(editor, quizId, [vorkan.person().id]))[0]!);
    const [started] = vorkan.store.find(quizResult, "quizId = ?", quizId);
    expect((await editor.patch(`/quizzes/results/${started!.id}`, { note: "Slow" })).status).toBe(422);
  });

  // Permissions for the results of users do not extend to one's own result, which needs the keys
  // with "self"; without them it is merely listed. Permission to review includes reading but not
  // listing, and permissions for candidates do nothing for the result of a user.
  test.each<[keys: string[], respondent: "a colleague" | "the user", expected: string]>([
    [[], "a colleague", "nothing"],
    [[], "the user", "list"],
    [["quizzes.results.users.read"], "a colleague", "list"],
    [
      ["quizzes.results.candidates.read", "quizzes.results.candidates.verify", "quizzes.results.candidates.delete"],
      "a colleague",
      "nothing",
    ],
    [["quizzes.information.users.results.read"], "a colleague", "read"],
    [["quizzes.results.users.verify"], "a colleague", "read review"],
    [["quizzes.results.users.verify", "quizzes.results.users.delete"], "the user", "list"],
    [["quizzes.results.users.self.verify"], "the user", "list read review"],
    [["quizzes.results.users.delete"], "a colleague", "delete"],
    [["quizzes.results.users.self.delete"], "the user", "list delete"],
  ])("with the permissions %j and a result of %s, a user can: %s", async (keys, respondent, expected) => {
    const person = vorkan.person(keys);
    // `undefined` selects the default of `finishTest`, a new person.
    const { id, review } = await finishTest({}, respondent === "the user" ? person : undefined);
    const isListed = (await person.get("/quizzes/results")).body.result.includes(id);
    const { status: readStatus } = await person.get(`/quizzes/results/${id}?relations=answers`);
    const { status: reviewStatus } = await review(person, "plus");
    // Opened before the deletion, so that it can receive the message about it. The deletion itself
    // comes last because the other requests need the result.
    const page = await editor.page("tests");
    const { status: deletionStatus } = await person.delete(`/quizzes/results/${id}`);
    const isBroadcast = (await page.received()).some(({ name }) => name === "quizzes:common.update");
    // Other pages are told about a deletion exactly when it took place, so a refused one must stay
    // silent.
    expect(isBroadcast).toBe(deletionStatus === 200);
    const results = { list: isListed, read: readStatus === 200, review: reviewStatus === 200, delete: deletionStatus === 200 };
    // Joins the allowed actions in the order of the properties above; the strings in the table
    // have to keep that order.
    const allowed = Object.entries(results).flatMap(([action, isAllowed]) => (isAllowed ? action : []));
    expect(allowed.join(" ") || "nothing").toBe(expected);
  });

  it("shows only the name of the candidate to reviewers and to users who can only list results", async () => {
    const responsible = vorkan.person();
    const quizId = await makeTest(editor, [openQuestion], { responsible: [{ responsibleUserId: responsible.id }] });
    // Has an e-mail address so that a response with more than the name would fail the exact
    // comparison below.
    const candidateId = vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron", email: "ada@post.test" });
    await completeTest(vorkan, (await assign(editor, quizId, [candidateId], "candidates"))[0]!, ["Hot"]);
    for (const person of [responsible, vorkan.person(["quizzes.results.candidates.read"])]) {
      const { data, result } = (await person.get(`/quizzes/results?relations=candidate&quizIds=${quizId}`)).body;
      expect(data.quizResult[result[0]].candidate).toBe(candidateId);
      expect(data.candidate[candidateId]).toEqual({ id: candidateId, firstName: "Ada", middleName: null, lastName: "Byron", avatar: null });
      // Being able to see the name in a result does not open the candidate's own page.
      expect((await person.get(`/candidates/common/${candidateId}`)).status).toBe(403);
    }
  });

  it("is found by the names of its test and its respondent", async () => {
    const respondent = vorkan.person([], { firstName: "Zenobia", lastName: "Wax" });
    const { id, responsible } = await finishTest({ name: "Yeast and salt" }, respondent);
    const search = async (by: SignedIn, text: string) => (await by.get(`/quizzes/results?search=${text}`)).body.result;
    // Every word has to match, but each may do so in a different place: "zenob" begins the
    // respondent's name and "yeast" the name of the test. "pepper" occurs in neither, so the
    // second search finds nothing.
    expect([await search(responsible, "zenob yeast"), await search(responsible, "zenob pepper")]).toEqual([[id], []]);
  });

  it("names the responsible people, who can limit the list to results that they are responsible for", async () => {
    const respondent = vorkan.person();
    const { id, responsible } = await finishTest({}, respondent);
    expect((await responsible.get(`/quizzes/results?responsible=true&respondent=user`)).body.result).toEqual([id]);
    // The respondent can list the result as their own, but is not responsible for it, so this
    // filter removes it.
    expect((await respondent.get(`/quizzes/results?responsible=true`)).body.result).toEqual([]);
    expect((await responsible.get(`/quizzes/results/${id}?relations=responsible`)).body.data.quizResult[id].responsible).toEqual([
      responsible.id,
    ]);
  });
});

it("links to a test can be listed, searched and deleted only by users who can assign it", async () => {
  const id = await makeTest(editor);
  // The names are not in alphabetical order, so an unsorted list would not pass for a sorted one.
  const people = ["Bob", "Cem", "Ada"].map((firstName) => vorkan.person([], { firstName, lastName: "Wirth" }).id);
  await assign(editor, id, people);
  // Each call creates another user, who can read tests and has just the given additional
  // permissions.
  const listLinks = async (query: string, ...keys: string[]) =>
    (await vorkan.person(["quizzes.tests.read", ...keys]).get(`/quizzes/${id}/links?${query}`)).body;
  expect((await listLinks("")).data).toBeUndefined();
  const { data, result, meta } = await listLinks("orderBy=name&orderDir=DESC&page=1&perPage=2", "quizzes.users.other.assign");
  // The page holds two links, while the total counts all three.
  expect([result.map((link: Id) => data.user[data.token[link].users[0]].firstName), meta.total]).toEqual([["Cem", "Bob"], 3]);
  // All three share the last name, so only the second word, the beginning of a first name, narrows
  // the search to one link.
  const linkIds = (await listLinks("search=wirth ad", "quizzes.users.other.assign")).result;
  expect(linkIds).toHaveLength(1);
  // Permission to assign tests to candidates does not cover links of users.
  expect((await vorkan.person(["quizzes.candidates.assign"]).delete(`/quizzes/links/${linkIds[0]}`)).status).toBe(403);
  await vorkan.person(["quizzes.users.other.assign"]).delete(`/quizzes/links/${linkIds[0]}`);
  expect((await listLinks("search=ada", "quizzes.users.other.assign")).result).toEqual([]);
});

it("links of candidates are visible only to users who can see the candidate", async () => {
  const { store } = vorkan;
  const id = await makeTest(editor);
  const [kyiv, lviv] = ["Kyiv", "Lviv"].map((name) => store.insert(location, { name }));
  const candidateId = store.insert(candidate, { firstName: "Ada", lastName: "Byron" });
  // The hiring ties the candidate to an office, which decides below who can see the link.
  store.insert(candidateHiring, { candidateId, vacancyId: store.insert(vacancy, { name: "Baker" }), locationId: kyiv! });
  await assign(editor, id, [candidateId], "candidates");
  const [link] = store.find(token, "candidateId = ?", candidateId);
  const keys = ["quizzes.tests.read", "quizzes.candidates.assign", "candidates.information.main.read"];
  // The office that cannot see the candidate has to come first, since the second round deletes the
  // link. Its recruiter gets a 404, as if the link did not exist, although the permissions are the
  // same.
  for (const [officeId, visibleLinks, deletionStatus] of [
    [lviv, [], 404],
    [kyiv, [link!.id], 200],
  ] as const) {
    const recruiter = vorkan.person(keys, { locationId: officeId! });
    expect((await recruiter.get(`/quizzes/${id}/links`)).body.result).toEqual(visibleLinks);
    expect((await recruiter.delete(`/quizzes/links/${link!.id}`)).status).toBe(deletionStatus);
  }
});
