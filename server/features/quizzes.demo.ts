/*
 * Creates the demo tests from a table that refers to questions, people and vacancies by name.
 * `fillTests` first obtains the questions and users from their own fills, replaces the names by
 * ids and writes each test as a change to the record. Vacancies take the opposite direction: they
 * are left out of the record, and `testsFor` finds the ids of the tests that name a given vacancy.
 */
import { quiz } from "#common/records/quiz.ts";
import type { Id } from "#common/api.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillQuestions } from "./questions.demo.ts";
import { fillUsers } from "./users.demo.ts";

/**
 * Apart from `responsible` and `vacancies`, the properties are passed on to the record under the
 * same names, so a new one has to be a property of `quiz`.
 */
type DemoTest = {
  questions: string[];
  passGrade?: number;
  /** Time limit in minutes; 0 for none. */
  time?: number;
  backtrack?: boolean;
  status?: "block";
  description?: string;
  responsible?: string[];
  vacancies?: string[];
};

/**
 * The keys become the names of the tests, and the participations of the demo results use them too,
 * so rename them in both places. The order determines the dates.
 */
const tests: Record<string, DemoTest> = {
  "Security, every year": {
    questions: ["Phishing", "Screen lock", "Where passwords live"],
    passGrade: 0.8,
    time: 15,
    backtrack: true,
    description: "Three questions that **everybody** answers once a year. Who has read the articles about security needs five minutes.",
  },
  "Backend, before the interview": {
    questions: ["Index of a foreign key", "Event loop", "Idempotent requests", "Slow query", "Design a booking service"],
    passGrade: 0.6,
    time: 60,
    description: "Answer in English or Ukrainian, as you like. Nobody expects you to know everything.",
    responsible: ["emma.lindqvist", "recruiter"],
    vacancies: ["Backend engineer", "Backend engineer, payments"],
  },
  "Frontend, короткий тест": {
    questions: ["Box model", "Центрування блока", "Keys of a list", "Effect that runs too often"],
    passGrade: 0.7,
    time: 20,
    backtrack: true,
    vacancies: ["Frontend-розробник", "Junior frontend engineer"],
  },
  "First week": {
    questions: ["Sick day", "Перша зустріч", "Why do you want to work here?"],
    time: 0,
    backtrack: true,
    responsible: ["hr", "admin"],
  },
  "Customer letters": {
    questions: ["Angry customer", "Лист українською", "Кома чи ні", "Polite request"],
    time: 45,
    responsible: ["hr"],
    vacancies: ["Customer support specialist"],
  },
  "English, the old test": { questions: ["Since or for", "Polite request", "Introduce your team"], status: "block", responsible: ["hr"] },
};

/** Returns the ids of the tests by name. */
export function fillTests(demo: Demo): Record<string, Id> {
  const { store } = demo;
  const [questions, staff] = [demo.resultOf(fillQuestions), demo.resultOf(fillUsers)];
  // `vacancies` is taken out under a throwaway name so that it does not reach the record with the
  // rest.
  const entries = Object.entries(tests).map(([name, { responsible = [], vacancies: _, ...test }], index) => {
    // Handles without a user are dropped, so a test may end up with fewer responsible people than
    // the table lists.
    const change = readChange(store, quiz, {
      ...test,
      name,
      questions: test.questions.map((question) => ({ questionId: questions[question] })),
      responsible: responsible.flatMap((handle) => (staff.has(handle) ? { userId: staff.get(handle)!.id } : [])),
    });
    const id = writeChange(store, quiz, change);
    // Dates are set after writing. The test at index 2 was created 100 + 74 = 174 days ago and
    // changed 4 + 26 = 30 days ago; the change stays later than the creation for every index.
    store.update(quiz, id, { createdAt: demo.ago(100 + index * 37), updatedAt: demo.ago(4 + index * 13) });
    return [name, id];
  });
  return Object.fromEntries(entries);
}

/** Returns the ids of the tests for applicants to a vacancy. */
export const testsFor = (demo: Demo, vacancy: string): Id[] =>
  Object.entries(tests).flatMap(([name, { vacancies }]) => (vacancies?.includes(vacancy) ? demo.resultOf(fillTests)[name]! : []));
