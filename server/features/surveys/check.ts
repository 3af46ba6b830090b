import type { ScaleType } from "#common/kinds.ts";
import { readScalePayload } from "#common/scalePayload.ts";
import {
  isGrid,
  isGroup,
  surveyApplicationBlockTypes,
  surveysApplicationBlock,
  surveysField,
  type survey,
  type Survey,
  type SurveyField,
} from "#common/records/survey.ts";
import type { Call } from "../../engine/call.ts";
import type { Change } from "../../engine/data/change.ts";
import type { Store } from "../../engine/data/store.ts";
import type { Row } from "../../engine/data/table.ts";
import { invalidFields, type FieldError, type FieldErrors } from "../../engine/httpError.ts";

const messages = {
  noQuestions: {
    en: "A form needs at least one question",
    ua: "Опитування повинно мати хоча б одне запитання",
    ru: "В опросе должен быть хотя бы один вопрос",
  },
  noOptions: {
    en: "A question with a list needs at least one answer to choose",
    ua: "Запитання зі списком повинно мати хоча б одну відповідь на вибір",
    ru: "У вопроса со списком должен быть хотя бы один вариант ответа",
  },
  noGrid: {
    en: "A grid needs at least one row and one column",
    ua: "Таблиця повинна мати хоча б один рядок і один стовпець",
    ru: "В таблице должна быть хотя бы одна строка и один столбец",
  },
  noSkill: {
    en: "Each question of an evaluation measures a skill",
    ua: "Кожне запитання оцінювання вимірює навичку",
    ru: "Каждый вопрос оценивания измеряет навык",
  },
  wrongType: {
    en: "A form of this type has no such questions",
    ua: "В опитуванні цього типу таких запитань не буває",
    ru: "В опросе этого типа таких вопросов не бывает",
  },
};

type Scales = { id?: string | undefined; change: { values: Row } }[] | undefined;

/** Normalizes the settings of a new scale, and adds their errors to `errors`. */
export function checkScale(rows: Scales, errors: FieldErrors): void {
  for (const { change } of rows ?? []) {
    const { payload, errors: scaleErrors } = readScalePayload(change.values.type as ScaleType, change.values.payload);
    change.values.payload = payload;
    if (Object.keys(scaleErrors).length > 0) errors.scale = Object.values(scaleErrors);
  }
}

/** A question after the change. `optionCount` and `gridTypes` are undefined if the change leaves out the options or the grid. */
type Question = Partial<SurveyField> & { isNew: boolean; optionCount?: number | undefined; gridTypes?: unknown[] | undefined };

/** Returns the questions after the change, or undefined if it leaves them out. */
const questionsOf = (store: Store, change: Change<typeof survey>): Question[] | undefined =>
  change.rows.fields?.map(({ id, change: { values, rows } }) => ({
    ...(id && store.get(surveysField, id)),
    ...values,
    isNew: !id,
    optionCount: rows.options?.length ?? (id ? undefined : 0),
    gridTypes: rows.gridOptions?.map((option) => option.change.values.type) ?? (id ? undefined : []),
  }));

/**
 * Type of the questions that respondents answer on a scale, by type of form. "survey" questions use the form's own scale, "evaluation"
 * questions that of the evaluation.
 */
const scaleQuestionTypes = { survey: "survey", enps: "survey", evaluation: "evaluation" } as Partial<Record<Survey["type"], string>>;

function findQuestionErrors(type: Survey["type"], questions: Question[]): FieldError[] {
  if (questions.length === 0) return [{ message: messages.noQuestions }];
  const checks: [FieldError["message"], isWrong: (question: Question) => boolean][] = [
    [messages.noOptions, ({ fieldType, optionCount }) => isGroup(fieldType) && optionCount === 0],
    [
      messages.noGrid,
      ({ fieldType, gridTypes }) => isGrid(fieldType) && !!gridTypes && !(gridTypes.includes("row") && gridTypes.includes("column")),
    ],
    // existing questions lose their skill when it is deleted
    [messages.noSkill, ({ skillId, isNew }) => type === "evaluation" && isNew && !skillId],
    [messages.wrongType, ({ fieldType }) => ["survey", "evaluation"].includes(fieldType!) && fieldType !== scaleQuestionTypes[type]],
  ];
  return checks.flatMap(([message, isWrong]) => (questions.some(isWrong) ? [{ message }] : []));
}

/** Checks that an application form has all blocks in the default order, since the client finds them by position. */
const hasAllBlocks = (store: Store, blocks: NonNullable<Change<typeof survey>["rows"]["applicationBlocks"]>) =>
  blocks.map(({ id, change }) => change.values.type ?? (id && store.get(surveysApplicationBlock, id)?.type)).join() ===
  surveyApplicationBlockTypes.join();

export function check({ store }: Call, change: Change<typeof survey>, record?: Survey): void {
  const { values, rows } = change;
  const { type, responsibleId } = { ...record, ...values } as Survey;
  const errors: FieldErrors = {};
  if (!record) {
    const hasOwnScale = scaleQuestionTypes[type] === "survey";
    if (!hasOwnScale) rows.scale = [];
    else if (!rows.scale?.length) errors.scale = [{ message: "required" }];
    checkScale(rows.scale, errors);
  }
  // evaluations and application forms need the respondent's name
  if (type === "evaluation" || type === "application") values.isAnonymous = false;
  if (type !== "application") rows.applicationBlocks = [];
  else if (rows.applicationBlocks?.length && !hasAllBlocks(store, rows.applicationBlocks))
    errors.applicationBlocks = [{ message: "choice" }];
  const questions = questionsOf(store, change) ?? (record ? undefined : []);
  const questionErrors = questions ? findQuestionErrors(type, questions) : [];
  if (questionErrors.length > 0) errors.fields = questionErrors;
  const reviewedQuestions = record ? store.find(surveysField, "surveyId = ? AND verify", record.id) : [];
  const needsReviewer = type === "survey" && (questions ?? reviewedQuestions).some(({ verify }) => verify);
  // a form whose reviewer was deleted can still be edited
  const hasLostReviewer = reviewedQuestions.length > 0 && !record!.responsibleId;
  if (needsReviewer && !responsibleId && !hasLostReviewer) errors.responsibleId = [{ message: "required" }];
  if (Object.keys(errors).length > 0) throw invalidFields(errors);
}
