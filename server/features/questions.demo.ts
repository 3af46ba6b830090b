/*
 * Fills the demo company's store with question collections and the questions in them.
 * `fillQuestions` first creates the tree of collections and takes the level tags from the result
 * of `fillTags`, since a question refers to both by id. It then writes the questions in the order
 * of their list and sets their times from the position in it. Titles, names and level numbers link
 * the constants to each other, so renaming or reordering one side requires a look at the other.
 */
import { quizQuestion, quizQuestionCollection } from "#common/records/quizQuestion.ts";
import type { Id } from "#common/api.ts";
import type { Demo } from "../demo/demo.ts";
import { readChange, writeChange } from "../engine/data/change.ts";
import { fillTags } from "./tags.demo.ts";

/**
 * Null marks a collection without children. The order of the properties becomes the order of the
 * siblings, so titles should not look like whole numbers: JavaScript puts such keys first,
 * wherever they are written.
 */
type CollectionTree = { [title: string]: CollectionTree | null };

/** Collections of the demo company's questions. */
const collectionTree: CollectionTree = {
  Engineering: { Backend: { Databases: null, "Node.js": null }, Frontend: { CSS: null, React: null }, Quality: null },
  "Customer care": { "Письмове спілкування": null },
  Languages: { English: null, Polish: null },
  "Working here": { "First week": null, Security: null },
  Sales: null,
};
/**
 * Looked up by title while the collections are created. A title that is not in the tree is ignored
 * without an error, and a collection without an entry here gets null.
 */
const collectionNotes: Record<string, string> = {
  Databases: "Ask two of these at most: the rest belongs into the *technical interview*.",
  Security: "Everybody answers these once a **year**.",
};

/**
 * A short form of a question, which `fillQuestions` expands. Whether `options` is present decides
 * the type of the question, so there is no separate property for it.
 */
type DemoQuestion = {
  /**
   * Has to be unique, because the ids are returned by name and a second question would hide the
   * first one's id.
   */
  name: string;
  /**
   * Titles from `collectionTree` at any depth, without their parents. A title that is missing
   * there would give undefined instead of an id. Several are possible, and an empty list leaves
   * the question outside all collections.
   */
  collections: string[];
  /**
   * Written as Markdown, and may span several lines, as the fenced code in "Event loop" does.
   */
  text: string;
  /** Correct options begin with "+". Open questions have none. */
  options?: string[];
  /**
   * Hints for judging an answer. In the list below, only open questions have them.
   */
  note?: string;
  /** Index of its level among the tags of questions. */
  level?: 0 | 1 | 2;
};

/**
 * The position counts: each question further down gets earlier times than the one before it.
 * Appending keeps the times of the others, while inserting in the middle shifts all that follow.
 */
const demoQuestions: DemoQuestion[] = [
  {
    name: "Index of a foreign key",
    collections: ["Databases"],
    text: "A table of orders links to its customers. Which query becomes **faster** with an index on `customer_id`?",
    options: ["+Finding all orders of one customer", "Adding a new order", "Counting all orders", "Deleting an order by its own id"],
    level: 0,
  },
  {
    name: "What a transaction promises",
    collections: ["Databases"],
    text: "Which of these does a transaction of a relational database promise?",
    options: [
      "+Either all of it is stored, or nothing",
      "+What is stored survives a crash",
      "It is done within a second",
      "Nobody else can read meanwhile",
    ],
    level: 1,
  },
  {
    name: "Slow query",
    collections: ["Databases", "Backend"],
    text: "A page that was quick last month takes eight seconds today. Nobody has changed its code. How do you find out why?",
    note: "Good answers begin with *measuring*: the query plan, the number of rows, locks. Half a point for a list of guesses.",
    level: 2,
  },
  {
    name: "Event loop",
    collections: ["Node.js"],
    text: "What does this print?\n\n```js\nsetTimeout(() => console.log(1));\nPromise.resolve().then(() => console.log(2));\nconsole.log(3);\n```",
    options: ["1 2 3", "3 1 2", "+3 2 1", "2 3 1"],
    level: 1,
  },
  {
    name: "Reading a large file",
    collections: ["Node.js"],
    text: "A log of 20 GB has to be searched for one address. How do you read it?",
    options: ["+As a stream, line by line", "Whole, with readFileSync", "Whole, with readFile"],
    level: 0,
  },
  {
    name: "Idempotent requests",
    collections: ["Backend"],
    text: "Which requests may a client safely send **again** when it got no answer?",
    options: ["+GET", "+PUT", "+DELETE", "POST"],
    level: 1,
  },
  {
    name: "Design a booking service",
    collections: ["Backend"],
    text: "Two people book the last meeting room at the same moment. How does your service make sure that only one of them gets it?",
    note: "A unique constraint or a lock, and what the other person sees.",
    level: 2,
  },
  {
    name: "Box model",
    collections: ["CSS"],
    text: "An element has `width: 200px; padding: 20px; box-sizing: border-box`. How wide is it on the screen?",
    options: ["160 px", "+200 px", "240 px"],
    level: 0,
  },
  {
    name: "Центрування блока",
    collections: ["CSS"],
    text: "Якими способами можна відцентрувати блок по вертикалі всередині іншого?",
    options: [
      "+display: grid; place-items: center",
      "+display: flex; align-items: center",
      "vertical-align: middle на самому блоці",
      "text-align: center",
    ],
    level: 0,
  },
  {
    name: "Keys of a list",
    collections: ["React"],
    text: "Why does React ask for a `key` on each item of a list?",
    options: [
      "+To tell which item is which when the list changes",
      "To sort the list",
      "To make each item clickable",
      "For search engines",
    ],
    level: 0,
  },
  {
    name: "Effect that runs too often",
    collections: ["React"],
    text: "An effect runs after every drawing, though its data never change. What may be the reason?",
    options: [
      "+An object in its dependencies is made anew each time",
      "+It has no list of dependencies",
      "The list of dependencies is empty",
      "The component has no props",
    ],
    level: 1,
  },
  {
    name: "Accessible dialog",
    collections: ["Frontend"],
    text: "A colleague has built a dialog out of `div`s. What does somebody miss who uses only a keyboard?",
    level: 2,
  },
  {
    name: "Severity and priority",
    collections: ["Quality"],
    text: "The company's name is misspelt on the start page. What is that?",
    options: ["+Low severity, high priority", "High severity, low priority", "High severity, high priority"],
    level: 0,
  },
  {
    name: "Report a fault",
    collections: ["Quality"],
    text: "Open any shop on the web that you know, find something that does not work well, and report it as you would to a developer.",
    note: "Steps, what was expected, what happened.",
    level: 0,
  },
  {
    name: "Boundaries",
    collections: ["Quality"],
    text: "A field takes ages from 18 to 65. Which values do you try first?",
    options: ["+17 and 18", "+65 and 66", "30 and 40", "1 and 100"],
    level: 1,
  },
  {
    name: "Angry customer",
    collections: ["Customer care"],
    text: 'A customer writes in capital letters that the last update has "destroyed the whole work". Write the first answer.',
    note: "Calm, short, and with a question that helps.",
  },
  {
    name: "Лист українською",
    collections: ["Письмове спілкування"],
    text: "Клієнт просить повернути кошти через три місяці після покупки. Напишіть відповідь.",
  },
  {
    name: "Кома чи ні",
    collections: ["Письмове спілкування"],
    text: "У якому реченні коми стоять правильно?",
    options: ["+Дякуємо, що написали нам.", "Дякуємо що, написали нам.", "Дякуємо що написали, нам."],
  },
  {
    name: "Since or for",
    collections: ["English"],
    text: "I have worked here … 2021.",
    options: ["+since", "for", "from", "by"],
    level: 0,
  },
  {
    name: "Polite request",
    collections: ["English"],
    text: "Which of these may stand in a letter to a customer?",
    options: ["+Could you please send us a picture?", "+Would you mind sending us a picture?", "Send a picture.", "I want a picture."],
    level: 1,
  },
  {
    name: "Introduce your team",
    collections: ["English"],
    text: "Tell a new colleague in five sentences what your last team did.",
    level: 1,
  },
  {
    name: "Pierwszy dzień",
    collections: ["Polish"],
    text: "Jak się przywitasz z nowym klientem przez telefon?",
    options: ["+Dzień dobry, w czym mogę pomóc?", "Cześć, co tam?", "Halo?"],
  },
  {
    name: "Phishing",
    collections: ["Security"],
    text: 'A letter from "the bank of the company" asks you to confirm your password within an hour. What do you do?',
    options: [
      "+Report it, and touch nothing in it",
      "Answer that it must be a mistake",
      "Follow the link and look",
      "Send it on to your team as a warning",
    ],
  },
  {
    name: "Screen lock",
    collections: ["Security"],
    text: "When do you lock your screen?",
    options: ["+Whenever I leave it", "In the evening", "When guests are in the office"],
  },
  {
    name: "Where passwords live",
    collections: ["Security"],
    text: "Where may a password of the company be kept?",
    options: ["+In the company's password manager", "In a note on the phone", "On paper, under the keyboard", "In a chat with oneself"],
  },
  {
    name: "Sick day",
    collections: ["First week", "Working here"],
    text: "You wake up with a fever. Whom do you tell?",
    options: ["+My lead, before the day begins", "Nobody, if I can still work", "The whole company"],
  },
  { name: "Перша зустріч", collections: ["First week"], text: "Що ви хотіли б з’ясувати з керівником у перший тиждень?" },
  { name: "First call", collections: ["Sales"], text: "You reach the owner of a small workshop who has five minutes. What do you ask?" },
  { name: "Why do you want to work here?", collections: [], text: "In a few sentences, please." },
];

/** Creates the collections of a tree. Returns their ids by title. */
function fillCollections(demo: Demo, tree: CollectionTree, parentId: Id | null = null): Record<string, Id> {
  // Merges the small objects of all branches into one flat object, so that a question can name a
  // collection without its path. Titles must therefore be unique in the whole tree, not only among
  // siblings: of two equal ones, the later id would win.
  return Object.assign(
    {},
    ...Object.entries(tree).map(([title, children], ordering) => {
      // The parent is inserted before its children because they need its id. `ordering` starts
      // from 0 among the children of each parent: "Backend" gets 0 and "Frontend" 1 within
      // "Engineering", and "Databases" gets 0 again within "Backend".
      const id = demo.store.insert(quizQuestionCollection, { title, parentId, ordering, note: collectionNotes[title] ?? null });
      // Spreading null adds nothing, which ends the recursion at a leaf. For "Backend", the result
      // holds the ids of "Backend", "Databases" and "Node.js".
      return { [title]: id, ...(children && fillCollections(demo, children, id)) };
    }),
  );
}

/** Returns the ids of the questions by name. */
export function fillQuestions(demo: Demo): Record<string, Id> {
  const { store } = demo;
  const collectionIds = fillCollections(demo, collectionTree);
  // A question's `level` is an index into this list, so `fillTags` has to provide at least three
  // tags here, in the order that the levels assume.
  const levels = demo.resultOf(fillTags).questions;
  const entries = demoQuestions.map(({ name, text, options, note, level, collections }, index) => {
    // With options, a question becomes "variants" and is shuffled; without them, it is "open" with
    // an empty list. An empty `options` array would still count as "variants". Only the first "+"
    // is cut off: "+17 and 18" becomes the correct label "17 and 18", and "1 and 100" stays as it
    // is and is wrong. The level is compared with undefined because 0 is a valid level.
    const change = readChange(store, quizQuestion, {
      name,
      text,
      note,
      type: options ? "variants" : "open",
      shuffle: !!options,
      options: options?.map((option) => ({ label: option.replace(/^\+/, ""), correct: option.startsWith("+") })) ?? [],
      collections: collections.map((title) => collectionIds[title]),
      tags: level === undefined ? [] : [levels[level]],
    });
    const id = writeChange(store, quizQuestion, change);
    // Needs the id, so the times are set after writing. The question at index 0 gets 40 and 1, the
    // one at index 10 gets 70 and 11. The first number is larger at every index, so no question is
    // updated before it was created.
    store.update(quizQuestion, id, { createdAt: demo.ago(40 + index * 3), updatedAt: demo.ago(1 + index) });
    return [name, id];
  });
  return Object.fromEntries(entries);
}
