import { useEffect, useRef, type ReactElement, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useMountEffect } from "#core/hooks/useEffectOn.ts";
import { isSame } from "#core/lib/same.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { mergeDeep } from "#core/lib/record.ts";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import type { ModalConfig } from "../modal/types.ts";
import type { SelectModalData, SelectModalItem } from "./dialog/selection.ts";
import { SelectModal, type SelectHandlers, type SelectModalProps } from "./dialog/SelectModal.tsx";
import { useLatest } from "./useLatest.ts";

/** Common options of everything that opens the dialog. */
export type SelectDialogOptions = Pick<SelectModalData, "multi" | "loadMore" | "exclude" | "sort" | "search"> &
  Pick<SelectModalProps, "onSearch" | "onSort" | "onReload" | "onClose" | "itemsSecondaryAction" | "disableSortButton" | "creationPage"> & {
    /** Pass a function if the list is expensive to create. */
    list?: SelectModalItem[] | (() => SelectModalItem[]);
    status?: RequestStatus | null;
    onNextPage?: () => void;
    dialogTitle?: ReactNode;
    dialogProps?: ModalConfig["dialogProps"];
    /** Replaces the default body. Functions receive its handlers. */
    dialogComponent?: ReactElement | ((handlers: SelectHandlers) => ReactElement);
  };

type DialogConfig = {
  paperClassName: string;
  data: Partial<SelectModalData>;
  body?: SelectModalProps;
  onSelect: NonNullable<SelectHandlers["onSelect"]>;
};

const texts = "core:modals.selectModal";

type WindowOptions = Pick<SelectDialogOptions, "dialogTitle" | "dialogProps" | "multi"> & { paperClassName: string };

/** Returns the modal configuration of the dialog. */
export const selectDialogConfig = (
  t: (key: string) => string,
  { dialogTitle, dialogProps, multi, paperClassName }: WindowOptions,
): ModalConfig => ({
  title: dialogTitle || t(`${texts}.title`),
  dialogProps: mergeDeep({ slotProps: { paper: { className: paperClassName } } }, dialogProps),
  // Leaves space for focus rings at the top.
  dialogContentProps: { className: "-mt-1 flex flex-col pt-1" },
  buttons: [
    { title: t(`${texts}.buttonLabel.cancel`), action: "close", color: "error", variant: "outlined" },
    ...(multi ? [{ title: t(`${texts}.buttonLabel.select`), action: "select", variant: "contained" } as const] : []),
  ],
});

/** Returns a function that copies props for a modal. A modal keeps the props of its opening, so the functions in the copy call the latest ones. */
function useStableHandlers<T extends object>(props: T) {
  const latest = useLatest(props);
  return (): T =>
    Object.fromEntries(
      Object.entries(props).map(([name, value]) => [
        name,
        typeof value === "function" ? (...args: unknown[]) => (latest.current as Record<string, Function>)[name]?.(...args) : value,
      ]),
    ) as T;
}

/** Returns a function that opens the dialog, and keeps an open dialog up to date. */
export function useSelectDialog(options: SelectDialogOptions, { paperClassName, data: initialData, body, onSelect }: DialogConfig) {
  const { list = [], status, multi = false, loadMore, exclude, sort, search, dialogTitle, dialogProps, dialogComponent } = options;
  const { onSearch, onSort, onReload, onClose, onNextPage, itemsSecondaryAction, disableSortButton, creationPage } = options;
  const { t } = useTranslation("core");
  const manager = useModalManager();
  const dialogId = useRef("");
  const shownData = useRef<SelectModalData>(undefined);
  const common = { onSearch, onSort, onReload, onLoadMore: onNextPage, itemsSecondaryAction, disableSortButton, creationPage };
  const readHandlers = useStableHandlers<SelectModalProps>({ ...common, ...body, onSelect, onClose });

  const createData = (items: SelectModalItem[]): SelectModalData => ({
    multi,
    loadMore,
    exclude,
    sort,
    search,
    status,
    ...initialData,
    list: items,
  });
  // Updates an open dialog after every render. A list from a function is only created once.
  useEffect(() => {
    if (!shownData.current || !manager.params(dialogId.current)) return;
    const data = createData(typeof list === "function" ? shownData.current.list : list);
    if (isSame(data, shownData.current)) return;
    shownData.current = data;
    manager.dispatch({ type: "data", id: dialogId.current, value: data });
  });
  const openedUrl = useRef("");
  useMountEffect(() => () => {
    // Closes the dialog if the page changes, but not if only the menu that contained its button closes.
    if (manager.params(dialogId.current) && location.href !== openedUrl.current) manager.close(dialogId.current);
  });

  return () => {
    const handlers = readHandlers();
    const component = typeof dialogComponent === "function" ? dialogComponent(handlers) : dialogComponent;
    shownData.current = createData(typeof list === "function" ? list() : list);
    openedUrl.current = location.href;
    dialogId.current = manager.open({
      ...selectDialogConfig(t, { dialogTitle, dialogProps, multi, paperClassName }),
      component: component ?? <SelectModal {...handlers} />,
      data: shownData.current,
    });
  };
}
