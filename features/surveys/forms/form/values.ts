import { isGrid, isGroup } from "#common/records/survey.ts";
import type { Scale } from "#common/scales.ts";
import { hasScaleAndReviewer, newGrid, newQuestion, type QuestionValues } from "../../questions/questions.ts";
import { toScaleValue, toSentScale } from "../../scale/values.ts";
import type { SurveyEntry } from "../../store.ts";
import { defaultBlocks, type BlockValues } from "#common/applicationBlocks.ts";

/** Form values that differ from the record's own properties. */
export type SurveyRows = { scale: Scale | null; fields: QuestionValues[]; applicationBlocks: BlockValues[] };

/** Drafts of other clients contain a grid for questions of all kinds, which would have to be filled in. */
export const draftFields = {
  responsibleId: "responsible",
  applicationBlocks: { row: {} },
  fields: {
    row: { ...newQuestion, grid: newGrid() },
    write: (fields: QuestionValues[]) => ({ fields }),
    read: ({ fields }: { fields?: QuestionValues[] }) =>
      fields?.map((question) => ({ ...newQuestion, ...question, grid: isGrid(question.fieldType) ? question.grid : null })),
  },
};

type Question = NonNullable<SurveyEntry["fields"]>[number];
type Block = NonNullable<SurveyEntry["applicationBlocks"]>[number];
/** Returns an object with the id, or an empty one for copies, whose rows are new. */
type WithId = (id: string) => { id?: string };

function gridOf({ gridOptions }: Question, withId: WithId): QuestionValues["grid"] {
  const labels = (side: "column" | "row") =>
    (gridOptions ?? []).filter(({ type }) => type === side).map(({ id, label }) => ({ ...withId(id), label }));
  return { columns: labels("column"), rows: labels("row") };
}

const questionOf = (question: Question, withId: WithId): QuestionValues => ({
  ...withId(question.id),
  fieldType: question.fieldType,
  question: question.question,
  isRequired: question.isRequired,
  verify: question.verify,
  skillId: question.skillId,
  options: (question.options ?? []).map(({ text }) => ({ text })),
  grid: isGrid(question.fieldType) ? gridOf(question, withId) : null,
});

const blockOf = (block: Block, withId: WithId): BlockValues => ({
  ...withId(block.id),
  name: block.name ?? "",
  originalName: block.originalName,
  type: block.type,
  allowCustomOption: block.allowCustomOption,
  visible: block.visible,
  description: block.description ?? "",
  applicationBlockFields: (block.applicationBlockFields ?? []).map(
    ({ name, visible, required, allowSalaryRange, cashCurrency, filesLimit }) => ({
      name: name ?? "",
      visible,
      required,
      allowSalaryRange,
      cashCurrency,
      filesLimit,
    }),
  ),
});

/** Converts the scale, the questions and the blocks of a survey to form values. Rows of a copy have no ids. */
export function rowsOf(survey: SurveyEntry, { isCopy }: { isCopy: boolean }): SurveyRows {
  const withId: WithId = (id) => (isCopy ? {} : { id });
  const blocks = (survey.applicationBlocks ?? []).map((block) => blockOf(block, withId));
  // an existing application form can lack blocks, but a copy starts with all of them, like every new form
  const needsBlocks = isCopy && survey.type === "application" && !blocks.length;
  return {
    scale: toScaleValue(survey.scale),
    fields: (survey.fields ?? []).map((question) => questionOf(question, withId)),
    applicationBlocks: needsBlocks ? defaultBlocks() : blocks,
  };
}

const withOrdering = <T extends object>(list: T[], firstOrdering = 0) =>
  list.map((entry, index) => ({ ...entry, ordering: firstOrdering + index }));

const toQuestion = ({ options, grid, skillId, verify, ...question }: QuestionValues, surveyType: string) => ({
  ...question,
  verify: !!verify,
  options: isGroup(question.fieldType) ? options.map(({ text }, index) => ({ text, ordering: options.length - index })) : [],
  ...(surveyType === "evaluation" && { skill: skillId }),
  ...(grid && isGrid(question.fieldType) && { grid: { columns: withOrdering(grid.columns, 1), rows: withOrdering(grid.rows, 1) } }),
});

/**
 * Converts form values to request values. Needs all of them, since some depend on others. For an existing survey, only the changed values
 * are sent afterwards.
 */
export function toRequestValues<V extends SurveyRows & { type: string; responsibleId: string | null }>(values: V) {
  const { type, scale, fields, applicationBlocks } = values;
  return {
    ...values,
    scale: hasScaleAndReviewer(type) && scale ? toSentScale(scale) : null,
    fields: withOrdering(fields.map((question) => toQuestion(question, type))),
    applicationBlocks: withOrdering(applicationBlocks),
    responsibleId: fields.some(({ verify }) => verify) ? values.responsibleId : undefined,
  };
}

/** Renames `responsibleId` to the name that the service expects. */
export const toBody = ({ responsibleId, ...values }: Record<string, unknown>) => ({ ...values, responsible: responsibleId });
