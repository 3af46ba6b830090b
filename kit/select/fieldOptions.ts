import type { ReactNode } from "react";
import { toArray } from "#core/lib/lists.ts";
import type { ChipAddition, ChipRecord } from "./ChosenChips.tsx";
import type { SelectModalData } from "./dialog/choices.ts";
import type { SelectModalProps } from "./dialog/SelectModal.tsx";
import type { SelectDialogOptions } from "./useSelectDialog.tsx";

/** What a field that holds one record or several can be told, wherever its list comes from. */
export type SelectFieldOptions = {
  /** "standard" is a row of the filter drawer. */
  variant?: "outlined" | "standard";
  label?: ReactNode;
  placeholder?: string;
  required?: boolean;
  disabled?: boolean;
  readOnly?: boolean;
  className?: string;
  markDirty?: boolean;
  allowClear?: boolean;
  // The field stores the value and then tells of it; with `preventDefault…` storing is left to whoever is told.
  /** Gets the id that was chosen, or the ids in the order in which they were ticked. */
  onChange?: (choice: any) => void;
  /** Gets what was chosen before. */
  onClear?: (before: any) => void;
  preventDefaultOnChange?: boolean;
  preventDefaultOnClear?: boolean;
} & Pick<SelectModalData, "exclude"> &
  Pick<SelectDialogOptions, "dialogTitle" | "dialogProps" | "dialogComponent" | "itemsSecondaryAction" | "disableSortButton"> &
  Pick<SelectModalProps, "disableFilterButton" | "renderFilterList" | "isNote">;

/** What a field that holds several can be told besides. */
export type MultiSelectFieldOptions = SelectFieldOptions &
  Pick<SelectModalData, "max" | "maxWithSelected"> & {
    /** Disabled while it is empty and nothing may be added. */
    disabledIfNoMax?: boolean;
    /** Chips one below the other, as wide as the field. */
    fullWidthOptions?: boolean;
    additionalCheapLabel?: ChipAddition;
    /** Finds the ids in a value that holds something else, such as records. */
    customGetMultiSelected?: (value: any) => string[];
    onDelete?: (id: string) => void;
    preventDefaultOnDelete?: boolean;
  };

/** Where the value stands in the form, and where the list comes from. */
export type SelectFieldSource = Omit<SelectDialogOptions, "multi"> & {
  /** Dotted path into the form's values. */
  fieldName: string;
  /** The names of what is chosen are on their way, or could not be had. */
  nameStatus?: "loading" | "error";
  itemDisabled?: SelectModalProps["disabled"];
  onOpen?: () => void;
  onSearchClear?: () => void;
};

export type SelectModalFieldProps = SelectFieldOptions &
  SelectFieldSource & {
    /** What is shown for the id that the field holds. */
    getSelectedName?: (id: string) => ReactNode;
  };

export type MultiSelectModalFieldProps = MultiSelectFieldOptions &
  SelectFieldSource & {
    getChipsInfo?: (ids: string[]) => (ChipRecord | null | undefined)[];
    /** The ids themselves in place of their count. */
    showSelectedValues?: boolean;
  };

/** The ids that the value of a field for several stands for. */
export const readSeveral = (
  value: unknown,
  { customGetMultiSelected = toArray }: Pick<MultiSelectFieldOptions, "customGetMultiSelected">,
): string[] => customGetMultiSelected(value).filter((id: string | undefined): id is string => !!id);
