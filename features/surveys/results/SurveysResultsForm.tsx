/*
 * Lets a reviewer rate answers in a form whose values are ratings by answer id. `toRatings` fills
 * the form, each `RatingCard` edits the value under its id, and submitting turns the values back
 * into a list for `onSubmit`. `Unrated` watches the same form and names the answers that still
 * have no rating.
 */
import Alert from "@mui/material/Alert";
import { useFormState, useWatch, type UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { number, record, string } from "valibot";
import type { Id } from "#common/api.ts";
import { isRating } from "#common/scales.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { FormFrame } from "#kit/form/FormFrame.tsx";
import { useRecordForm } from "#kit/form/useRecordForm.ts";
import { surveyResults, type SurveyResultEntry } from "../store.ts";
import { RatingCard } from "./RatingCard.tsx";
import { answersOf, answersToRate, scaleOf, type AnswerEntry } from "./rules.ts";

/** Ratings by answer id. */
export type Ratings = Record<Id, number | null>;

type SurveysResultsFormProps = {
  item: SurveyResultEntry;
  status: RequestStatus;
  /** Saves the ratings. `baseVersion` is the `updatedAt` that the service expects the result to have. Resolves with a truthy value if they were saved. */
  onSubmit: (answers: { id: Id; rating: number | null }[], baseVersion?: string) => Promise<unknown>;
};

const noRatings: Ratings = {};
/**
 * Stricter than `Ratings`: null is a possible form value but not a number, so an answer without a
 * rating fails validation.
 */
const schema = record(string(), number());
/**
 * Missing ratings become null instead of being left out. `record` checks only the keys that exist,
 * so an absent id would pass validation unnoticed.
 */
const toRatings = (item: SurveyResultEntry): Ratings =>
  Object.fromEntries(answersToRate(item).map(({ id, rating }) => [id, rating ?? null]));

/** Rates the answers that need a review. Existing ratings count until they are changed. */
export function SurveysResultsForm({ item, status, onSubmit }: SurveysResultsFormProps) {
  const { t } = useTranslation("surveys");
  const form = useRecordForm<SurveyResultEntry, Ratings>({
    mode: "edit",
    item,
    status,
    records: surveyResults.hooks.useOperations(),
    empty: noRatings,
    toValues: toRatings,
    schema,
    // Turns `{ a: 0.5 }` into `[{ id: "a", rating: 0.5 }]`.
    onSubmit: (ratings, _names, _item, baseVersion) =>
      onSubmit(
        Object.entries(ratings).map(([id, rating]) => ({ id, rating })),
        baseVersion,
      ),
  });
  // `answersOf` comes first because it puts the name of the evaluated person into the questions,
  // which the cards display. `toRatings` can do without it, as it reads only ids and ratings.
  const answers = answersToRate({ answers: answersOf(item) });
  return (
    <FormFrame form={form} url={surveyResults.url} saveLabel={t("surveys:components.resultsForm.button.submit")}>
      {answers.map((answer, index) => (
        <RatingCard key={answer.id} number={index + 1} answer={answer} scale={scaleOf(item)} />
      ))}
      <Unrated answers={answers} methods={form.methods} />
    </FormFrame>
  );
}

/** Lists the numbers of unrated answers after an attempt to submit. */
function Unrated({ answers, methods: { control } }: { answers: AnswerEntry[]; methods: UseFormReturn<Ratings> }) {
  const { t } = useTranslation("surveys");
  // Also true after an attempt that failed validation, which is when the list is needed.
  const { isSubmitted } = useFormState({ control });
  const ratings = useWatch({ control });
  // The numbers match those on the cards, which count from 1 in the same order: if only the second
  // of three answers is unrated, the result is `[2]`.
  const numbers = answers.flatMap(({ id }, index) => (isRating(ratings[id]) ? [] : [index + 1]));
  if (!isSubmitted || !numbers.length) return null;
  return (
    <Alert severity="error">{t("surveys:components.resultsForm.alert.answers.error", { answersWithError: numbers.join(", ") })}</Alert>
  );
}
