// Forms for employees and candidates of the demo company.
import type { SurveyType } from "#common/records/survey.ts";
import type { Scale } from "#common/scales.ts";
import type { Row } from "../../../engine/data/table.ts";

/**
 * Only the two properties that the helpers below set themselves are named. Others, such as
 * `options`, `gridOptions` or `skill`, pass as part of the open row, so the compiler does not
 * notice a misspelled one.
 */
type Question = Row & { fieldType: string; question: string };

/**
 * Passed as `more`, or spread together with `reviewed` where a question needs both. In `onScale`
 * it is the default, and an argument replaces that default instead of adding to it:
 * `onScale(question, {})` makes an optional question, and so would passing `reviewed` alone.
 */
const required = { isRequired: true };
/** For questions whose answers need a review. */
const reviewed = { verify: true };

/**
 * Optional and without a review unless `more` says otherwise. `more` is spread last here and in
 * the other helpers that take it, so it can also override what the helper sets.
 */
const text = (question: string, more: Row = {}): Question => ({ fieldType: "text", question, ...more });
/** Question that respondents answer on the form's scale. */
const onScale = (question: string, more: Row = required): Question => ({ fieldType: "survey", question, ...more });
/** Returns a function for questions with options: "Yes | No". Their `ordering` is descending, unlike that of columns and rows. */
const list =
  (fieldType: string) =>
  (question: string, options: string, more: Row = {}): Question => ({
    fieldType,
    question,
    options: options.split(" | ").map((option, index, all) => ({ text: option, ordering: all.length - index })),
    ...more,
  });
/**
 * `one("...", "Yes | No")` gives Yes the `ordering` 2 and No the `ordering` 1. The separator
 * includes its spaces, so labels can contain commas and dashes. The field type decides how many
 * options an answer may have: `readOptions` rejects a second one for a radio group.
 */
const [one, several] = [list("radio-group"), list("check-group")];
/** Returns a function for questions with a table, in which respondents select one or several columns of each row. */
const table =
  (fieldType: string) =>
  (question: string, columns: string, rows: string, more: Row = {}): Question => {
    // Columns and rows are numbered separately, each from 1, and only `type` tells them apart in
    // the joined list. Three columns and five rows give eight entries with the orderings 1 to 3
    // and 1 to 5. `readGrid` in body.ts numbers a sent grid the same way.
    const side = (type: string, labels: string) => labels.split(" | ").map((label, index) => ({ type, label, ordering: index + 1 }));
    return { fieldType, question, gridOptions: [...side("column", columns), ...side("row", rows)], ...more };
  };
/**
 * Columns come before rows in the arguments. Both are plain strings, so swapping them still
 * compiles and turns the table on its side. If such a question is required, `readAnswer` wants a
 * selected column in each row, not just one somewhere in the table.
 */
const [oneEach, severalEach] = [table("radio-grid"), table("check-grid")];

/** Question of an evaluation about a skill, answered on the evaluation's scale. */
const about = (skill: string, question: string): Question => ({ fieldType: "evaluation", question, skill, ...required });

/**
 * `satisfies` checks each entry but keeps the exact keys, so a form that names a scale missing
 * here does not compile. Entries are handed out as they are, not copied, so forms with the same
 * scale would share one object and must not change it. The labels of `words` run from best to
 * worst with `ordering` 0 to 3, ascending, unlike the options of a question.
 */
const scales = {
  faces: { type: "mood", payload: { checked: [0, 1, 2, 3, 4] } },
  threeFaces: { type: "mood", payload: { checked: [0, 2, 4] } },
  agree: { type: "choice", payload: { variants: "disagree-agree" } },
  yes: { type: "choice", payload: { variants: "no-yes" } },
  five: { type: "rating", payload: { min: 1, max: 5 } },
  ten: { type: "rating", payload: { min: 1, max: 10 } },
  stars: { type: "iconic", payload: { icon: "star", step: 1, max: 5 } },
  hearts: { type: "iconic", payload: { icon: "heart", step: 0.5, max: 5 } },
  thumbs: { type: "iconic", payload: { icon: "finger", step: 1, max: 10 } },
  perCent: { type: "slider", payload: { step: 10, max: 100 } },
  words: {
    type: "custom",
    payload: {
      options: ["Кращого не бачу", "Добре", "Можна й краще", "Погано"].map((label, ordering) => ({
        id: `words-${ordering}`,
        label,
        ordering,
      })),
    },
  },
} satisfies Record<string, Scale>;

/**
 * Describes a form together with the amount of sample data it should have. The pairs put employees
 * first, so a form that only candidates answer still needs a leading 0: [0, 14] means no employees
 * and 14 candidates. The evaluation forms below have no counts, which fits assignable.ts, where
 * such a form cannot be assigned on its own.
 */
export type DemoForm = {
  name: string;
  /**
   * Limits which questions fit. By the rules in check.ts, `onScale` questions belong in "survey"
   * and "enps" forms and `about` questions in "evaluation" forms, while "data" and "application"
   * forms take neither. Text, lists and tables fit any type.
   */
  type: SurveyType;
  /**
   * Given for the "survey" forms below and left out for the others. The type does not enforce
   * this, but check.ts requires a scale for "survey" forms and drops it for "data", "evaluation"
   * and "application" forms.
   */
  scale?: keyof typeof scales;
  /**
   * Kept as written: nothing here resolves the `**` marks or the `{{evaluatee}}` placeholder.
   */
  description?: string;
  /**
   * Has no use on evaluations and application forms, since check.ts sets it to false for both.
   */
  isAnonymous?: boolean;
  /**
   * The two blocked forms below have results but no open links, in line with assignable.ts, where
   * a blocked form can no longer be assigned.
   */
  isBlocked?: boolean;
  /**
   * Needs at least one question to pass check.ts. That check also asks for a `responsibleId` if a
   * "survey" form has a question with `verify`. This type has no such property, so code that sends
   * these forms through the check has to add it.
   */
  fields: Question[];
  /** Number of results. */
  answered?: [employees: number, candidates?: number];
  /** Number of personal links that were not used yet. */
  open?: [employees: number, candidates?: number];
  /** Number of results by a public link, if there is one. */
  byPublicLink?: number;
};

/**
 * Looks up the scale by its key, so "five" gives the rating from 1 to 5. Forms without a scale
 * give null, not undefined.
 */
export const scaleOf = ({ scale }: DemoForm): Scale | null => (scale ? scales[scale] : null);

/**
 * Each scale above is used by exactly one form, so removing a "survey" form also removes the only
 * example of its scale. The three half-year forms ask about the same four skills in the same
 * order, which lets the views of supervisor, colleague and the person be compared skill by skill,
 * so change them together. `skill` holds a name, while check.ts looks for a `skillId` on each new
 * question of an evaluation, text questions included. That is why one text question below gets a
 * `skill` through a spread.
 */
export const demoForms: DemoForm[] = [
  {
    name: "Pulse of the month",
    type: "survey",
    scale: "faces",
    isAnonymous: true,
    description: "Four questions, one minute. **Nobody learns who answered what.**",
    fields: [
      onScale("How was your month at work?"),
      onScale("How well do you and your team get along?"),
      onScale("How sure are you of what is expected of you?"),
      text("What should we change first?"),
    ],
    answered: [58],
    open: [24],
  },
  {
    name: "After the first month",
    type: "survey",
    scale: "five",
    description: "Your first month is over. Tell us how it was: we make the next newcomer's first month of it.",
    fields: [
      onScale("How well were you prepared for your work?"),
      onScale("How easy is it to ask your colleagues for help?"),
      one("Who helped you most?", "My supervisor | My mentor | My team | The documents | I found out myself", required),
      text("What was hard, and what would have made it easier?", { ...required, ...reviewed }),
      text("What do you want to learn in the next two months?", reviewed),
    ],
    answered: [16],
    open: [5],
  },
  {
    name: "Тестове завдання: як воно вам?",
    type: "survey",
    scale: "stars",
    description: "Кілька запитань про завдання. Відповіді не впливають на рішення щодо вас.",
    fields: [
      onScale("Наскільки зрозумілим було завдання?"),
      onScale("Наскільки воно схоже на справжню роботу?"),
      one("Скільки часу ви витратили?", "До двох годин | Дві – чотири години | Більше чотирьох годин", required),
      text("Що варто змінити?", reviewed),
    ],
    answered: [0, 14],
    open: [0, 9],
  },
  {
    name: "Questions before the first call",
    type: "data",
    description: "So that we can talk about what matters to you.",
    fields: [
      text("What would you like to do here?", required),
      one("When could you begin?", "At once | In two weeks | In a month | Later", required),
      several("In which languages do you like to work?", "Українська | English | Polski | Deutsch"),
      severalEach("When can we call you?", "10–12 | 12–15 | 15–18", "Monday | Tuesday | Wednesday | Thursday | Friday"),
    ],
    answered: [0, 22],
    open: [0, 12],
  },
  {
    name: "Як вам віддалена робота?",
    type: "survey",
    scale: "agree",
    fields: [
      onScale("Удома мені легко зосередитися."),
      onScale("Я знаю, над чим працюють колеги."),
      onScale("Мені вистачає розмов із командою."),
      oneEach("Де вам краще працюється?", "Удома | В офісі | Однаково", "Зосереджена робота | Зустрічі | Навчання"),
    ],
    answered: [19],
    open: [7],
  },
  {
    name: "Is the office comfortable?",
    type: "survey",
    scale: "perCent",
    isAnonymous: true,
    fields: [
      onScale("How quiet is your place?"),
      onScale("How good are the light and the air?"),
      onScale("How well do the meeting rooms work?", {}),
    ],
    answered: [12],
    byPublicLink: 9,
  },
  {
    name: "Training: speaking in public",
    type: "survey",
    scale: "hearts",
    fields: [
      onScale("How useful was the training?"),
      onScale("How did you like the trainer?"),
      text("What will you do otherwise from now on?", reviewed),
    ],
    answered: [9],
  },
  {
    name: "Summer party",
    type: "survey",
    scale: "thumbs",
    fields: [
      onScale("How was the party?"),
      onScale("How was the food?"),
      several("What shall we do next year?", "Kayaks | Mountains | A concert | Cooking together"),
    ],
    byPublicLink: 17,
  },
  {
    name: "Наші внутрішні програми",
    type: "survey",
    scale: "words",
    fields: [onScale("Як вам пошук документів?"), onScale("Як вам заявки на відпустку?"), text("Що вас найбільше затримує?", reviewed)],
    answered: [11],
    open: [3],
  },
  {
    name: "Support by your supervisor",
    type: "survey",
    scale: "ten",
    isAnonymous: true,
    fields: [
      onScale("My supervisor listens to me."),
      onScale("I get feedback that helps me."),
      onScale("I can say when something goes wrong."),
      text("What would you like your supervisor to know?"),
    ],
    answered: [21],
  },
  {
    name: "Security training, short test of knowledge",
    type: "survey",
    scale: "yes",
    fields: [
      onScale("I know whom to tell when I have opened a strange file."),
      onScale("My disk is encrypted."),
      onScale("I use the password manager."),
    ],
    answered: [26],
    open: [11],
  },
  {
    name: "Mood after the move to the new office",
    type: "survey",
    scale: "threeFaces",
    isBlocked: true,
    fields: [onScale("How do you like the new office?"), text("What is missing?")],
    answered: [8],
  },
  {
    name: "Розмір футболки",
    type: "data",
    fields: [one("Який розмір замовити?", "XS | S | M | L | XL | XXL", required), one("Який крій?", "Прямий | Приталений", required)],
    answered: [31],
    open: [6],
  },
  {
    name: "Equipment for your desk",
    type: "data",
    fields: [
      several("What do you need?", "A second screen | A better chair | A headset | A keyboard | Nothing", required),
      text("Anything that the doctor advises?"),
    ],
    answered: [13],
  },
  {
    name: "Language courses",
    type: "data",
    description: "Groups begin when six people want the same.",
    fields: [
      one("Which language?", "English | Polski | Deutsch | Українська", required),
      severalEach("When could you come?", "Before work | At noon | After work", "Monday | Wednesday | Friday", required),
      text("What do you need it for?"),
    ],
    answered: [14],
    byPublicLink: 4,
  },
  {
    name: "Whom to call in an emergency",
    type: "data",
    fields: [text("Whom shall we call?", required), text("Under which number?", required), text("What should a doctor know?")],
    answered: [7],
    open: [4],
  },
  {
    name: "Згода на рекомендації",
    type: "data",
    fields: [
      one("Чи можемо ми поговорити з вашими попередніми керівниками?", "Так | Ні", required),
      text("З ким саме? Ім’я та номер телефону"),
    ],
    answered: [0, 6],
    open: [0, 3],
  },
  {
    name: "Why did you decide otherwise?",
    type: "data",
    isAnonymous: true,
    fields: [
      several("What spoke against us?", "The pay | The task | The way to work | How long it took | Another offer"),
      text("What should we do better?"),
    ],
    answered: [0, 8],
  },
  {
    name: "Lunch preferences",
    type: "data",
    isBlocked: true,
    fields: [one("What do you eat?", "Everything | No meat | Only plants", required)],
    answered: [10],
  },
  {
    name: "Half a year: by the supervisor",
    type: "evaluation",
    description: "Think of the last six months of {{evaluatee}}, not of the last week.",
    fields: [
      about("Conflict resolution", "How does {{evaluatee}} act when people disagree?"),
      about("Public speaking", "How clearly does {{evaluatee}} present the work of the team?"),
      about("Interviews", "How well does {{evaluatee}} find out what others need?"),
      about("Negotiation", "How does {{evaluatee}} come to decisions that last?"),
    ],
  },
  {
    name: "Half a year: by a colleague",
    type: "evaluation",
    fields: [
      about("Conflict resolution", "How is it to disagree with {{evaluatee}}?"),
      about("Public speaking", "How easily do you follow what {{evaluatee}} explains?"),
      about("Interviews", "How well does {{evaluatee}} listen?"),
      about("Negotiation", "How fair are agreements with {{evaluatee}}?"),
    ],
  },
  {
    name: "Half a year: about myself",
    type: "evaluation",
    fields: [
      about("Conflict resolution", "How do I act when people disagree?"),
      about("Public speaking", "How clearly do I present my work?"),
      about("Interviews", "How well do I find out what others need?"),
      about("Negotiation", "How do I come to decisions that last?"),
    ],
  },
  {
    name: "Кінець випробувального терміну",
    type: "evaluation",
    fields: [
      about("Ділове листування", "Наскільки зрозуміло пише {{evaluatee}}?"),
      about("Conflict resolution", "Як {{evaluatee}} просить про допомогу?"),
      { ...text("Що має статися в наступні три місяці?", { ...required, ...reviewed }), skill: "Ділове листування" },
    ],
  },
  {
    name: "After a technical interview",
    type: "evaluation",
    fields: [
      about("TypeScript", "How well does {{evaluatee}} know the language?"),
      about("Node.js", "How does {{evaluatee}} reason about a service under load?"),
      about("SQL", "How sure is {{evaluatee}} with data?"),
    ],
  },
  {
    name: "Application: engineers",
    type: "application",
    description: "What we need to know to invite you.",
    fields: [
      text("Which piece of your work are you proud of?", required),
      one("How did you hear of us?", "A colleague | A job board | An article | Elsewhere"),
    ],
    byPublicLink: 5,
  },
  {
    name: "Заявка на стажування",
    type: "application",
    fields: [text("Чому саме ми?", required), one("Скільки годин на тиждень ви маєте?", "20 | 30 | 40", required)],
    open: [0, 4],
  },
];

/** Written answers that fit most questions. */
export const sampleTexts = [
  "More time for questions at the beginning. Everything else was good.",
  "Більше прикладів, менше правил. І хтось, кого можна спитати без сорому.",
  "Nothing comes to my mind.",
  "Two meetings a week could be letters.",
  "Дякую, що питаєте. Мене все влаштовує.",
  "I would like to see how other teams work, one day a month.\n\nAnd the coffee.",
  "Документи застарілі: половина посилань нікуди не веде.",
  "It took me a week to get all accesses. A list of them would help.",
];
