// Helpers for tests of quizzes.
import type { Id } from "#common/api.ts";
import type { SignedIn, Testing } from "../../testing.ts";

const options = [
  { label: "Rye", correct: true },
  { label: "Sand", correct: false },
];
export const choice = { name: "Bread", text: "What is in it?", type: "variants", options };
export const severalRight = { ...choice, options: [...options, { label: "Water", correct: true }] };
export const openQuestion = { name: "Oven", text: "How hot is it?", type: "open" };

async function make(by: SignedIn, path: string, values: object): Promise<Id> {
  const made = await by.post(path, values);
  if (made.status !== 200) throw new Error(JSON.stringify(made.body));
  return made.body.result;
}

export const makeQuestion = (by: SignedIn, values: object = choice) => make(by, "/quizzes/questions", values);

/** Creates a test with new questions. Returns its id. */
export async function makeTest(by: SignedIn, asked: object[] = [choice], values: object = {}): Promise<Id> {
  const questions = [];
  for (const question of asked) questions.push({ quizQuestionId: await makeQuestion(by, question) });
  return make(by, "/quizzes", { name: "Baker", questions, ...values });
}

/** Assigns a test to people. Returns their links. */
export async function assign(by: SignedIn, quizId: Id, entityIds: Id[], entityType = "users"): Promise<string[]> {
  const given = await by.post("/quizzes/links", { quizId, respondents: [{ entityType, entityIds }] });
  if (given.status !== 200) throw new Error(JSON.stringify(given.body));
  return given.body.data.map(({ link }: { link: string }) => `/quizzes/external/${link.split("/").at(-1)}`);
}

export type Asked = {
  ordering: number;
  question: { id: Id; type: string; optionsType: string; options: { answerOptionId: Id; label: string }[] };
};

/** Begins a test by its link. Returns the questions and a function to answer them: "Rye Water" selects options by label. */
export async function startAttempt({ visitor }: Testing, address: string) {
  const { data, meta } = (await visitor.post(address)).body as { data: Asked[]; meta: { token: string } };
  const answer = (place: number, said: string, finish = false) => {
    const { id: questionId, type, options } = data[place]!.question;
    const chosen = said.split(" ").flatMap((label) => options.find((option) => option.label === label)?.answerOptionId ?? []);
    const body = type === "open" ? { text: said, options: [] } : { text: "", options: chosen };
    return visitor.patch(`/quizzes/external/${meta.token}`, { questionId, ...body, finish });
  };
  return { asked: data.map(({ question }) => question), signature: meta.token, answer };
}

/** Takes a test with these answers. Returns the result. */
export async function completeTest(vorkan: Testing, address: string, said: string[]) {
  const { answer } = await startAttempt(vorkan, address);
  let last = await answer(0, said[0]!, said.length === 1);
  for (const [place, words] of said.entries()) if (place > 0) last = await answer(place, words, place === said.length - 1);
  return last;
}
