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
  isDraft?: boolean;
};

const texts = "core:hooks.confirmNavigation";

/** The confirmation shown before unsaved changes are lost. */
export function useLossQuestion({ buttons = [], actions = {}, isDraft = false }: Omit<ConfirmNavigationOptions, "confirm"> = {}) {
  const { t } = useTranslation("core");
  const { open, close, params } = useModalManager();
  const isNarrow = useMediaQuery((theme: Theme) => theme.breakpoints.down("md"));
  const question = useRef("");
  const wayOn = useRef(() => {});

  const ask = useEventCallback((proceed: () => void) => {
    wayOn.current = proceed;
    // Back was pressed again while the dialog is open.
    if (params(question.current)) return;
    const goOn = (id: string) => {
      close(id);
      wayOn.current();
    };
    const withOwn = Object.entries(actions).map(([name, run]): [string, ModalHandler] => [
      name,
      (...args) => {
        if (run(...args) === false) close(args[0]);
        else goOn(args[0]);
      },
    ]);
    const cancel: ModalButton = { title: t(`${texts}.buttons.cancel`), action: "close", variant: "outlined", color: "error" };
    const leave: ModalButton = { title: t(`${texts}.buttons.confirm`), action: "confirm", variant: "contained", color: "error" };
    const draft: ModalButton = { title: t(`${texts}.buttons.saveDraft`), action: "draft", variant: "outlined" };
    const drafts = isDraft ? [isNarrow ? { ...draft, startIcon: <SaveRegular fontSize={16} /> } : draft] : [];
    const order = isNarrow ? [leave, cancel, ...drafts, ...buttons] : [cancel, ...drafts, ...buttons, leave];
    question.current = open({
      title: t(`${texts}.title`),
      component: <div className="p-5 text-text">{t(`${texts}.message`)}</div>,
      actions: { confirm: goOn, ...Object.fromEntries(withOwn) },
      buttons: order.map((button) => ({ ...button, fullWidth: isNarrow })),
    });
  });
  const drop = useCallback(() => close(question.current), [close]);
  return { ask, drop };
}

/** Asks for confirmation before the user leaves a page with unsaved changes. */
export function useConfirmNavigation({ confirm = false, ...options }: ConfirmNavigationOptions = {}) {
  const { block } = use(NavigationBlockContext);
  const { ask, drop } = useLossQuestion(options);
  // a ref, so that the first typed letter does not render the whole form again
  const release = useRef<() => void>(undefined);
  const isHere = useRef(false);
  const updateBlockState = useCallback(
    (flag: boolean) => {
      release.current?.();
      // Ignores responses that arrive after leaving the page.
      release.current = flag && isHere.current ? block(ask) : undefined;
      // the form was closed in another way, or has no unsaved changes any more
      if (!flag) drop();
      return flag;
    },
    [block, ask, drop],
  );
  useEffect(() => {
    isHere.current = true;
    updateBlockState(confirm);
    return () => {
      isHere.current = false;
      updateBlockState(false);
    };
  }, [confirm, updateBlockState]);

  /** Asks for confirmation without a navigation, for forms in dialogs. */
  const leave = (proceed: () => void) => {
    if (!release.current) return proceed();
    ask(() => {
      updateBlockState(false);
      proceed();
    });
  };
  return { updateBlockState, leave, isHere: () => isHere.current };
}
