import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import type { PermissionQuery } from "#core/session/can.ts";
import { useCan } from "#core/session/useAuth.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { menuGroupOf } from "#core/registry.ts";

const texts = "core:modals.selectModal.infoText";

/** Where the records of a picker are made, and by whom. */
export type RecordsPage = {
  /** The page on which one is added. */
  address: string;
  /** What the menu calls their list: "positions:navMenu.positions". */
  title: string;
  /** The right to add one. */
  permission: PermissionQuery;
};

type NoRecordsProps = { place: RecordsPage; onReload?: () => void };

/** Says where the missing records are made. That opens beside the form, so that nothing typed there is lost, and the list follows. */
export function NoRecords({ place: { address, title, permission }, onReload }: NoRecordsProps) {
  const { t } = useTranslation("core");
  const canAdd = useCan()(permission);
  const say = useMenuText();
  const group = menuGroupOf((entry) => entry.title === title);
  const section = [group, title].flatMap((name) => (name ? say(name) : [])).join(" → ");
  useEffect(() => {
    if (!onReload) return undefined;
    addEventListener("focus", onReload);
    return () => removeEventListener("focus", onReload);
  }, [onReload]);
  return (
    <>
      <span>{t(`${texts}.noRecords`)}</span>
      {canAdd ? (
        <a href={address} target="_blank" rel="noopener" className="rounded-sm font-semibold text-accent-ink underline">
          {t(`${texts}.addRecord`, { section })}
        </a>
      ) : (
        <span>{t(`${texts}.othersAdd`, { section })}</span>
      )}
    </>
  );
}
