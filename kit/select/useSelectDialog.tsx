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

/** What all openers of the dialog are told of the list and of the window. */
export type SelectDialogOptions = Pick<SelectModalData, "multi" | "loadMore" | "exclude" | "sort" | "search"> &
  Pick<SelectModalProps, "onSearch" | "onSort" | "onReload" | "onClose" | "itemsSecondaryAction" | "disableSortButton" | "recordsPlace"> & {
    /** A function for a list that is costly to make and needed only once somebody chooses. */
    list?: SelectModalItem[] | (() => SelectModalItem[]);
    status?: RequestStatus | null;
    onNextPage?: () => void;
    dialogTitle?: ReactNode;
    dialogProps?: ModalConfig["dialogProps"];
    /** Shown in place of the usual body; as a function it gets the handlers of that. */
    dialogComponent?: ReactElement | ((handlers: SelectHandlers) => ReactElement);
  };

type More = { surface: string; data: Partial<SelectModalData>; body?: SelectModalProps; onSelect: NonNullable<SelectHandlers["onSelect"]> };

const texts = "core:modals.selectModal";

type Look = Pick<SelectDialogOptions, "dialogTitle" | "dialogProps" | "multi"> & { surface: string };

/** The window around the dialog. */
export const selectWindow = (t: (key: string) => string, { dialogTitle, dialogProps, multi, surface }: Look): ModalConfig => ({
  title: dialogTitle || t(`${texts}.title`),
  dialogProps: mergeDeep({ slotProps: { paper: { className: surface } } }, dialogProps),
  // a little room above, where the marks of the focus would be cut
  dialogContentProps: { className: "-mt-1 flex flex-col pt-1" },
  buttons: [
    { title: t(`${texts}.buttonLabel.cancel`), action: "close", color: "error", variant: "outlined" },
    ...(multi ? [{ title: t(`${texts}.buttonLabel.select`), action: "select", variant: "contained" } as const] : []),
  ],
});

/** A window keeps the functions it was opened with: these find what they were last drawn as. */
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

/** Opens the dialog and keeps an open one in step with the list. */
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
    // whoever goes back from a form has nothing left to choose for; a menu that closes over its entry still waits for the choice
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
