/*
 * Offers select fields for filtering by candidate status and by hiring status. Both take label,
 * placeholder and options from `useTexts`, and the caller's props are applied last.
 */
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";

/**
 * Leaving out `options` keeps callers from passing a list that would replace the translated one.
 */
type StatusFilterProps = Omit<ComponentProps<typeof InputSelectField>, "options" | "name"> & { name?: string };

/**
 * `optionTexts` falls back to `texts`, which suits the hiring field, whose option labels lie
 * beside its own label. Both fields default to the name "status", so a form that uses them
 * together must pass another name to one, as the list filters do with "hiringStatus".
 */
function useTexts(texts: string, optionTexts = texts) {
  const { t } = useTranslation("candidates");
  return {
    label: t(`${texts}.label`),
    placeholder: t(`${texts}.placeholder`),
    options: ["all", "active", "archived"].map((value) => ({ value, label: t(`${optionTexts}.type.${value}`) })),
  };
}

/** Filters candidates by status. */
export const CandidatesStatusFilter = (props: StatusFilterProps) => (
  <InputSelectField name="status" {...useTexts("candidates:components.filters.status", "candidates:components.filters")} {...props} />
);

/** Filters candidates by whether they have active or archived hirings. */
export const CandidatesHiringStatusSelectField = (props: StatusFilterProps) => (
  <InputSelectField name="status" {...useTexts("candidates:components.hiringStatusInputSelectField")} {...props} />
);
