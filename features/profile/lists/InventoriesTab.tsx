/*
 * Maps the inventories of the profile record to rows of an info box. A missing list counts as
 * empty.
 */
import { BoxRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { Profile } from "../hooks.ts";
import { returnToProfile } from "../returnToProfile.ts";

/** Lists the company's equipment that the user has. */
export function InventoriesTab({ item: { inventories } }: { item: Profile }) {
  const { t } = useTranslation("profile");
  // Without this permission the spread below adds nothing, so the row is plain text with no link.
  // With it, the item's page also receives the data for returning to the profile.
  const canOpen = useCan()("inventories.module.read");
  return (
    <InfoBox
      listClassName="grid-cols-1"
      list={(inventories ?? []).map(({ id, name }) => ({
        id,
        icon: BoxRegular,
        tooltip: t("profile:components.profileInventoryTabPanel.iconTooltip.label"),
        text: name,
        ...(canOpen && { to: `/inventory/${id}`, ...returnToProfile }),
      }))}
    />
  );
}
