/*
 * Tests the assistant through its HTTP route, with one server shared by all tests, and checks its
 * help texts against the code they depend on. Questions in the table pass if the answer contains
 * the given phrase; a missing phrase stands for the `noAnswer` text of that language. Further
 * tests compare the help with the vocabulary and with the labels of the client, so a renamed label
 * or a forgotten subject fails here.
 */
import { afterAll, beforeAll, expect, it } from "vitest";
import type { LanguageCode } from "#common/api.ts";
import { errorsOf, startTesting, type Testing } from "../testing.ts";
import { help, noAnswer } from "./assistant/help.ts";
import { vocabulary } from "./assistant/vocabulary.ts";

let vorkan: Testing;
beforeAll(async () => void (vorkan = await startTesting()));
afterAll(() => vorkan.close());

/**
 * The client calls Ukrainian "uk" while the help texts use "ua", so requests need the key and
 * lookups in `help` or `noAnswer` need the value.
 */
const codeByLocale = { en: "en", uk: "ua", ru: "ru" } as const;
type Locale = keyof typeof codeByLocale;

/**
 * Both parameters are `unknown` so that tests can send values that the route has to refuse or
 * ignore.
 */
const ask = (query: unknown, locale: unknown = "en") => vorkan.person().post("/assistant/ask", { query, language: locale });
const answerText = async (query: string, locale?: Locale) => (await ask(query, locale)).body.data.results[0].text as string;

/** Typical questions, each with a phrase that only the correct answer contains. Questions without one have no answer. */
it.each<[Locale, string, string?]>([
  ["en", "How do I delete an employee?", "“Employees”, then the person's menu, and press “Delete”"],
  ["en", "someone resigned, how do I close their account", "“Dismiss”. You name the last day"],
  ["en", "where can I see who is on vacation today", "“Employees: absent today”"],
  ["en", "i want to approve a leave request", "“Approve”"],
  ["en", "how to send a test to a candidate", "“Assign test”"],
  ["en", "give a laptop to a new colleague", "“Assign employee”"],
  ["en", "how do I change the company's time zone", "“Settings”, “Main”"],
  ["en", "How do I change my time zone?", "in your profile, under"],
  ["en", "Can I move a meeting to another day?", "get no notification"],
  ["en", "how do I archive a vacancy", "or “Archive”"],
  ["en", "how do i connect my gmail", "“Add Google Account”"],
  ["en", "How much does Vorkan cost?"],
  ["en", "i forgot my password!!", "“Forgot password”"],
  ["en", "how can I hire a candidate as employee", "“Create employee”"],
  ["en", "somebody deleted a file, can I restore it", "“Trash”"],
  ["en", "can I take a vacation in May", "“Time off request”"],
  ["en", "where are my tests", "“Start”"],
  ["uk", "де мої опитування", "«Почати»"],
  ["uk", "як пройти тест", "«Почати»"],
  ["uk", "як видалити працівника", "меню людини й натисніть «Видалити»"],
  ["uk", "хочу піти у відпустку з понеділка", "«Заявка на відсутність» на верхній панелі"],
  ["uk", "де змінити назву компанії", "«Основні»"],
  ["uk", "як відмовити кандидату", "«Відхилити» на етапі"],
  ["uk", "як створити опитування", "«Додати запитання»"],
  ["uk", "не приходять сповіщення", "виставте перемикачі"],
  ["uk", "як додати людину в групу", "«Додати учасника»"],
  ["uk", "як призначити онбординг новачку", "«Призначити процес»"],
  ["uk", "скільки коштує підписка"],
  ["uk", "як зробити оцінку 360", "«Оцінювання»"],
  ["uk", "як запросити нового колегу", "«Запросити співробітника»"],
  ["uk", "де подивитись видалені файли", "«Кошик»"],
  ["uk", "скільки відпустки в мене лишилося", "«Доступні дні відсутності»"],
  ["ru", "как удалить сотрудника", "меню человека и нажмите «Удалить»"],
  ["ru", "сотрудник увольняется, что делать", "«Уволить». Укажите последний день"],
  ["ru", "как отправить письмо кандидату", "«Создать чат»"],
  ["ru", "где посмотреть результаты теста", "«Тесты», «Результаты»"],
  ["ru", "как добавить праздники", "«Календари праздников»"],
  ["ru", "как написать новость для всех", "«Лента новостей»"],
  ["ru", "кто может видеть зарплату", "«Справочники», «Роли»"],
  ["ru", "как выгрузить список в эксель"],
  ["ru", "как передать компанию другому владельцу", "«Настройки», «Владелец»"],
  ["ru", "как сделать повторяющуюся встречу", "«Повторение»"],
  ["ru", "хочу опубликовать вакансию", "«Опубликовать вакансию»"],
  ["ru", "как поменять язык на украинский", "браузер"],
  ["ru", "я заболел, что делать", "«Заявка на отсутствие» на верхней панели"],
])("answers in %s: %s", async (language, question, expected = noAnswer[codeByLocale[language]]) =>
  expect(await answerText(question, language)).toContain(expected),
);

it("has a vocabulary for every subject of the help", () => {
  // Optional subjects need words too, so the question marks are removed first: "add form
  // ?question" yields "add", "form" and "question".
  const subjects = new Set(help.flatMap(({ patterns }) => patterns.flatMap((pattern) => pattern.replaceAll("?", "").split(" "))));
  // Comparing the missing subjects with an empty list makes a failure name them.
  expect([...subjects].filter((subject) => !(subject in vocabulary))).toEqual([]);
});

// Guards against patterns that overlap: a new task can win a question that belongs to another one,
// and then this fails for the older task.
it("answers each question of the help with its own answer", async () => {
  for (const [locale, code] of Object.entries(codeByLocale) as [Locale, LanguageCode][])
    for (const task of help) {
      const [question, answer] = task[code];
      // The question is on both sides only to show in a failure which task got the wrong answer.
      expect([question, await answerText(question, locale)]).toEqual([question, answer]);
    }
});

it("suggests similar questions if it has no answer", async () => {
  expect(await answerText("what is the weather like on Mars")).toContain(noAnswer.en);
  // The suggestion is the question of a task, not its answer, because the reply lists what can be
  // asked.
  expect(await answerText("print the results of a test")).toContain("Where are the results of tests?");
});

it("rejects empty and overlong questions", async () => {
  // Covers a blank question, a missing one and one that is a single character over the limit of
  // 1000.
  for (const query of [" ", undefined, "a".repeat(1001)]) expect(errorsOf(await ask(query)).fields).toEqual(["query"]);
});

it("ignores an invalid locale", async () => {
  // As a key of a plain object, "__proto__" would find an inherited value instead of nothing. The
  // array also checks a value that is not a string.
  expect((await ask("leave", ["__proto__"])).status).toBe(200);
});

it.each(Object.entries(codeByLocale))("quotes in %s only labels that exist in the client", (locale, code) => {
  // Vite resolves these patterns from the project root. With `eager` and `import`, the values are
  // the default exports themselves rather than functions that load modules.
  const files = import.meta.glob(["/core/texts/*/index.ts", "/{app,editor,features,kit}/**/texts/{en,uk,ru}.ts"], {
    eager: true,
    import: "default",
  });
  // Texts can be nested to any depth, so this collects the leaves of the tree.
  const textsIn = (tree: unknown): unknown[] => (typeof tree === "object" && tree ? Object.values(tree).flatMap(textsIn) : [tree]);
  // The fragment fits both layouts: "/texts/en" occurs in "/core/texts/en/index.ts" and in a path
  // that ends with "/texts/en.ts".
  const languageFiles = Object.entries(files).filter(([path]) => path.includes(`/texts/${locale}`));
  const clientTexts = new Set(languageFiles.flatMap(([, tree]) => textsIn(tree)));
  // The lazy `.*?` ends each label at the nearest closing quote, so “Settings”, “Main” gives two
  // labels instead of one long match.
  const quotedLabels = help.flatMap(({ [code]: [, answer] }) => [...answer.matchAll(/[“«](.*?)[”»]/g)].map(([, label]) => label));
  // Without this, a pattern that finds no labels would let the next check pass with nothing to
  // compare.
  expect(quotedLabels.length).toBeGreaterThan(help.length);
  expect([...new Set(quotedLabels)].filter((label) => !clientTexts.has(label))).toEqual([]);
});
