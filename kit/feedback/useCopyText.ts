import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import { useSnackbarInitiator } from "./SnackbarHost.tsx";

/** Copies by selection, for pages over plain HTTP, where browsers have no clipboard API. */
function copyBySelection(text: string) {
  const field = document.createElement("textarea");
  field.value = text;
  field.style.position = "fixed";
  field.style.opacity = "0";
  const focused = document.activeElement as HTMLElement | null;
  // Next to the focused element, because an open dialog takes the focus back from elements outside of it.
  (focused?.parentElement ?? document.body).append(field);
  field.select();
  const isCopied = document.execCommand("copy");
  field.remove();
  focused?.focus();
  return isCopied;
}

async function copy(text: string) {
  try {
    if (!navigator.clipboard) return copyBySelection(text);
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}

/** Returns a function that copies text and resolves to whether that succeeded. Errors are shown to the user. */
export function useCopyText() {
  const { t } = useTranslation("core");
  const { show } = useSnackbarInitiator();
  return useCallback(
    async (text: string) => {
      const isCopied = await copy(text);
      if (!isCopied) show({ title: t("core:components.copyLinkButton.failed") }, "error");
      return isCopied;
    },
    [show, t],
  );
}
