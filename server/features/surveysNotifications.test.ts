/*
 * Answers forms through their links and checks who learns of it and what they learn: events on
 * open pages, the stored notification, the chat message and the stored result. The first test
 * takes the same steps for a named and an anonymous form; the second changes a form between its
 * assignment and the answers. Both verify that an anonymous respondent is not identified.
 */
import { afterAll, beforeAll, expect, test } from "vitest";
import { notification } from "#common/records/notification.ts";
import { candidate } from "#common/records/candidate.ts";
import { surveyResult } from "#common/records/surveyResult.ts";
import { setSetting } from "../engine/settings.ts";
import { startTesting, type Testing } from "../testing.ts";
import { answerForm, assign, makeForm, openQuestion } from "./surveys/testing.ts";

let vorkan: Testing;
// `void` drops the value of the assignment, because vitest gives a meaning to what this hook
// returns: a function would be run as cleanup.
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

test.each([false, true])(
  "the responsible employee is notified of an answer, with its author unless it is anonymous (%s)",
  async (isAnonymous) => {
    const { store, service } = vorkan;
    setSetting(store, "surveys.discord.notifications.finishedSurvey", "true");
    setSetting(store, "surveys.discord.webhook.url", "https://chat.test/1");
    const [hr, boss, employee, outsider] = [
      vorkan.person(["all"]),
      vorkan.person(),
      vorkan.person([], { firstName: "Ada" }),
      vorkan.person(),
    ];
    const form = await makeForm(hr, { fields: [openQuestion], responsible: boss.id, isAnonymous });
    const [link] = await assign(hr, form, [employee.id]);
    // The pages are opened between the assignment and the answer, so that the events read below
    // belong to the answer. Opened later, they could miss them.
    const pages = await Promise.all([hr, boss, employee, outsider].map((person) => person.page(person.id)));
    await answerForm(vorkan, link!);

    const [ofHr, ofBoss, ofEmployee, ofOutsider] = await Promise.all(pages.map((page) => page.received()));
    const [result] = store.find(surveyResult, "surveyId = ?", form);
    const change = {
      name: "surveys:result.update",
      payload: { data: { id: result!.id, userIds: isAnonymous ? [boss.id] : [employee.id, boss.id] } },
    };
    expect(ofHr).toEqual(expect.arrayContaining([change, { name: "surveys:common.update", payload: { data: { id: form } } }]));
    expect(ofBoss).toEqual(expect.arrayContaining([change, expect.objectContaining({ name: "surveys:common.notification.responsible" })]));
    expect(ofEmployee!.some(({ name }) => name === change.name)).toBe(!isAnonymous);
    // the employee's own profile no longer lists the form
    expect(ofEmployee).toContainEqual({ name: "users:common.update", payload: { data: { id: employee.id } } });
    expect(ofOutsider!.some(({ name }) => name.startsWith("surveys:"))).toBe(false);

    const data = JSON.parse(store.find(notification, "userId = ? AND type = 'surveys:common.notification.responsible'", boss.id)[0]!.data);
    expect(data).toEqual({
      surveyName: "First month",
      resultId: result!.id,
      ...(!isAnonymous && { userName: expect.stringMatching(/^Ada /) }),
    });
    // Both cases share one outbox, so the last message is the one for this answer.
    const chatMessage = service.outbox.sent.at(-1) as { text: string };
    expect(chatMessage.text).toMatch(isAnonymous ? /^The form “First month”/ : /^Ada .+ “First month”/);
    // The employee's own events are left out, because the update of their profile contains their
    // id in either case.
    const allData = JSON.stringify([ofHr, ofBoss, result, chatMessage]);
    expect(allData.includes(employee.id)).toBe(!isAnonymous);
  },
);

test("an anonymous answer stays anonymous when the form is changed", async () => {
  const [hr, employee] = [vorkan.person(["all"]), vorkan.person()];
  const form = await makeForm(hr, { isAnonymous: true });
  const links = [
    ...(await assign(hr, form, [employee.id])),
    ...(await assign(hr, form, [vorkan.store.insert(candidate, { firstName: "Ada", lastName: "Byron" })], "candidates")),
  ];
  // Has to come after the links are issued and before they are used: the anonymity promised at
  // assignment must hold although the form no longer has it.
  expect((await hr.patch(`/surveys/common/${form}`, { isAnonymous: false })).status).toBe(200);
  // Answers are sent one after another, because the results are compared by `_row`: the employee's
  // first, then the candidate's.
  for (const link of links) await answerForm(vorkan, link);
  const anonymous = { userId: null, candidateId: null, assignedById: null, assignedAt: null };
  // `byCandidate` is stored, because reports count answers of candidates separately, but users do not see it
  expect(vorkan.store.find(surveyResult, "surveyId = ? ORDER BY _row", form)).toMatchObject([
    { ...anonymous, byCandidate: false },
    { ...anonymous, byCandidate: true },
  ]);
  const { data } = (await hr.get(`/surveys/results?surveysIds=${form}`)).body;
  expect(Object.values<{ byCandidate: unknown }>(data.surveyResult).map((one) => one.byCandidate)).toEqual([null, null]);
});
