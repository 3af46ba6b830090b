import { afterAll, beforeAll, expect, it } from "vitest";
import { faultsOf, startTesting, type Testing } from "../testing.ts";
import { help } from "./assistant/help.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

const ask = (query: unknown, language: unknown = "en") => vorkan.person().post("/assistant/ask", { query, language });
const told = async (query: string, language?: string) => (await ask(query, language)).body.data.results[0].text as string;

it.each([
  ["en", "i forgot my password!!", "Forgot password"],
  ["en", "how can I hire a candidate as employee", "Create employee"],
  ["en", "somebody deleted a file, can I restore it", "Trash"],
  ["uk", "як запросити нового колегу", "посиланням"],
  ["uk", "де подивитись видалені файли", "Кошик"],
  ["ru", "хочу опубликовать вакансию", "публикацию"],
  ["ru", "как поменять язык на украинский", "браузер"],
  ["en", "can I take a vacation in May", "Time off request"],
  ["uk", "скільки відпустки в мене лишилося", "Доступні відпустки"],
  ["ru", "я заболел, что делать", "Заявка на отсутствие"],
])("answers in %s: %s", async (language, question, expected) => expect(await told(question, language)).toContain(expected));

it("knows its own questions, says when it knows nothing, and takes no empty or endless question", async () => {
  for (const [language, entries] of Object.entries({ en: help.en, uk: help.ua, ru: help.ru }))
    for (const [question, , answer] of entries) expect(await told(question, language)).toBe(answer);
  expect(await told("what is the weather like on Mars")).toContain("I do not know that yet");
  expect((await ask("leave", ["__proto__"])).status).toBe(200);
  for (const query of [" ", undefined, "a".repeat(1001)]) expect(faultsOf(await ask(query)).fields).toEqual(["query"]);
});
