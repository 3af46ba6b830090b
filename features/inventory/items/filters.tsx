/*
 * Provides the selectors for status and state, and the filters that the list of items offers. A
 * factory creates both selectors, so they share labels, placeholders and translated options. The
 * state selector also serves the item's form and the change dialog, so changes to it reach beyond
 * the filters.
 */
import type { ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import { inventoryStates } from "#common/records/inventory.ts";
import { UsersMultiSelectField } from "#features/users/public.ts";
import { InputSelectField } from "#kit/form/InputSelectField.tsx";
import type { FilterProps, SectionFilter, MultiFilterProps } from "#kit/section/SectionFilters.tsx";
import { InventoryTypesMultiSelectField } from "../types/pickers.tsx";

type SelectProps = Omit<ComponentProps<typeof InputSelectField>, "options">;

/**
 * Call this at module level only: a component created during rendering would be a new type each
 * time, and React would remount it. Callers can replace label and placeholder, but not the
 * options, which come after the spread props.
 */
const createSelect = (name: "status" | "state", values: readonly string[]) =>
  function InventorySelect(props: SelectProps) {
    const { t } = useTranslation("inventory");
    return (
      <InputSelectField
        label={t(`inventory:components.filters.dropdownLabel.${name}`)}
        placeholder={t(`inventory:components.filters.dropdownPlaceholder.${name}`)}
        {...props}
        options={values.map((value) => ({ value, label: t(`inventory:constants.${name}.${value}`) }))}
      />
    );
  };

/**
 * "all" is an additional choice for filtering, which the item actions never set as a status.
 */
export const InventoryStatusSelect = createSelect("status", ["all", "available", "inUse", "archived"]);
export const InventoryStateSelect = createSelect("state", inventoryStates);

/** Finds current employees, and former ones who still have items. */
const holderFilters = { status: "all", orWithThings: true };
/**
 * The constant filter object keeps its identity between renders, and its place after the props
 * makes it win over any `filters` passed in.
 */
const HoldersFilter = (props: MultiFilterProps) => <UsersMultiSelectField {...props} filters={holderFilters} />;

/** Filters for the list of items. */
export const filters: SectionFilter = {
  fields: [
    { name: "typeIds", needs: ["inventories.types.read"], MultiField: InventoryTypesMultiSelectField },
    { name: "status", SingleField: (props: FilterProps) => <InventoryStatusSelect {...props} isClearable /> },
    { name: "state", SingleField: (props: FilterProps) => <InventoryStateSelect {...props} isClearable /> },
    { name: "userIds", needs: ["users.module.read"], MultiField: HoldersFilter },
  ],
};
