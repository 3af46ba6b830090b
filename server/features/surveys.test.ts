/*
 * Follows forms through the API from creation to rating: `makeForm` creates one, `assign` returns
 * the personal links, and visitors who are not signed in answer by link. One server is shared by
 * all tests, so each test makes its own people and forms and queries the store by their ids. The
 * main themes are when a link stops working, which forms and answers are rejected, and what an
 * edit of a form leaves as it was.
 */
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from "vitest";
import type { Id } from "#common/api.ts";
import { notification } from "#common/records/notification.ts";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import { token } from "#common/records/token.ts";
import { RateLimiter } from "../engine/rateLimiter.ts";
import { errorsOf, startTesting, type SignedIn, type Testing } from "../testing.ts";
import { answerUrl, answerForm, assign, makeForm, openQuestion, rating } from "./surveys/testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

const options = [{ text: "Yes" }, { text: "No" }];
/**
 * The first column and the first row are the ones that the first test selects, so it expects
 * "Clear" and "Tasks".
 */
const grid = { columns: [{ label: "Clear" }, { label: "Unclear" }], rows: [{ label: "Tasks" }, { label: "Goals" }] };

test("a form is assigned, answered once by its link, and rated by the responsible employee", async () => {
  const [hr, employee, boss] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
  const fields = [
    { fieldType: "survey", question: "How was it?", isRequired: true },
    openQuestion,
    { fieldType: "check-group", question: "Who helped?", options },
    { fieldType: "radio-grid", question: "What is clear?", grid },
  ];
  // The form names a responsible employee because its open question has to be rated by someone.
  const [link] = await assign(hr, await makeForm(hr, { responsible: boss.id, fields }), [employee.id]);
  const form = (await vorkan.visitor.get(answerUrl(link!))).body.data;
  const [ratingField, textField, optionsField, gridField] = form.fields;
  // Columns and rows share one list and differ by `type`. `find` returns the first of each.
  const [column, row] = ["column", "row"].map((type) => gridField.gridOptions.find((option: { type: string }) => option.type === type).id);
  // The text has spaces at both ends and a line break inside: the spaces are expected to go, the
  // break to stay.
  const answers = [
    { fieldId: ratingField.id, rating: 0.75 },
    { fieldId: textField.id, text: " The names\nof people " },
    { fieldId: optionsField.id, options: [optionsField.options[1].id] },
    { fieldId: gridField.id, gridOptions: [{ columnId: column, rowId: row, selected: true }] },
  ];
  expect((await vorkan.visitor.post(answerUrl(link!), { answers })).status).toBe(200);
  // The first answer uses up the link, so it neither opens the form nor takes a second answer.
  expect((await vorkan.visitor.get(answerUrl(link!))).status).toBe(404);
  expect((await vorkan.visitor.post(answerUrl(link!), { answers })).status).toBe(404);

  const [result] = vorkan.store.find(surveyResult, "userId = ?", employee.id);
  const path = `/surveys/results/${result!.id}?relations=answers,surveys,scale`;
  const { data } = (await boss.get(path)).body;
  const savedAnswers = data.surveyResult[result!.id].answers.map((id: string) => data.surveysAnswer[id]);
  expect(data.surveyResult[result!.id]).toMatchObject({ reviewStatus: "inReview", assignedById: hr.id });
  // Only the open text waits for a rating, with `verify` set and `rating` still null. The empty
  // objects stand for answers checked below, and keep the expected number at four.
  expect(savedAnswers).toMatchObject([{ rating: 0.75 }, { text: "The names\nof people", verify: true, rating: null }, {}, {}]);
  // An answer keeps all options of its question, also those not selected, each with its own flag.
  expect(savedAnswers[2].fieldOptions.map((id: string) => data.surveysFieldOption[id])).toMatchObject([
    { text: "Yes", selected: false },
    { text: "No", selected: true },
  ]);
  const [cell] = savedAnswers[3].gridOptionAnswers.map((id: string) => data.surveysAnswerGridOptionAnswer[id]);
  expect([cell.rowId, cell.columnId].map((id) => data.surveysAnswerGridOption[id].label)).toEqual(["Tasks", "Clear"]);

  // Only the second answer, the open text, is rated here.
  const rate = (value: unknown) => boss.patch(path, { answers: [{ id: savedAnswers[1].id, rating: value }] });
  const betweenTwoPositions = 0.3;
  // Neither a value off the scale nor null completes the review, and the result remains open for
  // the ratings below.
  for (const value of [betweenTwoPositions, null])
    expect(errorsOf(await rate(value))).toEqual({ status: 422, name: "validation", fields: ["answers"] });
  // An `if-match` older than the result means that the reviewer saw an outdated state. The request
  // fails with 412, although its rating of 1 is not the reason.
  const outdated = { "if-match": "2020-01-01T00:00:00.000Z" };
  expect((await boss.patch(path, { answers: [{ id: savedAnswers[1].id, rating: 1 }] }, outdated)).status).toBe(412);
  // This was the only answer to rate, so its rating completes the review, and whoever sent it
  // becomes the reviewer.
  expect((await rate(0.5)).body.data.surveyResult[result!.id]).toMatchObject({ reviewStatus: "completed", reviewerId: boss.id });
});

/**
 * Each case has a title, the values that replace those of the base form in the test below, and the
 * fields that the error must name.
 */
const invalidForms: [string, object, string[]][] = [
  ["a survey without a scale", { scale: null }, ["scale"]],
  ["an invalid scale", { scale: { type: "mood", payload: { checked: [1] } } }, ["scale"]],
  ["no questions", { fields: [] }, ["fields"]],
  ["a list without options", { fields: [{ fieldType: "radio-group", question: "Who?" }] }, ["fields"]],
  ["a grid without rows", { fields: [{ fieldType: "check-grid", question: "What?", grid: { ...grid, rows: [] } }] }, ["fields"]],
  ["an evaluation's question in a survey", { fields: [{ fieldType: "evaluation", question: "How?" }] }, ["fields"]],
  ["an evaluation's question without a skill", { type: "evaluation", fields: [{ fieldType: "text", question: "How?" }] }, ["fields"]],
  [
    "an application that lacks blocks",
    { type: "application", applicationBlocks: [{ originalName: "files", type: "files" }] },
    ["applicationBlocks"],
  ],
  ["answers to rate without a responsible employee", { fields: [openQuestion] }, ["responsible"]],
];
test.each(invalidForms)("a form is rejected for %s", async (_, values, fields) => {
  // The base form has an open question but no responsible employee, which is an error in itself,
  // as the last case shows. Other cases may therefore report "responsible" too, so the check only
  // asks that the expected fields are among those named.
  const response = await vorkan
    .person(["all"])
    .post("/surveys/common", { name: "Form", type: "survey", scale: rating, fields: [openQuestion], ...values });
  expect(errorsOf(response)).toMatchObject({ status: 422, fields: expect.arrayContaining(fields) });
});

test("an edit keeps the type and scale of a form, and the types of its questions", async () => {
  const hr = vorkan.person(["all"]);
  const path = `/surveys/common/${await makeForm(hr)}`;
  const getForm = async () => (await hr.get(`${path}?relations=fields`)).body.data;
  const before = await getForm();
  // Takes the first question of the form, whose id is sent back with the edit so that it counts as
  // the same question.
  const [{ id }] = Object.values<{ id: string }>(before.surveysField) as [{ id: string }];
  // The new question has no id and comes first, which moves the existing one to the second place.
  // That is `ordering` 1, counted from 0.
  const fields = [
    { fieldType: "text", question: "Anything else?" },
    { id, fieldType: "text", question: "How was it, on the whole?" },
  ];
  // The edit also sends another type, another scale and another type of question. The request
  // succeeds with 200, and these values are ignored instead of rejected.
  const sent = { name: "Second month", type: "data", scale: { type: "choice", payload: { variants: "no-yes" } }, fields };
  expect((await hr.patch(path, sent)).status).toBe(200);
  const after = await getForm();
  expect(Object.values(after.survey)).toMatchObject([{ name: "Second month", type: "survey" }]);
  expect(after.surveyScale).toEqual(before.surveyScale);
  expect(after.surveysField[id]).toMatchObject({ question: "How was it, on the whole?", fieldType: "survey", ordering: 1 });
});

test("a hundred long answers are accepted at once", async () => {
  const hr = vorkan.person(["all"]);
  const fields = Array.from({ length: 100 }, () => ({ fieldType: "text", question: "What else?" }));
  const [link] = await assign(hr, await makeForm(hr, { type: "data", fields }), [hr.id]);
  // One entry serves all hundred questions, as they have the same type. Each text has 5 × 500 =
  // 2,500 characters, so the request holds 250,000, and about 400,000 bytes because Cyrillic
  // letters take two bytes each in UTF-8.
  const answersByFieldType = { text: { text: "Так. ".repeat(500) } };
  expect((await answerForm(vorkan, link!, answersByFieldType)).status).toBe(200);
});

test("an answer is accepted after a change of the form if the selected option still exists", async () => {
  const hr = vorkan.person(["all"]);
  const id = await makeForm(hr, {
    type: "data",
    fields: [
      { fieldType: "radio-group", question: "Lunch?", options },
      { fieldType: "text", question: "Why?" },
    ],
  });
  const links = await assign(hr, id, [hr.id, vorkan.person().id]);
  // The form is read before the edit, so `choice` holds the old ids, like a page that was opened
  // earlier.
  const [choice] = (await vorkan.visitor.get(answerUrl(links[0]!))).body.data.fields;
  /** Also answers a question that no longer exists, which must not matter. */
  const selectOption = (link: string, optionIndex: number) =>
    vorkan.visitor.post(answerUrl(link), {
      answers: [
        { fieldId: choice.id, options: [choice.options[optionIndex].id] },
        { fieldId: "gone", text: "So" },
      ],
    });
  // The options are sent without ids. "Yes" moves to the second place, "No" disappears and "Maybe"
  // is new. The second question is left out, which deletes it.
  const fields = [{ id: choice.id, fieldType: "radio-group", question: "Lunch today?", options: [{ text: "Maybe" }, { text: "Yes" }] }];
  expect((await hr.patch(`/surveys/common/${id}`, { fields })).status).toBe(200);
  // The old index 1 is "No", which is gone, so the answer is rejected. The old index 0 is "Yes",
  // whose id is still valid after the edit. The order matters: the accepted answer would use up
  // the link.
  expect([await selectOption(links[0]!, 1), await selectOption(links[0]!, 0)].map(({ status }) => status)).toEqual([422, 200]);
  // One answer in all: the rejected request stored nothing, and the answer to the unknown question
  // was skipped. The stored question has its new wording.
  expect(vorkan.store.find(surveysAnswer, "surveyResultId IN (SELECT id FROM surveyResult WHERE surveyId = ?)", id)).toMatchObject([
    { question: "Lunch today?" },
  ]);
});

/**
 * Each case has a title, the only question of the form, and the values sent as its answer.
 */
const wrongAnswers: [string, object, object][] = [
  ["a rating between two positions", { fieldType: "survey", question: "?" }, { rating: 0.3 }],
  ["a rating as text", { fieldType: "survey", question: "?" }, { rating: "1" }],
  ["only spaces in a required text", { fieldType: "text", question: "?", isRequired: true }, { text: "  " }],
  ["no selection for a required question", { fieldType: "check-group", question: "?", isRequired: true, options }, { options: [] }],
  ["a missing row of a required grid", { fieldType: "check-grid", question: "?", isRequired: true, grid }, { gridOptions: [] }],
  ["a text that is too long", { fieldType: "text", question: "?" }, { text: "a".repeat(10_001) }],
];
test.each(wrongAnswers)("an answer is rejected for %s, and the link still opens the form", async (_, question, values) => {
  const hr = vorkan.person(["all"]);
  const [link] = await assign(hr, await makeForm(hr, { fields: [question] }), [hr.id]);
  // `answerForm` takes the values by type of question, so the type of the only question is the
  // key.
  const sent = await answerForm(vorkan, link!, { [(question as { fieldType: string }).fieldType]: values });
  expect(errorsOf(sent)).toEqual({ status: 422, name: "validation", fields: ["answers"] });
  // A rejected answer does not use up the link, so people can correct it and send it again.
  expect((await vorkan.visitor.get(answerUrl(link!))).status).toBe(200);
});

describe("a public link", () => {
  const path = "/surveys/common/links";
  let hr: SignedIn;
  let surveyId: Id;
  let linkId: Id;
  let link: string;
  // A new form for each test keeps the counts of links and results independent of the other tests.
  beforeEach(async () => {
    hr = vorkan.person(["all"]);
    surveyId = await makeForm(hr, { type: "data", fields: [{ fieldType: "text", question: "What do you like?" }] });
    const { data, result } = (await hr.post(path, { surveyId, reusableLink: true })).body;
    linkId = result;
    link = data.token[linkId].token;
  });
  // The response has no `token` key if there are no links to show, hence the empty object. This
  // way a missing permission shows as an empty list.
  const linksFor = async (person: SignedIn, relation = "tokens") =>
    Object.values<{ id: Id; token: string }>((await person.get(`/surveys/common/${surveyId}?relations=${relation}`)).body.data.token ?? {});
  // An empty list of answers is enough, since the question is not required.
  const submit = async (url: string) => (await vorkan.visitor.post(answerUrl(url), { answers: [] })).status;

  test("is created once per form, and visible only to users who can assign forms", async () => {
    // A second request returns the id of the existing link instead of creating another.
    expect((await hr.post(path, { surveyId, reusableLink: true })).body.result).toBe(linkId);
    expect(await linksFor(hr)).toMatchObject([{ id: linkId, token: link }]);
    expect(await linksFor(vorkan.person(["surveys.forms.read"]))).toEqual([]);
  });

  test("can be requested without the personal links, and alone appears in lists", async () => {
    // Another form without links, so that the list below has more than one form in it.
    await makeForm(hr);
    await assign(hr, surveyId, [hr.id]);
    expect(await linksFor(hr)).toHaveLength(2);
    expect(await linksFor(hr, "tokens.reusable")).toMatchObject([{ id: linkId }]);
    // The same relation gives both links for a single form, but only the public one in a list.
    const { data } = (await hr.get("/surveys/common?relations=tokens")).body;
    expect(data.survey[surveyId].tokens).toEqual([linkId]);
  });

  test("accepts several answers, but each only once", async () => {
    // Without an idempotency key, equal requests count as separate answers. The two sent with one
    // key below add a single result, so there are three in all.
    expect([await submit(link), await submit(link)]).toEqual([200, 200]);
    // a request that is repeated after a lost response adds no result
    const sendAgain = () => vorkan.visitor.post(answerUrl(link), { answers: [] }, { "idempotency-key": "lost" });
    expect([(await sendAgain()).status, (await sendAgain()).status]).toEqual([200, 200]);
    expect(vorkan.store.find(surveyResult, "surveyId = ?", surveyId)).toHaveLength(3);
  });

  test("stops working when it is renewed", async () => {
    // Renewing takes no body. The old token stops working at once, and the new one is read from
    // the form.
    await hr.patch(`${path}/${linkId}`);
    const [renewed] = await linksFor(hr);
    expect([await submit(link), await submit(renewed!.token)]).toEqual([404, 200]);
  });

  test("does not block people with personal links if it gets too many answers", async () => {
    const [personalLink] = await assign(hr, surveyId, [hr.id]);
    // Makes each limiter refuse, as if too many answers had come. The public link then gets 429,
    // while the personal one is still accepted.
    const waitForSlot = vi.spyOn(RateLimiter.prototype, "waitForSlot").mockResolvedValue(false);
    expect([await submit(link), await submit(personalLink!)]).toEqual([429, 200]);
    // The spy sits on the prototype, which all limiters share, so it would make later tests fail
    // if it stayed.
    waitForSlot.mockRestore();
  });

  test("stops working when the form is blocked", async () => {
    await hr.patch(`/surveys/common/${surveyId}`, { status: "disable" });
    expect(await submit(link)).toBe(404);
  });
});

// The employee is new, so the only token and both notifications found by `userId` come from this
// test.
test("the recipient of a renewed link is notified of the new one", async () => {
  const [hr, cook] = [vorkan.person(["all"]), vorkan.person()];
  const [link] = await assign(hr, await makeForm(hr, { type: "data", fields: [{ fieldType: "text", question: "What do you like?" }] }), [
    cook.id,
  ]);
  const [storedLink] = vorkan.store.find(token, "userId = ?", cook.id);
  await hr.patch(`/surveys/common/links/${storedLink!.id}`);
  // The data of a notification is stored as JSON text. One notification comes from the assignment
  // and one from the renewal, each with its own link.
  const notifiedLinks = vorkan.store.find(notification, "userId = ?", cook.id).map(({ data }) => JSON.parse(data).link as string);
  expect(notifiedLinks).toHaveLength(2);
  const openStatus = async (url: string) => (await vorkan.visitor.get(answerUrl(url))).status;
  // The new link is the one that differs from the assigned link. The old one no longer opens the
  // form.
  expect([await openStatus(link!), await openStatus(notifiedLinks.find((one) => one !== link)!)]).toEqual([404, 200]);
});
