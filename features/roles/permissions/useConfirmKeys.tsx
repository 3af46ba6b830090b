/*
 * Builds the confirmation dialog for a permission change: the caller picks one of three wordings
 * and passes the affected keys, which are listed by title below the description. The change itself
 * is left to onConfirm.
 */
import { useTranslation } from "react-i18next";
import { useModalManager } from "#kit/modal/ModalManagerContext.ts";
import { catalogue } from "./catalogue.ts";

type ConfirmOptions = { text: "check" | "uncheck" | "recruiter"; keys: string[]; onConfirm: () => void };

/** Returns a function that asks for confirmation if a change affects additional permissions. */
export function useConfirmKeys() {
  const { t } = useTranslation("roles");
  const { confirm } = useModalManager();
  const texts = "roles:components.form.confirmModal";
  return ({ text, keys, onConfirm }: ConfirmOptions) =>
    confirm({
      title: t(`${texts}.${text}.title`),
      message: (
        <>
          {t(`${texts}.${text}.description`)}
          {keys.length > 0 && ":"}
          <KeyTitles keys={keys} />
        </>
      ),
      onConfirm,
    });
}

/**
 * The titles belong to the namespaces of the catalogue, not to "roles", so they need their own
 * translation hook. Without suspense, the list renders even while those texts are loading. A key
 * without a title is shown as it is.
 */
function KeyTitles({ keys }: { keys: string[] }) {
  const permissions = catalogue();
  const { t } = useTranslation(permissions.namespaces, { useSuspense: false });
  return (
    <ul className="mt-2 list-disc pl-5 text-ink">
      {keys.map((key) => {
        const title = permissions.titleOf(key);
        return <li key={key}>{title ? t(title) : key}</li>;
      })}
    </ul>
  );
}
