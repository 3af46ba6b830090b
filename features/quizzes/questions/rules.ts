import { array, looseObject } from "valibot";
import { quizQuestion, quizQuestionOption, type QuizQuestion } from "#common/records/quizQuestion.ts";
import { withFormRules } from "#kit/form/formRules.ts";
import { recordSchema } from "#kit/form/recordSchema.ts";
import type { QuestionEntry } from "../store.ts";

const namespace = "quizzes.questions";
const textPath = "components.forms.validation";
const { label } = quizQuestionOption.fields;

export type OptionRow = { id?: string; label: string; correct: boolean };
type Rows = { options: OptionRow[]; collectionsIds: string[] };

export const newOption: OptionRow = { label: "", correct: false };
/** Initial options of a multiple-choice question. */
export const defaultOptions: OptionRow[] = [{ ...newOption, correct: true }, newOption];

export const questionSchema = withFormRules<Omit<QuizQuestion, "options"> & Rows>(
  looseObject({
    ...recordSchema(quizQuestion, namespace).entries,
    options: array(recordSchema({ fields: { label } }, namespace, `${textPath}.options`)),
  }),
  ({ type, options }) => {
    const hasCorrectAndWrong = options.some(({ correct }) => correct) && options.some(({ correct }) => !correct);
    return [["options", `${namespace}:${textPath}.options.min`, type === "variants" && !hasCorrectAndWrong]];
  },
);

/** Converts options and collections of a question to form values. Options of a copy have no ids. */
export const rowsOf = ({ options, collections }: QuestionEntry, { isCopy }: { isCopy: boolean }): Rows => ({
  options: (options ?? []).map(({ id, label, correct }) => ({ ...(!isCopy && { id }), label, correct })),
  collectionsIds: (collections ?? []).map(({ id }) => id),
});

/** Converts form values to the request. The options of an open question, which it does not have, are not shuffled. */
export const toBody = ({ shuffle, ...values }: Record<string, unknown>) => ({
  ...values,
  ...(shuffle !== undefined && { shuffle: shuffle && values.type !== "open" }),
});
