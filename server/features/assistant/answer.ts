import type { LanguageCode } from "#common/api.ts";
import { fold } from "../../engine/data/fold.ts";
import { help, lost } from "./help.ts";
import { words, type Subject } from "./words.ts";

/** Words that follow each other, and what they speak of. An open one may have any ending. */
type Term = { subject: Subject; parts: { text: string; isOpen: boolean }[] };

/** By their first letter, since a question may be long. */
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
  /** What each telling part of the question may speak of. */
  parts: Set<Subject>[];
  /** Where each subject comes up first. Words that say nothing by themselves may still be what a task is about. */
  all: Map<Subject, number>;
  /** How many words nobody here knows. */
  unknown: number;
};

function hear(question: string, language: LanguageCode): Heard {
  const said = fold(question).match(/[\p{L}\d]+(['-][\p{L}\d]+)*/gu) ?? [];
  const heard: Heard = { parts: [], all: new Map(), unknown: 0 };
  for (let place = 0; place < said.length;) {
    const found = (terms[language].get(said[place]![0]!) ?? []).filter(({ parts }) =>
      parts.every(({ text, isOpen }, index) => (isOpen ? said[place + index]?.startsWith(text) : said[place + index] === text)),
    );
    // "time off" is neither time nor off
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

/** So many questions are named where none fits. */
const most = 5;

/** Answers only where a task is about all that was said. Anything else would be a guess. */
export function answerTo(question: string, language: LanguageCode): string {
  const { parts, all, unknown } = hear(question, language);
  const placeOf = ({ needed }: (typeof patterns)[number]) => needed.reduce((sum, one) => sum + (all.get(one) ?? 0), 0);
  const fitting = patterns
    .filter(({ needed, known }) => needed.every((one) => all.has(one)) && parts.every((part) => [...part].some((one) => known.has(one))))
    // of a step for a vacancy the step is asked about: it comes first
    .toSorted((one, other) => other.needed.length - one.needed.length || placeOf(one) - placeOf(other));
  if (fitting[0] && unknown < fitting[0].needed.length) return fitting[0].task[language][1];

  const shared = ({ known }: (typeof patterns)[number]) => parts.filter((part) => [...part].some((one) => known.has(one))).length;
  const near = patterns.filter((pattern) => shared(pattern) > 0).toSorted((one, other) => shared(other) - shared(one));
  const named = near.length > 0 ? near : patterns.filter((_, place) => place % 20 === 0);
  return [lost[language], ...[...new Set(named.map(({ task }) => task[language][0]))].slice(0, most)].join("\n");
}
