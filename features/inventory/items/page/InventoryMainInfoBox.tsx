import { BoxRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useCan } from "#core/session/useAuth.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import type { InventoryEntry } from "../../store.ts";
import { StateMark, StatusMark } from "../StateMark.tsx";
import { factColumns } from "./looks.ts";

const texts = "inventory:components.mainInfoBox";

/** Shows the status, state, type and holder of an item. */
export function InventoryMainInfoBox({ item }: { item: InventoryEntry }) {
  const { t } = useTranslation("inventory");
  const { status, state, type, user, id } = item;
  const opensPeople = useCan()("users.module.read");
  const back = { returnTo: `/inventory/${id}`, returnToTitle: "inventory:pages.history.goBackButtonTitle" };
  const named = (name: string) => t(`${texts}.iconTooltip.${name}`);
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      listClassName={factColumns}
      list={[
        { icon: <StatusMark status={status} />, text: t(`inventory:constants.status.${status}`), subtext: named("status") },
        { icon: <StateMark state={state} />, text: t(`inventory:constants.state.${state}`), subtext: named("state") },
        { icon: BoxRegular, text: type?.name, subtext: named("type") },
        {
          icon: <InitialsAvatar text={user?.name} fileId={user?.avatar} />,
          text: user?.name,
          subtext: named("user"),
          ...(opensPeople && !user?.readonly && { to: `/users/${user?.id}`, ...back }),
        },
      ]}
    />
  );
}
