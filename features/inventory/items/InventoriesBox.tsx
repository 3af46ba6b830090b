/*
 * Turns the given items into an info box, where each row becomes a link only with the permission
 * to read items. A null or omitted list is shown as an empty one.
 */
import { BoxRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { useCan } from "#core/session/useAuth.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";

type InventoriesBoxProps = { list?: readonly { id: Id; name?: string | null }[] | null } & ReturnState;

/** Lists the items that a person has, with links if the user may read items. */
export function InventoriesBox({ list, ...back }: InventoriesBoxProps) {
  const { t } = useTranslation("inventory");
  // The link target and the return state are added together: without the permission, spreading
  // `false` adds neither, and the row stays plain text.
  const canRead = useCan()("inventories.module.read");
  const texts = "inventory:components.inventoriesBox";
  return (
    <InfoBox
      title={t(`${texts}.title`)}
      list={(list ?? []).map(({ id, name }) => ({
        id,
        icon: BoxRegular,
        tooltip: t(`${texts}.iconTooltip.label`),
        text: name,
        ...(canRead && { to: `/inventory/${id}`, ...back }),
      }))}
    />
  );
}
