import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import type { ModalManagerValue } from "#kit/modal/ModalManagerContext.ts";
import type { AddChatOptions } from "./AddChatForm.tsx";

const AddChatForm = lazyNamed(() => import("./AddChatForm.tsx"), "AddChatForm");
const texts = "messages:modals.addChat";

export type OpenAddChatOptions = AddChatOptions & {
  navigate: (url: string) => unknown;
  /** Returns whether the page on which the user opened the dialog is still open. */
  isCurrentPage: () => boolean;
  /** Called when the dialog is closed without creating a chat. */
  onCancel?: () => void;
};

export const addChatDialogId = "add-chat";

/** Opens the dialog for a new chat, which then opens the created chat. */
export async function openAddChat(open: ModalManagerValue["open"], { navigate, isCurrentPage, onCancel, ...options }: OpenAddChatOptions) {
  await Promise.allSettled([loadNamespaces("messages"), AddChatForm.preload()]);
  // the user may have left the page while the dialog's code was loading
  if (!isCurrentPage()) return;
  let isCreated = false;
  open({
    id: addChatDialogId,
    title: translate(`${texts}.title`),
    component: (
      <AddChatForm
        {...options}
        onCreated={(url: string) => {
          isCreated = true;
          void navigate(url);
        }}
      />
    ),
    dialogProps: { maxWidth: "xs", fullWidth: true },
    buttons: formButtons(translate(`${texts}.buttons.cancel`), translate(`${texts}.buttons.${options.entityId ? "submit" : "confirm"}`)),
    onClosed: () => !isCreated && onCancel?.(),
  });
}
