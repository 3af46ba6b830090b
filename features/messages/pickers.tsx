import { useEffect, type ComponentProps } from "react";
import { useTranslation } from "react-i18next";
import type { CreationPage } from "#kit/select/dialog/NoRecords.tsx";
import { SelectModalField } from "#kit/select/SelectModalField.tsx";
import { useMessagesAccountsList } from "./store.ts";

const texts = "messages:components.singleSelectField.account";

type AccountFieldProps = Omit<ComponentProps<typeof SelectModalField>, "fieldName" | "list"> & {
  name?: string;
  autoload?: boolean;
};

/** Settings tab where mailboxes are connected. Only users who can read the employees' messages see it. */
const mailboxesPage: CreationPage = {
  url: "/settings/messages-accounts",
  title: "settings:navMenu.settings",
  permission: { required: ["settings.modules.write", "messages.module.users.read"] },
};

/** Selects the sender's mailbox. */
export function MessagesAccountSelectField({ name = "account", autoload = true, ...props }: AccountFieldProps) {
  const { t, ready } = useTranslation("messages", { useSuspense: false });
  // `background`: an error does not replace the page
  const { list, status, load } = useMessagesAccountsList({ background: true });
  useEffect(() => {
    if (autoload) void load();
  }, [autoload, load]);
  // until the texts are loaded, a non-breaking space keeps the label's height
  const text = (key: string) => (ready ? t(`${texts}.${key}`) : "\u00a0");
  const accounts = list.map(({ id, email }) => ({ id, name: email }));
  return (
    <SelectModalField
      label={text("label")}
      placeholder={text("placeholder")}
      dialogTitle={text("dialogTitle")}
      getSelectedName={(id: string) => accounts.find((account) => account.id === id)?.name}
      {...props}
      fieldName={name}
      list={accounts}
      status={status}
      onReload={load}
      creationPage={mailboxesPage}
    />
  );
}
