import { text } from "#common/record.ts";
import { readValue, textOf } from "#common/values.ts";
import type { LanguageCode } from "#common/api.ts";
import { signedIn, type Call } from "../engine/call.ts";
import { fold } from "../engine/data/fold.ts";
import type { Feature } from "../engine/feature.ts";
import { invalid } from "../engine/refusal.ts";
import { help, lost } from "./assistant/help.ts";

/** Words of every question, which tell nothing of what is asked. */
const empty = new Set(
  fold(
    "what where who how the can for and does with from like хто де як що таке мої моя свій про кто где как что такое мои моя свой",
  ).split(" "),
);

/** What stands at the beginning of a word: endings change with the sentence. */
const stem = (word: string) => word.slice(0, word.length > 5 ? 5 : 4);
function stemsOf(words: string) {
  const telling = fold(words)
    .match(/[\p{L}\d]{3,}/gu)
    ?.filter((word) => !empty.has(word));
  return new Set(telling?.map(stem));
}

type Known = { question: string; answer: string; asked: Set<string>; stems: Set<string> };

function learn(language: LanguageCode) {
  const entries: Known[] = help[language].map(([question, words, answer]) => ({
    question,
    answer,
    asked: stemsOf(question),
    stems: stemsOf(`${question} ${words}`),
  }));
  /** A word says the more, the fewer answers it belongs to. */
  const weightOf = (word: string) => Math.log(entries.length / entries.filter(({ stems }) => stems.has(word)).length);
  return { entries, weights: new Map(entries.flatMap(({ stems }) => [...stems].map((word) => [word, weightOf(word)]))) };
}
const knowledge = { en: learn("en"), ua: learn("ua"), ru: learn("ru") };

/** Less than one telling word is a guess. */
const least = 2;

function answerTo(query: string, language: LanguageCode): string {
  const { entries, weights } = knowledge[language];
  const asked = [...stemsOf(query)];
  // the words of the question itself say a little more
  const share = (word: string, { asked: own, stems }: Known) => (own.has(word) ? 1.2 : stems.has(word) ? 1 : 0);
  const score = (entry: Known) => asked.reduce((sum, word) => sum + share(word, entry) * (weights.get(word) ?? 0), 0);
  const best = entries.map((entry) => ({ entry, points: score(entry) })).toSorted((one, other) => other.points - one.points)[0]!;
  if (best.points >= least) return best.entry.answer;
  return [lost[language], ...entries.filter((_, place) => place % 6 === 0).map(({ question }) => question)].join("\n");
}

/** The client names languages as dates are written in them. */
const languages = new Map<string, LanguageCode>([
  ["en", "en"],
  ["uk", "ua"],
  ["ru", "ru"],
]);

function answer({ body, language }: Call) {
  const query = readValue(text({ required: true, max: 1000 }), body.query);
  if (query.fault) throw invalid({ query: [query.fault] });
  return { data: { results: [{ text: answerTo(query.value as string, languages.get(textOf(body.language)) ?? language) }] } };
}

/** Answers questions about the client from a short text of help, by their words. */
export const assistant: Feature = { routes: [signedIn("POST", "/assistant/ask", answer)] };
