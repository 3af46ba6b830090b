import type { ComponentProps } from "react";
import type { Step } from "#common/records/step.ts";
import { toArray } from "#core/lib/lists.ts";
import { useRecordLookup } from "#core/records/useRecords.ts";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import type { SelectModalItem } from "#kit/select/dialog/choices.ts";
import { StepTypeMark } from "./StepTypeMark.tsx";
import { steps } from "./store.ts";

const pickers = sectionPickers(steps);
const looks = {
  sortBy: "ordering",
  itemsSecondaryAction: (item: SelectModalItem) => <StepTypeMark type={(item as Step).type} />,
};

/** Selects a step. Options are in the order of the hiring process. */
export const StepsSingleSelectField = (props: ComponentProps<typeof pickers.SingleSelectField>) => (
  <pickers.SingleSelectField {...looks} {...props} />
);

/** Selects several steps. The selected ones are shown in the order of the hiring process. */
export function StepsMultiSelectField(props: ComponentProps<typeof pickers.MultiSelectField>) {
  const find = useRecordLookup<Step>("step");
  const placeOf = (id: string) => find(id)?.ordering ?? 0;
  const inOrder = (value: string[]) => toArray(value).toSorted((a, b) => placeOf(b) - placeOf(a));
  return <pickers.MultiSelectField {...looks} customGetMultiSelected={inOrder} {...props} />;
}

export const StepsSelectButton = (props: ComponentProps<typeof pickers.SelectButton>) => <pickers.SelectButton {...looks} {...props} />;
