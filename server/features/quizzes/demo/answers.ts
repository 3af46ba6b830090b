/*
 * Holds ready-made answers to demo questions, each with a verdict and sometimes a comment. A
 * question is looked up by its exact name, and a running index picks one of its answers, so the
 * same question and index give the same answer on every run.
 */
import type { AnswerVerdict } from "#common/records/quizResult.ts";

/** Written answer with its verdict: "plus" is correct, "any" partly correct, "minus" wrong and "zero" no answer. */
type DemoAnswer = { text: string; status: AnswerVerdict; comment?: string };

/**
 * Serves both as one of the listed answers and as the fallback for questions without an entry. It
 * is one shared object, so a caller that changed it would change it everywhere.
 */
const noAnswer: DemoAnswer = { text: "I do not know.", status: "zero" };
/**
 * The keys must match the question names letter for letter, including the Ukrainian ones. A
 * renamed question raises no error and just falls back to `noAnswer`. Keep each list non-empty,
 * since the index is taken modulo its length.
 */
const answers: Record<string, DemoAnswer[]> = {
  "Slow query": [
    {
      text: "First I look at the **plan** of the query and how many rows it reads:\n\n```sql\nEXPLAIN ANALYZE SELECT * FROM orders WHERE customer_id = 7;\n```\n\nThen at what has grown since last month, and whether anything holds a lock.",
      status: "plus",
      comment: "Measures before changing anything.",
    },
    { text: "I would add an index, and a cache in front of the page.", status: "any", comment: "Both may help, but why?" },
    { text: "Restart the database.", status: "minus" },
  ],
  "Design a booking service": [
    { text: "The database decides: a unique key over room and hour. The second insert fails, and its user is told so.", status: "plus" },
    {
      text: "Я б перевіряв перед записом, чи кімната вільна.",
      status: "any",
      comment: "Між перевіркою і записом може встигнути хтось інший.",
    },
    noAnswer,
  ],
  "Angry customer": [
    {
      text: "Hello,\n\nI am sorry: this should not have happened. I have asked a developer to bring your work back, and I write to you again **before 4 pm**, also if there is nothing new.",
      status: "plus",
    },
    { text: "Please calm down and send us a screenshot.", status: "minus", comment: "Never ask anybody to calm down." },
  ],
  "Лист українською": [
    { text: "Вітаю!\n\nЗа правилами кошти повертаємо протягом 30 днів. Можу запропонувати знижку на наступний рік.", status: "plus" },
    { text: "Добрий день, повернути вже не можна.", status: "any", comment: "Правильно, але сухо." },
  ],
  "Перша зустріч": [
    { text: "За чим ви зрозумієте через три місяці, що я впорався?", status: "plus" },
    { text: "Коли обід?", status: "any" },
  ],
  "Why do you want to work here?": [
    { text: "My former colleague works in your support team and tells of it every week.", status: "plus" },
    { text: "The office is near.", status: "any" },
  ],
  "Introduce your team": [
    {
      text: "We were five. We built the search of a large shop. Two of us wrote the service, two the pages. I tested all of it.",
      status: "plus",
    },
    { text: "It was good team.", status: "minus" },
  ],
};

export function demoAnswerTo(question: string, index: number): DemoAnswer {
  const variants = answers[question] ?? [noAnswer];
  // Wraps round, so the index may exceed the number of answers: for "Slow query" with three
  // answers, index 4 gives 4 % 3 = 1, the one about an index and a cache. The index must be a
  // whole number from 0 up.
  return variants[index % variants.length]!;
}
