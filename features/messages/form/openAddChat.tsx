import { loadNamespaces, translate } from "#core/i18n/translator.ts";
import { lazyNamed } from "#core/lazy.ts";
import { formButtons } from "#kit/modal/formButtons.ts";
import type { ModalManagerValue } from "#kit/modal/ModalManagerContext.ts";
import type { AddChatOptions } from "./AddChatForm.tsx";

const AddChatForm = lazyNamed(() => import("./AddChatForm.tsx"), "AddChatForm");
const texts = "messages:modals.addChat";

export type Opening = AddChatOptions & {
  navigate: (address: string) => unknown;
  /** Returns whether the page that opened the dialog is still open after its code was loaded. */
  isStillHere: () => boolean;
  /** Called when the dialog went without a chat. */
  onLeft?: () => void;
};

export const addChatId = "add-chat";

/** Begins a chat and opens it. */
export async function openAddChat(open: ModalManagerValue["open"], { navigate, isStillHere, onLeft, ...options }: Opening) {
  await Promise.allSettled([loadNamespaces("messages"), AddChatForm.preload()]);
  if (!isStillHere()) return;
  let isCreated = false;
  open({
    id: addChatId,
    title: translate(`${texts}.title`),
    component: (
      <AddChatForm
        {...options}
        onCreated={(address: string) => {
          isCreated = true;
          void navigate(address);
        }}
      />
    ),
    dialogProps: { maxWidth: "xs", fullWidth: true },
    buttons: formButtons(translate(`${texts}.buttons.cancel`), translate(`${texts}.buttons.${options.entityId ? "submit" : "confirm"}`)),
    onGone: () => !isCreated && onLeft?.(),
  });
}
