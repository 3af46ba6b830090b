/*
 * Builds form fields and buttons for one kind of record from its hooks and translation keys. The
 * fields read their ids from the form, and `useRecordList` resolves these to names and prepares
 * the dialog, which either receives a finished list or loads the records itself. The buttons use
 * the same function without ids. `useSelectSeveral` bypasses it and opens the dialog directly. The
 * returned pickers call hooks, so they have to be created once per kind, outside of rendering.
 */
import { useCallback, useState, type ComponentProps } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { firstOf } from "#core/lib/lists.ts";
import { useCoreTranslations } from "#core/i18n/CoreTranslations.tsx";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import { sortByNumber, type SelectModalData, type SelectModalItem } from "./dialog/selection.ts";
import type { SelectModalProps } from "./dialog/SelectModal.tsx";
import { readSelectedIds, type MultiSelectFieldOptions, type SelectFieldOptions, type SelectModalFieldProps } from "./fieldOptions.ts";
import { MultiSelectModalField } from "./MultiSelectModalField.tsx";
import { RecordSelectModal, toItem, type PickedRecord, type RecordListOptions, type RecordSource } from "./RecordSelectModal.tsx";
import { selectDialogConfig } from "./useSelectDialog.tsx";
import { SelectModalButton, SelectModalIconButton, paperClassName } from "./SelectModalButton.tsx";
import { SelectModalField } from "./SelectModalField.tsx";
import { pickerTexts } from "../section/translationKeys.ts";

type RecordPickers<T extends PickedRecord> = RecordSource<T> & {
  /** Translation key of the fields' texts: "positions:components". */
  texts: string;
  /** Default form fields for one and for several records. */
  one: string;
  many: string;
};

type PickerOptions = RecordListOptions & {
  /** Loads the list at once instead of when the picker opens. */
  autoload?: boolean;
  /** Replaces the list. Without a sort button, its order is kept. */
  externalList?: SelectModalItem[];
  disableSortButton?: boolean;
};
type SelectSeveralOptions = Pick<PickerOptions, "filters"> &
  Pick<SelectModalData, "exclude"> & { dialogTitle?: string; onSelect: (ids: string[]) => void };
type PickerFieldProps = SelectFieldOptions &
  PickerOptions &
  Pick<SelectModalFieldProps, "getSelectedName" | "itemDisabled"> & { name?: string };
/**
 * `getSelectedName` is left out, because chips get their records from `getChipsInfo`.
 */
type MultiPickerFieldProps = MultiSelectFieldOptions & Omit<PickerFieldProps, "getSelectedName">;
/**
 * Callers pass `externalList` instead of `list`, or leave both out to have the records loaded.
 */
type PickerButtonProps<P> = Omit<P, "list" | "status"> & PickerOptions;

const none: SelectModalItem[] = [];
/** As `onSort`, prevents the dialog from sorting the list. */
const keepOrder = () => {};
/**
 * A no-break space, because an ordinary one collapses and the label would lose its height.
 */
const blankLabel = "\u00a0";

/** Creates the pickers of a kind: two form fields and two buttons. */
export function recordPickers<T extends PickedRecord>({ texts, one, many, ...source }: RecordPickers<T>) {
  // The part before the colon is the i18next namespace: "positions" in "positions:components".
  const [namespace] = texts.split(":");
  const translationKeys = pickerTexts(texts);

  /** The texts load with the first picker. Until then, the labels are blank, but keep their height. */
  function useTexts() {
    // Without `useSuspense: false`, the first picker would suspend and the nearest boundary would
    // replace the surrounding form with its fallback.
    const { t, ready } = useTranslation(namespace, { useSuspense: false });
    return (key: string) => (ready ? t(key) : blankLabel);
  }

  /** Returns the state and operations that all pickers share. */
  function useRecordList(options: PickerOptions, ids: string[] = []) {
    const { autoload = true, externalList, disableSortButton, filters, relations, sortBy, extraItems } = options;
    // Items that the caller supplies need no request: with the ids "a" and "b" and an extra item
    // "a", only "b" is looked up. If both lists contain an id, the one in `externalList` wins,
    // because it is added last.
    const itemsById = new Map([...(extraItems ?? none), ...(externalList ?? none)].map((item) => [item.id, item]));
    const { t } = useCoreTranslations();
    const { records, deletedIds, status, reload } = source.hooks.useSelected(
      ids.filter((id) => !itemsById.has(id)),
      { autoload: autoload && !externalList, filters, relations },
    );
    for (const record of records) itemsById.set(record.id, toItem(record, source.nameOf));
    // Deleted records are displayed as such, because the service would reject them.
    for (const id of deletedIds) itemsById.set(id, { id, name: t("core:modals.selectModal.gone") });
    const listProps = { source, filters, relations, sortBy, extraItems };
    // Only used for an `externalList` with `sortBy`, which therefore starts in descending order.
    // Each toggle renders the picker again with a newly sorted list.
    const [isAscending, setAscending] = useState(false);
    const sortedProps = (items: SelectModalItem[]) => {
      // Checked first, so the caller's order is kept even if `sortBy` is set.
      if (disableSortButton) return { list: items, onSort: keepOrder };
      // Without `onSort`, the dialog sorts by name.
      if (!sortBy) return { list: items };
      const orderDir = isAscending ? "asc" : "desc";
      return { list: sortByNumber(items, sortBy, orderDir), sort: { orderDir }, onSort: () => setAscending(!isAscending) };
    };
    return {
      status,
      reload,
      // Returns undefined while a record is still loading or if its request failed. The fields
      // receive `status` for these cases.
      find: (id: string) => itemsById.get(id),
      dialog: externalList
        ? sortedProps(externalList)
        : { dialogComponent: (handlers: SelectModalProps) => <RecordSelectModal {...handlers} {...listProps} /> },
    };
  }

  /** Returns the common props of both fields. */
  function useRecordField(props: PickerFieldProps | MultiPickerFieldProps, name: string, ids: string[]) {
    // Separates the options that `useRecordList` has already applied from the props for the field.
    // `disableSortButton` stays in `field`.
    const { autoload, externalList, filters, relations, sortBy, extraItems, ...field } = props;
    const { find, status, reload, dialog } = useRecordList(props, ids);
    const nameStatus = status === "success" ? undefined : status;
    // The order matters: the caller's props replace those in `dialog`, such as `dialogComponent`,
    // but cannot replace the last three, which belong to the looked-up records.
    return { find, field: { ...dialog, ...field, fieldName: name, nameStatus, onReload: reload } };
  }

  return {
    SingleSelectField({ name = one, label, placeholder, dialogTitle, ...props }: PickerFieldProps) {
      const text = useTexts();
      // An empty value results in no ids, so no name is looked up.
      const selected = firstOf(useWatch({ name }) as string);
      const { find, field } = useRecordField(props, name, selected ? [selected] : []);
      return (
        <SelectModalField
          getSelectedName={(id) => find(id)?.name}
          {...field}
          label={label ?? text(translationKeys.SingleSelectField.label)}
          placeholder={placeholder ?? text(translationKeys.SingleSelectField.placeholder)}
          dialogTitle={dialogTitle ?? text(translationKeys.SingleSelectField.dialogTitle)}
        />
      );
    },
    MultiSelectField({ name = many, label, placeholder, ...props }: MultiPickerFieldProps) {
      const text = useTexts();
      const { extraItems = none } = props;
      // Uses the caller's `customGetMultiSelected` for values in another format and drops empty
      // ids. `getChipsInfo` below returns one entry per id in the same order, with undefined for
      // extra items: for "x" and "core" with the extra item "x", these are undefined and the item
      // of "core".
      const { find, field } = useRecordField(props, name, readSelectedIds(useWatch({ name }), props));
      return (
        <MultiSelectModalField
          {...field}
          getChipsInfo={(ids) => ids.map((id) => (extraItems.some((item) => item.id === id) ? undefined : find(id)))}
          label={label ?? text(translationKeys.MultiSelectField.label)}
          placeholder={placeholder ?? text(translationKeys.MultiSelectField.placeholder)}
        />
      );
    },
    // Without ids, only the dialog is prepared. The caller's props come last and replace the
    // default title and the dialog's props.
    SelectButton(props: PickerButtonProps<ComponentProps<typeof SelectModalButton>>) {
      const text = useTexts();
      const { dialog } = useRecordList(props);
      return (
        <SelectModalButton
          dialogTitle={text(props.multi ? translationKeys.MultiSelectField.placeholder : translationKeys.SingleSelectField.dialogTitle)}
          {...dialog}
          {...props}
        />
      );
    },
    /** Returns a function that opens the dialog, for menu entries. */
    useSelectSeveral({ sortBy }: Pick<PickerOptions, "sortBy"> = {}) {
      const { t } = useTranslation("core");
      const { open } = useModalManager();
      // The function stays the same until `t`, `open` or `sortBy` changes, so a `sortBy` created
      // in each render would defeat this. `source` is no dependency, because it is fixed when the
      // pickers are created.
      return useCallback(
        ({ dialogTitle, filters, exclude, onSelect }: SelectSeveralOptions) => {
          // Each opening starts with an empty selection. The list is empty too, because
          // `RecordSelectModal` gets the records from `source`.
          const data: SelectModalData = { multi: true, list: none, selectedIds: [], exclude, showSelectAll: true };
          // `onSelect` can receive one id or several; flattening turns "a" into ["a"] and leaves
          // ["a", "b"] as it is.
          const component = <RecordSelectModal {...{ source, sortBy, filters }} onSelect={(ids) => onSelect([ids].flat())} />;
          // Unlike `useSelectDialog`, this neither updates the open dialog nor closes it when the
          // page changes. It keeps the options of its opening.
          open({ ...selectDialogConfig(t, { dialogTitle, multi: true, paperClassName }), component, data });
        },
        [t, open, sortBy],
      );
    },
    SelectIconButton(props: PickerButtonProps<ComponentProps<typeof SelectModalIconButton>>) {
      const text = useTexts();
      const { dialog } = useRecordList(props);
      return <SelectModalIconButton dialogTitle={text(translationKeys.SingleSelectField.dialogTitle)} {...dialog} {...props} />;
    },
  };
}
