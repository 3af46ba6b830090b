import type { LanguageCode } from "#common/api.ts";
import { fold } from "../../engine/data/fold.ts";
import { help, lost } from "./help.ts";
import { words, type Subject } from "./words.ts";

/** Sequence of words with its subject. `isOpen` allows any ending. */
type Term = { subject: Subject; parts: { text: string; isOpen: boolean }[] };

/** Returns the terms by their first letter, for fast lookup. */
function readTerms(language: LanguageCode): Map<string, Term[]> {
  const read = (Object.keys(words) as Subject[]).flatMap((subject) =>
    words[subject][language].split(" ").map((term) => ({
      subject,
      parts: term.split("_").map((part) => ({ text: fold(part.replace(/-$/, "")), isOpen: part.endsWith("-") })),
    })),
  );
  return Map.groupBy(read, ({ parts }) => parts[0]!.text[0]!);
}
const terms = { en: readTerms("en"), ua: readTerms("ua"), ru: readTerms("ru") };

type Heard = {
  /** Possible subjects of each meaningful part of the question. */
  parts: Set<Subject>[];
  /** Position of each subject. Includes generic words, which some tasks require. */
  all: Map<Subject, number>;
  /** Number of unknown words. */
  unknown: number;
};

function hear(question: string, language: LanguageCode): Heard {
  const said = fold(question).match(/[\p{L}\d]+(['-][\p{L}\d]+)*/gu) ?? [];
  const heard: Heard = { parts: [], all: new Map(), unknown: 0 };
  for (let place = 0; place < said.length;) {
    const found = (terms[language].get(said[place]![0]!) ?? []).filter(({ parts }) =>
      parts.every(({ text, isOpen }, index) => (isOpen ? said[place + index]?.startsWith(text) : said[place + index] === text)),
    );
    // Prefers longer terms: "time off" is not "time".
    const length = Math.max(1, ...found.map(({ parts }) => parts.length));
    const subjects = new Set(found.filter(({ parts }) => parts.length === length).map(({ subject }) => subject));
    for (const subject of subjects) if (!heard.all.has(subject)) heard.all.set(subject, place);
    place += length;
    if (subjects.size === 0) heard.unknown += 1;
    else if (!subjects.has("any")) heard.parts.push(subjects);
  }
  return heard;
}

const patterns = help.flatMap((task) =>
  task.asks.map((ask) => {
    const named = ask.split(" ");
    const needed = named.filter((one) => !one.startsWith("?")) as Subject[];
    return { task, needed, known: new Set(named.map((one) => one.replace("?", "") as Subject)) };
  }),
);

/** Maximum number of suggested questions. */
const most = 5;

/** Returns the answer of a task that covers all subjects of the question, or undefined. */
export function answerTo(question: string, language: LanguageCode): string {
  const { parts, all, unknown } = hear(question, language);
  const placeOf = ({ needed }: (typeof patterns)[number]) => needed.reduce((sum, one) => sum + (all.get(one) ?? 0), 0);
  const fitting = patterns
    .filter(({ needed, known }) => needed.every((one) => all.has(one)) && parts.every((part) => [...part].some((one) => known.has(one))))
    // Prefers the task that requires more subjects.
    .toSorted((one, other) => other.needed.length - one.needed.length || placeOf(one) - placeOf(other));
  if (fitting[0] && unknown < fitting[0].needed.length) return fitting[0].task[language][1];

  const shared = ({ known }: (typeof patterns)[number]) => parts.filter((part) => [...part].some((one) => known.has(one))).length;
  const near = patterns.filter((pattern) => shared(pattern) > 0).toSorted((one, other) => shared(other) - shared(one));
  const named = near.length > 0 ? near : patterns.filter((_, place) => place % 20 === 0);
  return [lost[language], ...[...new Set(named.map(({ task }) => task[language][0]))].slice(0, most)].join("\n");
}
