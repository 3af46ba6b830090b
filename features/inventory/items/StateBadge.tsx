import { useTranslation } from "react-i18next";
import type { Inventory } from "#common/records/inventory.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { StatusText } from "#kit/list/StatusText.tsx";
import { inventoryStateStyles, inventoryStatusStyles } from "../statusStyles.ts";

type BadgeProps<M extends keyof Inventory> = Pick<Inventory, M> & {
  /** Whether to show the name beside the icon, not as a tooltip. */
  showsName?: boolean;
};

/** Shows whether an item is available, in use or archived. Servers can omit it. */
export function StatusBadge({ status, showsName }: BadgeProps<"status">) {
  const { t } = useTranslation("inventory");
  if (!status) return null;
  const [style, name] = [inventoryStatusStyles[status], t(`inventory:constants.status.${status}`)];
  return showsName ? <StatusText {...style}>{name}</StatusText> : <ActionIcon {...style} title={name} />;
}

/** Shows whether an item works, is broken or is being repaired. */
export function StateBadge({ state, showsName }: BadgeProps<"state">) {
  const { t } = useTranslation("inventory");
  if (!state) return null;
  const [style, name] = [inventoryStateStyles[state], t(`inventory:constants.state.${state}`)];
  return showsName ? <StatusText {...style}>{name}</StatusText> : <ActionIcon {...style} title={name} />;
}
