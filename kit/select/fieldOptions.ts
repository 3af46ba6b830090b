import type { ReactNode } from "react";
import { toArray } from "#core/lib/lists.ts";
import type { ChipAddition, ChipRecord } from "./SelectedChips.tsx";
import type { SelectModalData } from "./dialog/selection.ts";
import type { SelectModalProps } from "./dialog/SelectModal.tsx";
import type { SelectDialogOptions } from "./useSelectDialog.tsx";

/** Common options of fields for records. */
export type SelectFieldOptions = {
  /** "standard" is a row in the filter panel. */
  variant?: "outlined" | "standard";
  label?: ReactNode;
  placeholder?: string;
  required?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  className?: string;
  markDirty?: boolean;
  allowClear?: boolean;
  // Fields store the new value and then call `onChange`, `onClear` or `onDelete`. With `preventDefault…`, the callback has to store it.
  /** Receives the selected id, or the ids in the order of selection. */
  onChange?: (selection: any) => void;
  /** Receives the previous value. */
  onClear?: (before: any) => void;
  preventDefaultOnChange?: boolean;
  preventDefaultOnClear?: boolean;
} & Pick<SelectModalData, "exclude"> &
  Pick<SelectDialogOptions, "dialogTitle" | "dialogProps" | "dialogComponent" | "itemsSecondaryAction" | "disableSortButton"> &
  // `isNote` shows an icon with the record's note in each row
  Pick<SelectModalProps, "disableFilterButton" | "renderFilterList" | "isNote">;

/** Further options of fields for several records. */
export type MultiSelectFieldOptions = SelectFieldOptions &
  // with `maxWithSelected`, the values selected before do not count towards `max`
  Pick<SelectModalData, "max" | "maxWithSelected"> & {
    /** Disables an empty field if no further value is allowed. */
    disabledIfNoMax?: boolean;
    /** Stacks the chips, each as wide as the field. */
    fullWidthOptions?: boolean;
    /** Control at the end of each chip. */
    additionalCheapLabel?: ChipAddition;
    /** Returns the ids in a value of another format, such as records. */
    customGetMultiSelected?: (value: any) => string[];
    onDelete?: (id: string) => void;
    preventDefaultOnDelete?: boolean;
  };

/** Path of the value and source of the list. */
export type SelectFieldSource = Omit<SelectDialogOptions, "multi"> & {
  /** Dotted path of the value. */
  fieldName: string;
  /** Status of the selected records' names. */
  nameStatus?: "loading" | "error";
  itemDisabled?: SelectModalProps["disabled"];
  onOpen?: () => void;
  onSearchClear?: () => void;
};

export type SelectModalFieldProps = SelectFieldOptions &
  SelectFieldSource & {
    /** Renders the selected record. Without it, the field also has no placeholder. */
    getSelectedName?: (id: string) => ReactNode;
  };

export type MultiSelectModalFieldProps = MultiSelectFieldOptions &
  SelectFieldSource & {
    getChipsInfo?: (ids: string[]) => (ChipRecord | null | undefined)[];
    /** Shows the ids instead of their number. */
    showSelectedValues?: boolean;
  };

/** Returns the ids in the value of a field for several records. */
export const readSelectedIds = (
  value: unknown,
  { customGetMultiSelected = toArray }: Pick<MultiSelectFieldOptions, "customGetMultiSelected">,
): string[] => customGetMultiSelected(value).filter((id: string | undefined): id is string => !!id);
