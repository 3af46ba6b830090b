import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { PermissionQuery } from "#core/session/can.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { menuGroupOf } from "#core/registry.ts";

const texts = "core:modals.selectModal.infoText";

/** Page on which records can be created, with the required permission. */
export type CreationPage = {
  /** URL of the form for a new record. */
  url: string;
  /** Translation key of the list's name: "positions:navMenu.positions". */
  title: string;
  /** Permission to create records. */
  permission: PermissionQuery;
};

type NoRecordsProps = { page: CreationPage; onReload?: () => void };

/** Link to the page on which missing records can be created. It opens in a new tab, and the list reloads when the user returns. */
export function NoRecords({ page: { url, title, permission }, onReload }: NoRecordsProps) {
  const { t } = useTranslation("core");
  const canAdd = useCan()(permission);
  const translateMenu = useMenuText();
  const group = menuGroupOf((entry) => entry.title === title);
  const section = [group, title].flatMap((name) => (name ? translateMenu(name) : [])).join(" → ");
  useEffect(() => {
    if (!onReload) return undefined;
    addEventListener("focus", onReload);
    return () => removeEventListener("focus", onReload);
  }, [onReload]);
  return (
    <>
      <span>{t(`${texts}.noRecords`)}</span>
      {canAdd ? (
        <a href={url} target="_blank" rel="noopener" className="rounded-sm font-semibold text-accent-ink underline">
          {t(`${texts}.addRecord`, { section })}
        </a>
      ) : (
        <span>{t(`${texts}.othersAdd`, { section })}</span>
      )}
    </>
  );
}
