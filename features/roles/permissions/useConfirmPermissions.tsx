/*
 * Asks the user to confirm a permission change in a modal. The textKey selects the title and
 * description, the keys become a bulleted list of titles, and onConfirm is handed to the modal
 * manager, so nothing is changed here.
 */
import { useTranslation } from "react-i18next";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { catalogue } from "./catalogue.ts";

/**
 * The values of textKey are also key names under confirmModal in the text files, so both have to
 * be renamed together.
 */
type ConfirmOptions = { textKey: "check" | "uncheck" | "recruiter"; keys: string[]; onConfirm: () => void };

/** Returns a function that asks for confirmation of a change, and lists the additional permissions that it affects. */
export function useConfirmPermissions() {
  const { t } = useTranslation("roles");
  const { confirm } = useModalManager();
  const texts = "roles:components.form.confirmModal";
  return ({ textKey, keys, onConfirm }: ConfirmOptions) =>
    confirm({
      title: t(`${texts}.${textKey}.title`),
      message: (
        <>
          {t(`${texts}.${textKey}.description`)}
          {keys.length > 0 && ":"}
          <PermissionTitles keys={keys} />
        </>
      ),
      onConfirm,
    });
}

function PermissionTitles({ keys }: { keys: string[] }) {
  const permissions = catalogue();
  // Permission titles come from several namespaces. Turning suspense off keeps the dialog on
  // screen while they load.
  const { t } = useTranslation(permissions.namespaces, { useSuspense: false });
  return (
    <ul className="mt-2 list-disc pl-5 text-ink">
      {keys.map((key) => {
        // Falls back to the raw key if the catalogue has no title for it.
        const title = permissions.titleOf(key);
        return <li key={key}>{title ? t(title) : key}</li>;
      })}
    </ul>
  );
}
