// Helpers for tests of surveys.
import type { Id } from "#common/api.ts";
import type { ApiResponse, Client, SignedIn } from "../../testing.ts";

export const rating = { type: "rating", payload: { min: 1, max: 5 } };
const question = { fieldType: "survey", question: "How was it?", isRequired: true };
/** A question whose answers a reviewer has to rate. */
export const openQuestion = { fieldType: "text", question: "What was hard?", verify: true };

/** Creates a form. Returns its id. */
export async function makeForm(by: SignedIn, values: object = {}): Promise<Id> {
  const response = await by.post("/surveys/common", { name: "First month", type: "survey", scale: rating, fields: [question], ...values });
  if (response.status !== 200) throw new Error(JSON.stringify(response.body));
  return response.body.result;
}

/** Assigns a form to people. Returns their links. */
export async function assign(by: SignedIn, surveyId: Id, entityIds: Id[], entityType = "users"): Promise<string[]> {
  const response = await by.post("/surveys/common/links", { surveyId, respondents: [{ entityType, entityIds }] });
  if (response.status !== 200) throw new Error(JSON.stringify(response.body));
  return response.body.data.map(({ link }: { link: string }) => link);
}

/** Returns the path to which the answers of a link are sent. */
export const answerUrl = (link: string) => `/surveys/external/${link.split("/").at(-1)}`;

/** Fills in a form with an answer for each type of question. */
export async function answerForm(
  { visitor }: { visitor: Client },
  link: string,
  answersByType: Record<string, object> = { survey: { rating: 1 }, text: { text: "Names" } },
) {
  const { fields } = (await visitor.get(answerUrl(link))).body.data as { fields: { id: Id; fieldType: string }[] };
  return visitor.post(answerUrl(link), { answers: fields.map(({ id, fieldType }) => ({ fieldId: id, ...answersByType[fieldType] })) });
}

/** Creates an evaluation with two respondents, the second optional, and starts it for a person. */
export async function evaluate(by: SignedIn, values: object = {}, { evaluatee = by.id, users = [by.id] } = {}): Promise<ApiResponse> {
  const skills = await by.post("/skills", { name: `Skill ${Math.random()}`, ranges: [{ range: "Good" }] });
  const fields = [{ fieldType: "evaluation", question: "How does {{evaluatee}} plan?", skill: skills.body.result, isRequired: true }];
  const surveyId = await makeForm(by, { type: "evaluation", scale: null, fields });
  const respondents = [
    { name: "Lead", required: true, surveyId },
    { name: "Colleague", surveyId },
  ];
  const response = await by.post("/surveys/evaluations", { name: "Half a year", scale: rating, respondents, ...values });
  if (response.status !== 200) throw new Error(JSON.stringify(response.body));
  return by.post(`/surveys/evaluations/${response.body.result}`, {
    evaluable: { entityId: evaluatee, entityType: "evaluatee" },
    respondents: users.map((userId, ordering) => ({ surveyId, userId, ordering })),
  });
}
