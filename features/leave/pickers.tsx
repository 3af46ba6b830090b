/*
 * Builds the fields for selecting one or several leave types from the pickers of their section,
 * and shows each type's icon beside its item.
 */
import type { ComponentProps } from "react";
import { sectionPickers } from "#kit/section/sectionPickers.ts";
import type { SelectModalItem } from "#kit/select/dialog/selection.ts";
import { LeaveTypeIcon } from "./LeaveType.tsx";
import { leaveTypes } from "./store.ts";

const types = sectionPickers(leaveTypes, { one: "policyType", many: "policyTypes" });
const iconOf = (item: SelectModalItem) => <LeaveTypeIcon {...item} />;

/**
 * The props come last, so a caller's own itemsSecondaryAction replaces the icons.
 */
export const LeavePolicyTypesSingleSelectField = (props: ComponentProps<typeof types.SingleSelectField>) => (
  <types.SingleSelectField itemsSecondaryAction={iconOf} {...props} />
);

export const LeavePolicyTypesMultiSelectField = (props: ComponentProps<typeof types.MultiSelectField>) => (
  <types.MultiSelectField itemsSecondaryAction={iconOf} {...props} />
);
