/*
 * Provides the form fields that select vacancies and the choices that filter them by status or
 * publication. The selection fields come from the generic section pickers, bound to the vacancies
 * store, with filters that limit what is offered. The two filter fields wrap the same select input
 * and differ in their texts and options.
 */
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { vacancyStatuses, type Vacancy, type VacancyStatus } from "#common/records/vacancy.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import type { SelectModalItem } from "#kit/select/dialog/selection.ts";
import { VacancyStatusIcon } from "./icons.tsx";
import { vacancies } from "./store.ts";

const pickers = sectionPickers(vacancies);
/** Selects an open vacancy. */
export const { SingleSelectField: VacanciesSingleSelectField } = pickers;

type MultiProps = ComponentProps<typeof pickers.MultiSelectField> & {
  /** Status of the vacancies to offer. */
  vacancyStatus?: VacancyStatus | "all";
};
/**
 * With all statuses mixed, each item shows its status icon; with one status the icon would say
 * nothing new.
 */
const allStatusesProps = {
  filters: {},
  // The cast bridges the general item type. VacancyStatusIcon reads just the status, so items need
  // to carry that field.
  itemsSecondaryAction: (item: SelectModalItem) => <VacancyStatusIcon {...(item as unknown as Vacancy)} />,
};

/**
 * Without vacancyStatus, open vacancies are offered. "archive" gives the filter { status:
 * "archive" }, and "all" gives no filter but adds the icons. The caller's props come last, so
 * filters given there replace these entirely.
 */
export const VacanciesMultiSelectField = ({ vacancyStatus = "open", ...props }: MultiProps) => (
  <pickers.MultiSelectField {...(vacancyStatus === "all" ? allStatusesProps : { filters: { status: vacancyStatus } })} {...props} />
);

type ChoiceProps = Omit<ComponentProps<typeof InputSelectField>, "options" | "name"> & { name?: string };
const texts = "vacancies:components.filters";

/** Returns a function that translates a status, or "all". */
export function useVacancyStatusText() {
  const { t } = useTranslation("vacancies");
  return (status: string) => t(status === "all" ? `${texts}.type.all` : `vacancies:constants.status.${status}`);
}

/**
 * Name, label and placeholder stand before the spread and are defaults that the caller can
 * replace; the options stand after it and are fixed.
 */
export function VacanciesStatusFilter(props: ChoiceProps) {
  const { t } = useTranslation("vacancies");
  const statusText = useVacancyStatusText();
  return (
    <InputSelectField
      name="status"
      label={t(`${texts}.dropdownLabel.status`)}
      placeholder={t(`${texts}.dropdownPlaceholder.status`)}
      {...props}
      options={["all", ...vacancyStatuses].map((value) => ({ value, label: statusText(value) }))}
    />
  );
}

/** Translation keys by value of the filter. */
const publications = { all: "all", true: "published", false: "notPublished" };

export function VacanciesPublicationFilter(props: ChoiceProps) {
  const { t } = useTranslation("vacancies");
  return (
    <InputSelectField
      name="isPublished"
      label={t(`${texts}.dropdownLabel.publicationStatus`)}
      placeholder={t(`${texts}.dropdownPlaceholder.publicationStatus`)}
      {...props}
      options={Object.entries(publications).map(([value, name]) => ({ value, label: t(`${texts}.type.${name}`) }))}
    />
  );
}
