import type { ComponentProps } from "react";
import type { Step } from "#common/records/step.ts";
import { toArray } from "#core/lib/lists.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import type { SelectModalItem } from "#kit/select/dialog/selection.ts";
import { StepTypeIcon } from "./StepTypeIcon.tsx";
import { steps } from "./store.ts";

const pickers = sectionPickers(steps);
const pickerProps = {
  sortBy: "ordering",
  itemsSecondaryAction: (item: SelectModalItem) => <StepTypeIcon type={(item as Step).type} />,
};

/** Selects a step. Options are in the order of the hiring process. */
export const StepsSingleSelectField = (props: ComponentProps<typeof pickers.SingleSelectField>) => (
  <pickers.SingleSelectField {...pickerProps} {...props} />
);

/** Selects several steps. The selected ones are shown in the order of the hiring process: the first step has the highest `ordering`. */
export function StepsMultiSelectField(props: ComponentProps<typeof pickers.MultiSelectField>) {
  const find = useRecordLookup<Step>("step");
  const orderingOf = (id: string) => find(id)?.ordering ?? 0;
  const sortByOrdering = (value: string[]) => toArray(value).toSorted((a, b) => orderingOf(b) - orderingOf(a));
  return <pickers.MultiSelectField {...pickerProps} customGetMultiSelected={sortByOrdering} {...props} />;
}

export const StepsSelectButton = (props: ComponentProps<typeof pickers.SelectButton>) => (
  <pickers.SelectButton {...pickerProps} {...props} />
);
