import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { notification } from "#common/records/notification.ts";
import { surveyResult, surveysAnswer } from "#common/records/surveyResult.ts";
import { token } from "#common/records/token.ts";
import { Patience } from "../engine/patience.ts";
import { faultsOf, startTesting, type Testing } from "../testing.ts";
import { addressOf, answer, assign, makeForm, openQuestion, rating } from "./surveys/testing.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

const options = [{ text: "Yes" }, { text: "No" }];
const grid = { columns: [{ label: "Clear" }, { label: "Unclear" }], rows: [{ label: "Tasks" }, { label: "Goals" }] };

test("a form is handed out, answered once by its link, and rated by whoever is responsible", async () => {
  const [hr, employee, boss] = [vorkan.person(["all"]), vorkan.person(), vorkan.person()];
  const fields = [
    { fieldType: "survey", question: "How was it?", isRequired: true },
    openQuestion,
    { fieldType: "check-group", question: "Who helped?", options },
    { fieldType: "radio-grid", question: "What is clear?", grid },
  ];
  const [link] = await assign(hr, await makeForm(hr, { responsible: boss.id, fields }), [employee.id]);
  const form = (await vorkan.visitor.get(addressOf(link!))).body.data;
  const [rated, written, group, cells] = form.fields;
  const [column, row] = ["column", "row"].map((type) => cells.gridOptions.find((option: { type: string }) => option.type === type).id);
  const answers = [
    { fieldId: rated.id, rating: 0.75 },
    { fieldId: written.id, text: " The names\nof people " },
    { fieldId: group.id, options: [group.options[1].id] },
    { fieldId: cells.id, gridOptions: [{ columnId: column, rowId: row, selected: true }] },
  ];
  expect((await vorkan.visitor.post(addressOf(link!), { answers })).status).toBe(200);
  expect(
    [await vorkan.visitor.get(addressOf(link!)), await vorkan.visitor.post(addressOf(link!), { answers })].map(({ status }) => status),
  ).toEqual([404, 404]);

  const [result] = vorkan.store.find(surveyResult, "userId = ?", employee.id);
  const path = `/surveys/results/${result!.id}?relations=answers,surveys,scale`;
  const { data } = (await boss.get(path)).body;
  const given = data.surveyResult[result!.id].answers.map((id: string) => data.surveysAnswer[id]);
  expect(data.surveyResult[result!.id]).toMatchObject({ reviewStatus: "inReview", assignedById: hr.id });
  expect(given).toMatchObject([{ rating: 0.75 }, { text: "The names\nof people", verify: true, rating: null }, {}, {}]);
  expect(given[2].fieldOptions.map((id: string) => data.surveysFieldOption[id])).toMatchObject([
    { text: "Yes", selected: false },
    { text: "No", selected: true },
  ]);
  const [cell] = given[3].gridOptionAnswers.map((id: string) => data.surveysAnswerGridOptionAnswer[id]);
  expect([cell.rowId, cell.columnId].map((id) => data.surveysAnswerGridOption[id].label)).toEqual(["Tasks", "Clear"]);

  const rate = (value: unknown) => boss.patch(path, { answers: [{ id: given[1].id, rating: value }] });
  expect([await rate(0.3), await rate(null)].map(faultsOf)).toEqual([
    { status: 422, name: "validation", fields: ["answers"] },
    { status: 422, name: "validation", fields: ["answers"] },
  ]);
  const outdated = { "if-match": "2020-01-01T00:00:00.000Z" };
  expect((await boss.patch(path, { answers: [{ id: given[1].id, rating: 1 }] }, outdated)).status).toBe(412);
  expect((await rate(0.5)).body.data.surveyResult[result!.id]).toMatchObject({ reviewStatus: "completed", reviewerId: boss.id });
});

const refused: [string, object, string[]][] = [
  ["a survey without a scale", { scale: null }, ["scale"]],
  ["a scale that cannot be", { scale: { type: "mood", payload: { checked: [1] } } }, ["scale"]],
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
  ["answers to rate and nobody who does", { fields: [openQuestion] }, ["responsible"]],
];
test.each(refused)("a form is refused for %s", async (_, values, fields) => {
  const made = await vorkan
    .person(["all"])
    .post("/surveys/common", { name: "Form", type: "survey", scale: rating, fields: [openQuestion], ...values });
  expect(faultsOf(made)).toMatchObject({ status: 422, fields: expect.arrayContaining(fields) });
});

test("an edit changes neither what a form is for nor how it is rated, and questions stay the same ones", async () => {
  const hr = vorkan.person(["all"]);
  const path = `/surveys/common/${await makeForm(hr)}`;
  const whole = async () => (await hr.get(`${path}?relations=fields`)).body.data;
  const before = await whole();
  const [{ id }] = Object.values<{ id: string }>(before.surveysField) as [{ id: string }];
  const fields = [
    { fieldType: "text", question: "Anything else?" },
    { id, fieldType: "text", question: "How was it, on the whole?" },
  ];
  const sent = { name: "Second month", type: "data", scale: { type: "choice", payload: { variants: "no-yes" } }, fields };
  expect((await hr.patch(path, sent)).status).toBe(200);
  const after = await whole();
  expect(Object.values(after.survey)).toMatchObject([{ name: "Second month", type: "survey" }]);
  expect(after.surveyScale).toEqual(before.surveyScale);
  expect(after.surveysField[id]).toMatchObject({ question: "How was it, on the whole?", fieldType: "survey", ordering: 1 });
});

test("a hundred long answers are taken at once", async () => {
  const hr = vorkan.person(["all"]);
  const fields = Array.from({ length: 100 }, () => ({ fieldType: "text", question: "What else?" }));
  const [link] = await assign(hr, await makeForm(hr, { type: "data", fields }), [hr.id]);
  expect((await answer(vorkan, link!, { text: { text: "Так. ".repeat(500) } })).status).toBe(200);
});

test("an answer counts although the form was changed meanwhile, as long as what was chosen is there", async () => {
  const hr = vorkan.person(["all"]);
  const id = await makeForm(hr, {
    type: "data",
    fields: [
      { fieldType: "radio-group", question: "Lunch?", options },
      { fieldType: "text", question: "Why?" },
    ],
  });
  const links = await assign(hr, id, [hr.id, vorkan.person().id]);
  const [choice] = (await vorkan.visitor.get(addressOf(links[0]!))).body.data.fields;
  const choose = (link: string, place: number) =>
    vorkan.visitor.post(addressOf(link), {
      answers: [
        { fieldId: choice.id, options: [choice.options[place].id] },
        { fieldId: "gone", text: "So" },
      ],
    });
  const fields = [{ id: choice.id, fieldType: "radio-group", question: "Lunch today?", options: [{ text: "Maybe" }, { text: "Yes" }] }];
  expect((await hr.patch(`/surveys/common/${id}`, { fields })).status).toBe(200);
  expect([await choose(links[0]!, 1), await choose(links[0]!, 0)].map(({ status }) => status)).toEqual([422, 200]);
  expect(vorkan.store.find(surveysAnswer, "surveyResultId IN (SELECT id FROM surveyResult WHERE surveyId = ?)", id)).toMatchObject([
    { question: "Lunch today?" },
  ]);
});

const wrongAnswers: [string, object, object][] = [
  ["a rating that no position is worth", { fieldType: "survey", question: "?" }, { rating: 0.3 }],
  ["a rating in words", { fieldType: "survey", question: "?" }, { rating: "1" }],
  ["blanks where a text is required", { fieldType: "text", question: "?", isRequired: true }, { text: "  " }],
  ["nothing chosen where that is required", { fieldType: "check-group", question: "?", isRequired: true, options }, { options: [] }],
  ["a row of a required grid left out", { fieldType: "check-grid", question: "?", isRequired: true, grid }, { gridOptions: [] }],
  ["a text of a size that nobody writes", { fieldType: "text", question: "?" }, { text: "a".repeat(10_001) }],
];
test.each(wrongAnswers)("an answer is refused for %s, and the link still opens the form", async (_, question, said) => {
  const hr = vorkan.person(["all"]);
  const [link] = await assign(hr, await makeForm(hr, { fields: [question] }), [hr.id]);
  const sent = await answer(vorkan, link!, { [(question as { fieldType: string }).fieldType]: said });
  expect(faultsOf(sent)).toEqual({ status: 422, name: "validation", fields: ["answers"] });
  expect((await vorkan.visitor.get(addressOf(link!))).status).toBe(200);
});

test("the link for everybody stays after an answer, and only those who hand forms out learn of it", async () => {
  const [hr, reader] = [vorkan.person(["all"]), vorkan.person(["surveys.forms.read"])];
  const surveyId = await makeForm(hr, { type: "data", fields: [{ fieldType: "text", question: "What do you like?" }] });
  const links = "/surveys/common/links";
  const made = (await hr.post(links, { surveyId, reusableLink: true })).body;
  const again = (await hr.post(links, { surveyId, reusableLink: true })).body;
  expect(again.result).toBe(made.result);

  const known = async (person: typeof hr) => (await person.get(`/surveys/common/${surveyId}`)).body.data.survey[surveyId].reusable;
  const { link } = made.data.token[made.result];
  expect([await known(hr), await known(reader)]).toEqual([expect.objectContaining({ id: made.result, link }), undefined]);

  const answers = async (address: string) => (await vorkan.visitor.post(addressOf(address), { answers: [] })).status;
  expect([await answers(link), await answers(link)]).toEqual([200, 200]);
  // a request that is repeated after a lost response adds no result
  const sendAgain = () => vorkan.visitor.post(addressOf(link), { answers: [] }, { "idempotency-key": "lost" });
  expect([(await sendAgain()).status, (await sendAgain()).status]).toEqual([200, 200]);
  expect(vorkan.store.find(surveyResult, "surveyId = ?", surveyId)).toHaveLength(3);
  await hr.patch(`${links}/${made.result}`);
  const renewed = (await known(hr)).link;
  expect([await answers(link), await answers(renewed)]).toEqual([404, 200]);

  const [own] = await assign(hr, surveyId, [hr.id]);
  const turn = vi.spyOn(Patience.prototype, "turn").mockResolvedValue(false);
  // many answers by the public link must not block people with personal links
  expect([await answers(renewed), await answers(own!)]).toEqual([429, 200]);
  turn.mockRestore();
  const [other] = await assign(hr, surveyId, [hr.id]);
  await hr.patch(`/surveys/common/${surveyId}`, { status: "disable" });
  expect([await answers(renewed), await answers(other!)]).toEqual([404, 200]);
});

test("whose link is renewed is told the new one", async () => {
  const [hr, cook] = [vorkan.person(["all"]), vorkan.person()];
  const [link] = await assign(hr, await makeForm(hr, { type: "data", fields: [{ fieldType: "text", question: "What do you like?" }] }), [
    cook.id,
  ]);
  const [held] = vorkan.store.find(token, "userId = ?", cook.id);
  await hr.patch(`/surveys/common/links/${held!.id}`);
  const told = vorkan.store.find(notification, "userId = ?", cook.id).map(({ data }) => JSON.parse(data).link as string);
  expect(told).toHaveLength(2);
  const opens = async (address: string) => (await vorkan.visitor.get(addressOf(address))).status;
  expect([await opens(link!), await opens(told.find((one) => one !== link)!)]).toEqual([404, 200]);
});
