import { useMemo, type ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { toArray } from "#core/lib/lists.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import { employments } from "./store.ts";

const pickers = sectionPickers(employments, { many: "employmentIds" });
export const { SingleSelectField: EmploymentsSingleSelectField } = pickers;

/** Value of the filter's option for people without an employment type. */
const noEmploymentId = "not-selected";
/** Translation key of the option for people without an employment type, by the option's value. */
export const noEmployment = { [noEmploymentId]: "employments:components.multiSelectField.filters.notSelected" };

const withNoneLast = (value: string[]) => toArray(value).toSorted((a, b) => Number(a === noEmploymentId) - Number(b === noEmploymentId));

/** Selects employment types. Filters can add an option for none. */
export function EmploymentsMultiSelectField({ externalList, ...props }: ComponentProps<typeof pickers.MultiSelectField>) {
  const { t, ready } = useTranslation("employments", { useSuspense: false });
  const name = ready ? t(noEmployment[noEmploymentId]) : "";
  const list = useMemo(() => externalList?.map((item) => (item.id === noEmploymentId ? { ...item, name } : item)), [externalList, name]);
  return <pickers.MultiSelectField externalList={list} customGetMultiSelected={withNoneLast} {...props} />;
}

/** Filters people by employment type, or those without one. */
export function EmploymentsFilter(props: Omit<ComponentProps<typeof EmploymentsMultiSelectField>, "externalList">) {
  const { list } = employments.hooks.useList({ autoload: true, appliesSearch: false, background: true });
  return <EmploymentsMultiSelectField {...props} externalList={[...list, { id: noEmploymentId, name: "" }]} />;
}
