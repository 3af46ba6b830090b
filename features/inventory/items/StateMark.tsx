import { useTranslation } from "react-i18next";
import type { Inventory } from "#common/records/inventory.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { inventoryStateStyles, inventoryStatusStyles } from "../marks.ts";

/** Tells by icon and colour whether an item can be had. */
export function StatusMark({ status }: Pick<Inventory, "status">) {
  const { t } = useTranslation("inventory");
  return <ActionIcon {...inventoryStatusStyles[status]} title={t(`inventory:constants.status.${status}`)} />;
}

/** Tells in the same way whether it works. */
export function StateMark({ state }: Pick<Inventory, "state">) {
  const { t } = useTranslation("inventory");
  return <ActionIcon {...inventoryStateStyles[state]} title={t(`inventory:constants.state.${state}`)} />;
}
