import { useCallback, useState, type ComponentProps } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { firstOf } from "#core/lib/lists.ts";
import { useCoreTranslations } from "#core/i18n/CoreWords.tsx";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import { sortByNumber, type SelectModalData, type SelectModalItem } from "./dialog/choices.ts";
import type { SelectModalProps } from "./dialog/SelectModal.tsx";
import { readSeveral, type MultiSelectFieldOptions, type SelectFieldOptions, type SelectModalFieldProps } from "./fieldOptions.ts";
import { MultiSelectModalField } from "./MultiSelectModalField.tsx";
import { RecordSelectModal, toItem, type PickedRecord, type RecordListOptions, type RecordSource } from "./RecordSelectModal.tsx";
import { selectWindow } from "./useSelectDialog.tsx";
import { SelectModalButton, SelectModalIconButton, surface } from "./SelectModalButton.tsx";
import { SelectModalField } from "./SelectModalField.tsx";
import { pickerTexts } from "../section/words.ts";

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
type Several = Pick<PickerOptions, "filters"> & { dialogTitle?: string; onSelect: (ids: string[]) => void };
type PickerFieldProps = SelectFieldOptions &
  PickerOptions &
  Pick<SelectModalFieldProps, "getSelectedName" | "itemDisabled"> & { name?: string };
type MultiPickerFieldProps = MultiSelectFieldOptions & Omit<PickerFieldProps, "getSelectedName">;
type PickerButtonProps<P> = Omit<P, "list" | "status"> & PickerOptions;

const none: SelectModalItem[] = [];
const keepOrder = () => {};

/** Creates the pickers of a kind: two form fields and two buttons. */
export function recordPickers<T extends PickedRecord>({ texts, one, many, ...source }: RecordPickers<T>) {
  const [namespace] = texts.split(":");
  const words = pickerTexts(texts);

  /** The texts load with the first picker. Until then, the labels are blank. */
  function useTexts() {
    const { t, ready } = useTranslation(namespace, { useSuspense: false });
    return (key: string) => (ready ? t(key) : "\u00a0");
  }

  /** Returns the state and operations that all pickers share. */
  function useRecordList(options: PickerOptions, ids: string[] = []) {
    const { autoload = true, externalList, disableSortButton, filters, relations, sortBy, extraItems } = options;
    const known = new Map([...(extraItems ?? none), ...(externalList ?? none)].map((item) => [item.id, item]));
    const { t } = useCoreTranslations();
    const { records, gone, status, reload } = source.hooks.useChosen(
      ids.filter((id) => !known.has(id)),
      { autoload: autoload && !externalList, filters, relations },
    );
    for (const record of records) known.set(record.id, toItem(record, source.nameOf));
    // Deleted records are displayed as such, because the service would reject them.
    for (const id of gone) known.set(id, { id, name: t("core:modals.selectModal.gone") });
    const list = { source, filters, relations, sortBy, extraItems };
    const [isAscending, setAscending] = useState(false);
    const orderOf = (items: SelectModalItem[]) => {
      if (disableSortButton) return { list: items, onSort: keepOrder };
      if (!sortBy) return { list: items };
      const sort = { orderDir: isAscending ? "asc" : "desc" };
      return { list: sortByNumber(items, sortBy, isAscending), sort, onSort: () => setAscending(!isAscending) };
    };
    return {
      status,
      reload,
      find: (id: string) => known.get(id),
      dialog: externalList
        ? orderOf(externalList)
        : { dialogComponent: (handlers: SelectModalProps) => <RecordSelectModal {...handlers} {...list} /> },
    };
  }

  /** Returns the common props of both fields. */
  function useRecordField(props: PickerFieldProps | MultiPickerFieldProps, name: string, ids: string[]) {
    const { autoload, externalList, filters, relations, sortBy, extraItems, ...field } = props;
    const { find, status, reload, dialog } = useRecordList(props, ids);
    const nameStatus = status === "success" ? undefined : status;
    return { find, field: { ...dialog, ...field, fieldName: name, nameStatus, onReload: reload } };
  }

  return {
    SingleSelectField({ name = one, label, placeholder, dialogTitle, ...props }: PickerFieldProps) {
      const text = useTexts();
      const chosen = firstOf(useWatch({ name }) as string);
      const { find, field } = useRecordField(props, name, chosen ? [chosen] : []);
      return (
        <SelectModalField
          getSelectedName={(id) => find(id)?.name}
          {...field}
          label={label ?? text(words.SingleSelectField.label)}
          placeholder={placeholder ?? text(words.SingleSelectField.placeholder)}
          dialogTitle={dialogTitle ?? text(words.SingleSelectField.dialogTitle)}
        />
      );
    },
    MultiSelectField({ name = many, label, placeholder, ...props }: MultiPickerFieldProps) {
      const text = useTexts();
      const { extraItems = none } = props;
      const { find, field } = useRecordField(props, name, readSeveral(useWatch({ name }), props));
      return (
        <MultiSelectModalField
          {...field}
          getChipsInfo={(ids) => ids.map((id) => (extraItems.some((item) => item.id === id) ? undefined : find(id)))}
          label={label ?? text(words.MultiSelectField.label)}
          placeholder={placeholder ?? text(words.MultiSelectField.placeholder)}
        />
      );
    },
    SelectButton(props: PickerButtonProps<ComponentProps<typeof SelectModalButton>>) {
      const text = useTexts();
      const { dialog } = useRecordList(props);
      return (
        <SelectModalButton
          dialogTitle={text(props.multi ? words.MultiSelectField.placeholder : words.SingleSelectField.dialogTitle)}
          {...dialog}
          {...props}
        />
      );
    },
    /** Returns a function that opens the dialog and resolves to the selected records, for menu entries. */
    useChooseSeveral({ sortBy }: Pick<PickerOptions, "sortBy"> = {}) {
      const { t } = useTranslation("core");
      const { open } = useModalManager();
      return useCallback(
        ({ dialogTitle, filters, onSelect }: Several) => {
          const data: SelectModalData = { multi: true, list: none, selectedIds: [], showSelectAll: true };
          const component = <RecordSelectModal {...{ source, sortBy, filters }} onSelect={(ids) => onSelect([ids].flat())} />;
          open({ ...selectWindow(t, { dialogTitle, multi: true, surface }), component, data });
        },
        [t, open, sortBy],
      );
    },
    SelectIconButton(props: PickerButtonProps<ComponentProps<typeof SelectModalIconButton>>) {
      const text = useTexts();
      const { dialog } = useRecordList(props);
      return <SelectModalIconButton dialogTitle={text(words.SingleSelectField.dialogTitle)} {...dialog} {...props} />;
    },
  };
}
