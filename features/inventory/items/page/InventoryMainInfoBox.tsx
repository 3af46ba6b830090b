/*
 * Builds the main card of an item's page from four rows, each with an icon, a translated or plain
 * text and a caption. The row of the holder also links to that person and carries the way back to
 * this item.
 */
import { BoxRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InitialsAvatar } from "#features/files/public.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { InventoryEntry } from "../../store.ts";
import { StateBadge, StatusBadge } from "../StateBadge.tsx";
import { detailColumns } from "./detailColumns.ts";

const texts = "inventory:components.mainInfoBox";

/** Shows the status, state, type and holder of an item. */
export function InventoryMainInfoBox({ item }: { item: InventoryEntry }) {
  const { t } = useTranslation("inventory");
  const { status, state, type, user, id } = item;
  const urlOf = useUrlOfPerson();
  // Spread into the holder's row only, since it is the one with a link. The title is a translation
  // key, not a finished text.
  const back = { returnTo: `/inventory/${id}`, returnToTitle: "inventory:pages.history.goBackButtonTitle" };
  // For example, "status" gives the key "inventory:components.mainInfoBox.iconTooltip.status".
  const labelOf = (name: string) => t(`${texts}.iconTooltip.${name}`);
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      listClassName={detailColumns}
      list={[
        { icon: <StatusBadge status={status} />, text: status && t(`inventory:constants.status.${status}`), subtext: labelOf("status") },
        { icon: <StateBadge state={state} />, text: state && t(`inventory:constants.state.${state}`), subtext: labelOf("state") },
        { icon: BoxRegular, text: type?.name, subtext: labelOf("type") },
        {
          icon: <InitialsAvatar text={user?.name} fileId={user?.avatar} />,
          text: user?.name,
          subtext: labelOf("user"),
          to: urlOf(user),
          ...back,
        },
      ]}
    />
  );
}
