import type { LanguageCode } from "#common/api.ts";
import { fold } from "../../engine/data/fold.ts";
import { help, noAnswer } from "./help.ts";
import { vocabulary, type Subject } from "./vocabulary.ts";

/** Phrase with its subject. `isPrefix` allows any ending of a word. */
type Term = { subject: Subject; words: { text: string; isPrefix: boolean }[] };

/** Reads the terms of the vocabulary, such as "set_up" or "chang-", and groups them by their first letter for fast lookup. */
function readTerms(language: LanguageCode): Map<string, Term[]> {
  const read = (Object.keys(vocabulary) as Subject[]).flatMap((subject) =>
    vocabulary[subject][language].split(" ").map((term) => ({
      subject,
      words: term.split("_").map((word) => ({ text: fold(word.replace(/-$/, "")), isPrefix: word.endsWith("-") })),
    })),
  );
  return Map.groupBy(read, ({ words }) => words[0]!.text[0]!);
}
const terms = { en: readTerms("en"), ua: readTerms("ua"), ru: readTerms("ru") };

type ParsedQuestion = {
  /** Possible subjects of each meaningful part of the question. */
  parts: Set<Subject>[];
  /** Position of each subject. Includes generic words (`any`), which some tasks require. */
  positions: Map<Subject, number>;
  /** Number of unknown words. */
  unknown: number;
};

function parseQuestion(question: string, language: LanguageCode): ParsedQuestion {
  // Matches words such as "career", "don't" and "part-time".
  const questionWords = fold(question).match(/[\p{L}\d]+(['-][\p{L}\d]+)*/gu) ?? [];
  const parsed: ParsedQuestion = { parts: [], positions: new Map(), unknown: 0 };
  for (let position = 0; position < questionWords.length;) {
    const found = (terms[language].get(questionWords[position]![0]!) ?? []).filter(({ words }) =>
      words.every(({ text, isPrefix }, index) => {
        const questionWord = questionWords[position + index];
        return isPrefix ? questionWord?.startsWith(text) : questionWord === text;
      }),
    );
    // Only the longest terms count: "time off" is not "time".
    const length = Math.max(1, ...found.map(({ words }) => words.length));
    const subjects = new Set(found.filter(({ words }) => words.length === length).map(({ subject }) => subject));
    for (const subject of subjects) if (!parsed.positions.has(subject)) parsed.positions.set(subject, position);
    position += length;
    if (subjects.size === 0) parsed.unknown += 1;
    else if (!subjects.has("any")) parsed.parts.push(subjects);
  }
  return parsed;
}

const patterns = help.flatMap((task) =>
  task.patterns.map((pattern) => {
    const subjects = pattern.split(" ");
    const required = subjects.filter((one) => !one.startsWith("?")) as Subject[];
    return { task, required, allowed: new Set(subjects.map((one) => one.replace("?", "") as Subject)) };
  }),
);

type Pattern = (typeof patterns)[number];

/** Patterns from different areas, suggested if no pattern resembles the question. */
const mixedPatterns = patterns.filter((_, index) => index % 20 === 0);

/** Maximum number of suggested questions. */
const maxSuggestions = 5;

/** Returns the answer of the task that covers all subjects of the question, otherwise similar questions. */
export function answerTo(question: string, language: LanguageCode): string {
  const { parts, positions, unknown } = parseQuestion(question, language);
  const countAllowedParts = ({ allowed }: Pattern) =>
    parts.filter((subjects) => [...subjects].some((subject) => allowed.has(subject))).length;
  const sumOfPositions = ({ required }: Pattern) => required.reduce((sum, subject) => sum + (positions.get(subject) ?? 0), 0);

  const [best] = patterns
    .filter((pattern) => pattern.required.every((subject) => positions.has(subject)) && countAllowedParts(pattern) === parts.length)
    // Prefers the task that requires more subjects, then the one whose subjects come earlier in the question.
    .toSorted((one, other) => other.required.length - one.required.length || sumOfPositions(one) - sumOfPositions(other));
  // With many unknown words, the question is probably about something else.
  if (best && unknown < best.required.length) return best.task[language][1];

  const similar = patterns
    .filter((pattern) => countAllowedParts(pattern) > 0)
    .toSorted((one, other) => countAllowedParts(other) - countAllowedParts(one));
  const suggestions = (similar.length > 0 ? similar : mixedPatterns).map(({ task }) => task[language][0]);
  return [noAnswer[language], ...[...new Set(suggestions)].slice(0, maxSuggestions)].join("\n");
}
