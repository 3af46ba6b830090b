import { SaveRegular } from "@fluentui/react-icons";
import useMediaQuery from "@mui/material/useMediaQuery";
import type { Theme } from "@mui/material/styles";
import { useEventCallback } from "@mui/material/utils";
import { use, useCallback, useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { NavigationBlockContext } from "#core/navigation/RouterRoot.tsx";
import { useModalManager } from "../modal/ModalManagerContext.ts";
import type { ModalButton, ModalHandler } from "../modal/types.ts";

type ConfirmNavigationOptions = {
  /** Whether leaving requires a confirmation. */
  confirm?: boolean;
  buttons?: ModalButton[];
  /** Handlers that run before the navigation and cancel it by returning false. "draft" saves the form's values. */
  actions?: Record<string, (...args: Parameters<ModalHandler>) => unknown>;
  /** Shows a button for the action "draft". */
  isDraft?: boolean;
};

const texts = "core:hooks.confirmNavigation";

/** Returns functions that open and close the confirmation for leaving unsaved changes. */
export function useUnsavedChangesDialog({ buttons = [], actions = {}, isDraft = false }: Omit<ConfirmNavigationOptions, "confirm"> = {}) {
  const { t } = useTranslation("core");
  const { open, close, params } = useModalManager();
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("md"));
  const dialogId = useRef("");
  const proceedRef = useRef(() => {});

  const openDialog = useEventCallback((proceed: () => void) => {
    proceedRef.current = proceed;
    // If the user presses back again, the open dialog stays and leads to the latest target.
    const isOpen = !!params(dialogId.current);
    if (isOpen) return;
    const closeAndProceed = (id: string) => {
      close(id);
      proceedRef.current();
    };
    const ownActions = Object.entries(actions).map(([name, run]): [string, ModalHandler] => [
      name,
      (...args) => {
        if (run(...args) === false) close(args[0]);
        else closeAndProceed(args[0]);
      },
    ]);
    const cancel: ModalButton = { title: t(`${texts}.buttons.cancel`), action: "close", variant: "outlined", color: "error" };
    const leave: ModalButton = { title: t(`${texts}.buttons.confirm`), action: "confirm", variant: "contained", color: "error" };
    const draftIcon = isNarrow ? <SaveRegular fontSize={16} /> : undefined;
    const draft: ModalButton = { title: t(`${texts}.buttons.saveDraft`), action: "draft", variant: "outlined", startIcon: draftIcon };
    const draftButtons = isDraft ? [draft] : [];
    const order = isNarrow ? [leave, cancel, ...draftButtons, ...buttons] : [cancel, ...draftButtons, ...buttons, leave];
    dialogId.current = open({
      title: t(`${texts}.title`),
      component: <div className="p-5 text-text">{t(`${texts}.message`)}</div>,
      actions: { confirm: closeAndProceed, ...Object.fromEntries(ownActions) },
      buttons: order.map((button) => ({ ...button, fullWidth: isNarrow })),
    });
  });
  const closeDialog = useCallback(() => close(dialogId.current), [close]);
  return { openDialog, closeDialog };
}

/** Asks for confirmation before the user leaves a page with unsaved changes. */
export function useConfirmNavigation({ confirm = false, ...options }: ConfirmNavigationOptions = {}) {
  const { block } = use(NavigationBlockContext);
  const { openDialog, closeDialog } = useUnsavedChangesDialog(options);
  // A ref, so that the first typed letter does not re-render the whole form.
  const unblock = useRef<() => void>(undefined);
  const isMounted = useRef(false);
  const updateBlockState = useCallback(
    (hasChanges: boolean) => {
      unblock.current?.();
      // A response that arrives after leaving the page must not block further navigations.
      unblock.current = hasChanges && isMounted.current ? block(openDialog) : undefined;
      // An open dialog has nothing to confirm any more.
      if (!hasChanges) closeDialog();
      return hasChanges;
    },
    [block, openDialog, closeDialog],
  );
  useEffect(() => {
    isMounted.current = true;
    updateBlockState(confirm);
    return () => {
      isMounted.current = false;
      updateBlockState(false);
    };
  }, [confirm, updateBlockState]);

  /** Asks for confirmation without a navigation, for forms in dialogs. */
  const leave = (proceed: () => void) => {
    if (!unblock.current) return proceed();
    openDialog(() => {
      updateBlockState(false);
      proceed();
    });
  };
  return { updateBlockState, leave, isMounted: () => isMounted.current };
}
