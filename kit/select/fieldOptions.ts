import type { ReactNode } from "react";
import { firstOf, toArray } from "#core/lib/lists.ts";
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
  /** A field for several is disabled while it is empty and nothing may be added. */
  disabledIfNoMax?: boolean;
  /** Chips one below the other, as wide as the field. */
  fullWidthOptions?: boolean;
  additionalCheapLabel?: ChipAddition;
  /** Finds the ids in a value that holds something else, such as records. */
  customGetMultiSelected?: (value: any) => string[];
  // The field stores the value and then tells of it; with `preventDefault…` storing is left to whoever is told.
  /** Gets the id that was chosen, or the ids in the order in which they were ticked. */
  onChange?: (choice: any) => void;
  onDelete?: (id: string) => void;
  /** Gets what was chosen before. */
  onClear?: (before: any) => void;
  preventDefaultOnChange?: boolean;
  preventDefaultOnDelete?: boolean;
  preventDefaultOnClear?: boolean;
} & Pick<SelectModalData, "max" | "maxWithSelected" | "exclude"> &
  Pick<SelectDialogOptions, "dialogTitle" | "dialogProps" | "dialogComponent" | "itemsSecondaryAction" | "disableSortButton"> &
  Pick<SelectModalProps, "disableFilterButton" | "renderFilterList" | "isNote">;

export type SelectModalFieldProps = SelectFieldOptions &
  SelectDialogOptions & {
    /** Dotted path into the form's values. */
    fieldName: string;
    multi?: boolean;
    /** What a field for one shows for the id that it holds. */
    getSelectedName?: (id: string) => ReactNode;
    /** The chips of a field for several. */
    getChipsInfo?: (ids: string[]) => (ChipRecord | null | undefined)[];
    /** The ids themselves in place of their count. */
    showSelectedValues?: boolean;
    /** The names of what is chosen are on their way, or could not be had. */
    nameStatus?: "loading" | "error";
    itemDisabled?: SelectModalProps["disabled"];
    onOpen?: () => void;
    onSearchClear?: () => void;
  };

type Reading = Pick<SelectModalFieldProps, "multi" | "customGetMultiSelected">;

/** The ids that a form's value stands for. */
export const readChosen = (value: unknown, { multi, customGetMultiSelected = toArray }: Reading): string[] =>
  (multi ? customGetMultiSelected(value) : [firstOf(value as string)]).filter((id): id is string => !!id);
