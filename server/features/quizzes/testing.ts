// Helpers for tests of quizzes.
import type { Id } from "#common/api.ts";
import type { SignedIn, Testing } from "../../testing.ts";

const options = [
  { label: "Rye", correct: true },
  { label: "Sand", correct: false },
];
export const choiceQuestion = { name: "Bread", text: "What is in it?", type: "variants", options };
export const multiChoiceQuestion = { ...choiceQuestion, options: [...options, { label: "Water", correct: true }] };
export const openQuestion = { name: "Oven", text: "How hot is it?", type: "open" };

async function create(by: SignedIn, path: string, values: object): Promise<Id> {
  const response = await by.post(path, values);
  if (response.status !== 200) throw new Error(JSON.stringify(response.body));
  return response.body.result;
}

export const makeQuestion = (by: SignedIn, values: object = choiceQuestion) => create(by, "/quizzes/questions", values);

/** Creates a test with new questions. Returns its id. */
export async function makeTest(by: SignedIn, questionValues: object[] = [choiceQuestion], values: object = {}): Promise<Id> {
  const questions = [];
  for (const question of questionValues) questions.push({ quizQuestionId: await makeQuestion(by, question) });
  return create(by, "/quizzes", { name: "Baker", questions, ...values });
}

/** Assigns a test to people. Returns their links. */
export async function assign(by: SignedIn, quizId: Id, entityIds: Id[], entityType = "users"): Promise<string[]> {
  const response = await by.post("/quizzes/links", { quizId, respondents: [{ entityType, entityIds }] });
  if (response.status !== 200) throw new Error(JSON.stringify(response.body));
  return response.body.data.map(({ link }: { link: string }) => `/quizzes/external/${link.split("/").at(-1)}`);
}

export type AttemptQuestion = {
  ordering: number;
  question: { id: Id; type: string; optionsType: string; options: { answerOptionId: Id; label: string }[] };
};

/**
 * Begins a test by its link. Returns the questions, the `signature` in the URL to which answers are sent, and a function to answer:
 * "Rye Water" selects options by label.
 */
export async function startAttempt({ visitor }: Testing, url: string) {
  const { data, meta } = (await visitor.post(url)).body as { data: AttemptQuestion[]; meta: { token: string } };
  const answer = (index: number, text: string, finish = false) => {
    const { id: questionId, type, options } = data[index]!.question;
    const selectedIds = text.split(" ").flatMap((label) => options.find((option) => option.label === label)?.answerOptionId ?? []);
    const body = type === "open" ? { text, options: [] } : { text: "", options: selectedIds };
    return visitor.patch(`/quizzes/external/${meta.token}`, { questionId, ...body, finish });
  };
  return { questions: data.map(({ question }) => question), signature: meta.token, answer };
}

/** Takes a test with these answers. Returns the response to the last one. */
export async function completeTest(vorkan: Testing, url: string, answers: string[]) {
  const { answer } = await startAttempt(vorkan, url);
  const last = answers.length - 1;
  for (const [index, text] of answers.slice(0, last).entries()) await answer(index, text);
  const finish = true;
  return answer(last, answers[last]!, finish);
}
