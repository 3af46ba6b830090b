import { MailRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { ChatType } from "#common/records/message.ts";
import { useCan } from "#core/session/useAuth.ts";
import { permissionTo } from "../permissions.ts";
import { useUnsentEmails, type ChatEntry } from "../store.ts";
import { EmailForm } from "./EmailForm.tsx";

const focus = (button: HTMLButtonElement | null) => button?.focus();

type MessageFormProps = { chat: ChatEntry; type: ChatType; disabled: boolean };

/** Writes emails in the open chat, if the user has the permission. The form is open at the start if there is an unsent email. */
export function MessageForm({ chat, type, disabled }: MessageFormProps) {
  const { t } = useTranslation("messages");
  const can = useCan();
  const unsent = useUnsentEmails(chat.id);
  // a user who opened the chat with the keyboard continues in the form, not in the list
  const [wasOpenedByKeyboard] = useState(() => !!document.activeElement?.matches("#panel a:focus-visible"));
  // "restored" means open because of an unsent email, "opened" by a click on the button
  const [formState, setFormState] = useState<"closed" | "restored" | "opened">(unsent.first ? "restored" : "closed");
  if (type === "unknown" || !can(permissionTo(type, "write"))) return null;
  if (formState !== "closed")
    return (
      <EmailForm
        {...{ chat, type, disabled, unsent }}
        focusOnMount={wasOpenedByKeyboard || formState === "opened"}
        onClose={() => setFormState("closed")}
      />
    );
  return (
    <Button
      fullWidth
      ref={wasOpenedByKeyboard ? focus : undefined}
      startIcon={<MailRegular />}
      onClick={() => setFormState("opened")}
      className="border border-dashed border-control-hover text-accent-ink"
    >
      {t("messages:components.messagesForm.button.write")}
    </Button>
  );
}
