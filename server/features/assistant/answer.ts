import type { LanguageCode } from "#common/api.ts";
import { fold } from "../../engine/data/fold.ts";
import { help, noAnswer } from "./help.ts";
import { vocabulary, type Subject } from "./vocabulary.ts";

/** Phrase with its subject. `isOpen` allows any ending of a word. */
type Term = { subject: Subject; words: { text: string; isOpen: boolean }[] };

/** Returns the terms by their first letter, for fast lookup. */
function readTerms(language: LanguageCode): Map<string, Term[]> {
  const read = (Object.keys(vocabulary) as Subject[]).flatMap((subject) =>
    vocabulary[subject][language].split(" ").map((term) => ({
      subject,
      words: term.split("_").map((part) => ({ text: fold(part.replace(/-$/, "")), isOpen: part.endsWith("-") })),
    })),
  );
  return Map.groupBy(read, ({ words }) => words[0]!.text[0]!);
}
const terms = { en: readTerms("en"), ua: readTerms("ua"), ru: readTerms("ru") };

type ParsedQuestion = {
  /** Possible subjects of each meaningful part of the question. */
  parts: Set<Subject>[];
  /** Position of each subject. Includes generic words, which some tasks require. */
  positions: Map<Subject, number>;
  /** Number of unknown words. */
  unknown: number;
};

function parseQuestion(question: string, language: LanguageCode): ParsedQuestion {
  const questionWords = fold(question).match(/[\p{L}\d]+(['-][\p{L}\d]+)*/gu) ?? [];
  const parsed: ParsedQuestion = { parts: [], positions: new Map(), unknown: 0 };
  for (let position = 0; position < questionWords.length;) {
    const found = (terms[language].get(questionWords[position]![0]!) ?? []).filter(({ words }) =>
      words.every(({ text, isOpen }, index) =>
        isOpen ? questionWords[position + index]?.startsWith(text) : questionWords[position + index] === text,
      ),
    );
    // Prefers longer terms: "time off" is not "time".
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

/** Maximum number of suggested questions. */
const maxSuggestions = 5;

/** Returns the answer of the task that covers all subjects of the question, otherwise similar questions. */
export function answerTo(question: string, language: LanguageCode): string {
  const { parts, positions, unknown } = parseQuestion(question, language);
  const positionOf = ({ required }: (typeof patterns)[number]) => required.reduce((sum, one) => sum + (positions.get(one) ?? 0), 0);
  const matching = patterns
    .filter(
      ({ required, allowed }) =>
        required.every((one) => positions.has(one)) && parts.every((part) => [...part].some((one) => allowed.has(one))),
    )
    // Prefers the task that requires more subjects.
    .toSorted((one, other) => other.required.length - one.required.length || positionOf(one) - positionOf(other));
  if (matching[0] && unknown < matching[0].required.length) return matching[0].task[language][1];

  const countShared = ({ allowed }: (typeof patterns)[number]) => parts.filter((part) => [...part].some((one) => allowed.has(one))).length;
  const similar = patterns.filter((pattern) => countShared(pattern) > 0).toSorted((one, other) => countShared(other) - countShared(one));
  const suggested = similar.length > 0 ? similar : patterns.filter((_, index) => index % 20 === 0);
  return [noAnswer[language], ...[...new Set(suggested.map(({ task }) => task[language][0]))].slice(0, maxSuggestions)].join("\n");
}
