/*
 * Provides two select fields with the same three choices: all, active and archived. They differ
 * only in where `useTexts` finds their translations.
 */
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";

/**
 * `name` becomes optional because both fields have a default, and `options` is removed because
 * `useTexts` supplies it.
 */
type ChoiceFilterProps = Omit<ComponentProps<typeof InputSelectField>, "options" | "name"> & { name?: string };

/**
 * `words` is separate because the status field keeps its option labels one level higher: its label
 * is at `components.filters.status.label`, but an option is at `components.filters.type.active`.
 */
function useTexts(texts: string, words = texts) {
  const { t } = useTranslation("candidates");
  return {
    label: t(`${texts}.label`),
    placeholder: t(`${texts}.placeholder`),
    options: ["all", "active", "archived"].map((value) => ({ value, label: t(`${words}.type.${value}`) })),
  };
}

/** Filters candidates by status. */
export const CandidatesStatusFilter = (props: ChoiceFilterProps) => (
  <InputSelectField name="status" {...useTexts("candidates:components.filters.status", "candidates:components.filters")} {...props} />
);

/** Filters candidates by whether they have active or archived hirings. */
export const CandidatesHiringStatusSelectField = (props: ChoiceFilterProps) => (
  <InputSelectField name="status" {...useTexts("candidates:components.hiringStatusInputSelectField")} {...props} />
);
