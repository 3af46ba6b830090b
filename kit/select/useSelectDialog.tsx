import { useEffect, useRef, type ReactElement, type ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useMountEffect } from "#core/hooks/useChangeEffect.ts";
import { isSame } from "#core/lib/same.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { mergeDeep } from "#core/lib/record.ts";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import type { ModalConfig } from "../modal/types.ts";
import type { SelectModalData, SelectModalItem } from "./dialog/choices.ts";
import { SelectModal, type SelectHandlers, type SelectModalProps } from "./dialog/SelectModal.tsx";
import { useLatest } from "./useLatest.ts";

/** Common options of everything that opens the dialog. */
export type SelectDialogOptions = Pick<SelectModalData, "multi" | "loadMore" | "exclude" | "sort" | "search"> &
  Pick<SelectModalProps, "onSearch" | "onSort" | "onReload" | "onClose" | "itemsSecondaryAction" | "disableSortButton" | "recordsPlace"> & {
    /** Pass a function if the list is expensive to create. */
    list?: SelectModalItem[] | (() => SelectModalItem[]);
    status?: RequestStatus | null;
    onNextPage?: () => void;
    dialogTitle?: ReactNode;
    dialogProps?: ModalConfig["dialogProps"];
    /** Replaces the default body. Functions receive its handlers. */
    dialogComponent?: ReactElement | ((handlers: SelectHandlers) => ReactElement);
  };

type More = { surface: string; data: Partial<SelectModalData>; body?: SelectModalProps; onSelect: NonNullable<SelectHandlers["onSelect"]> };

const texts = "core:modals.selectModal";

type Look = Pick<SelectDialogOptions, "dialogTitle" | "dialogProps" | "multi"> & { surface: string };

/** Returns the modal configuration of the dialog. */
export const selectWindow = (t: (key: string) => string, { dialogTitle, dialogProps, multi, surface }: Look): ModalConfig => ({
  title: dialogTitle || t(`${texts}.title`),
  dialogProps: mergeDeep({ slotProps: { paper: { className: surface } } }, dialogProps),
  // Leaves space for focus rings at the top.
  dialogContentProps: { className: "-mt-1 flex flex-col pt-1" },
  buttons: [
    { title: t(`${texts}.buttonLabel.cancel`), action: "close", color: "error", variant: "outlined" },
    ...(multi ? [{ title: t(`${texts}.buttonLabel.select`), action: "select", variant: "contained" } as const] : []),
  ],
});

/** Returns the latest props in a stable object, because modals keep their initial functions. */
function useNewest<T extends object>(props: T) {
  const newest = useLatest(props);
  return (): T =>
    Object.fromEntries(
      Object.entries(props).map(([name, value]) => [
        name,
        typeof value === "function" ? (...args: unknown[]) => (newest.current as Record<string, Function>)[name]?.(...args) : value,
      ]),
    ) as T;
}

/** Returns a function that opens the dialog, and keeps an open dialog up to date. */
export function useSelectDialog(options: SelectDialogOptions, { surface, data: more, body, onSelect }: More) {
  const { list = [], status, multi = false, loadMore, exclude, sort, search, dialogTitle, dialogProps, dialogComponent } = options;
  const { onSearch, onSort, onReload, onClose, onNextPage, itemsSecondaryAction, disableSortButton, recordsPlace } = options;
  const { t } = useTranslation("core");
  const manager = useModalManager();
  const opened = useRef("");
  const shown = useRef<SelectModalData>(undefined);
  const common = { onSearch, onSort, onReload, onLoadMore: onNextPage, itemsSecondaryAction, disableSortButton, recordsPlace };
  const newest = useNewest<SelectModalProps>({ ...common, ...body, onSelect, onClose });

  const build = (items: SelectModalItem[]): SelectModalData => ({
    multi,
    loadMore,
    exclude,
    sort,
    search,
    status,
    ...more,
    list: items,
  });
  useEffect(() => {
    if (!shown.current || !manager.params(opened.current)) return;
    const data = build(typeof list === "function" ? shown.current.list : list);
    if (isSame(data, shown.current)) return;
    shown.current = data;
    manager.dispatch({ type: "data", id: opened.current, value: data });
  });
  const openedAt = useRef("");
  useMountEffect(() => () => {
    // Closes the dialog if the page changes, but not if only the menu that contained its button closes.
    if (manager.params(opened.current) && location.href !== openedAt.current) manager.close(opened.current);
  });

  return () => {
    const handlers = newest();
    const component = typeof dialogComponent === "function" ? dialogComponent(handlers) : dialogComponent;
    shown.current = build(typeof list === "function" ? list() : list);
    openedAt.current = location.href;
    opened.current = manager.open({
      ...selectWindow(t, { dialogTitle, dialogProps, multi, surface }),
      component: component ?? <SelectModal {...handlers} />,
      data: shown.current,
    });
  };
}
