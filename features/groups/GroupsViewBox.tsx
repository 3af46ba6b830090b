import { PeopleTeamRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import type { ReturnState } from "#core/navigation/useReturnTo.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";

type GroupsViewBoxProps = ReturnState & {
  groups?: readonly ({ id: Id; name?: string | null } | null | undefined)[] | null;
  /** Whether to show the names without links. */
  disable?: boolean;
  /** Set to false if a tab already has this title. */
  title?: boolean;
};

/** Lists the groups of a person. */
export function GroupsViewBox({ groups, disable = false, title = true, ...back }: GroupsViewBoxProps) {
  const { t } = useTranslation("groups");
  const text = t("groups:components.viewBox.title");
  return (
    <InfoBox
      title={title && text}
      listClassName="grid-cols-1"
      list={(groups ?? []).flatMap((group) =>
        group ? { id: group.id, icon: PeopleTeamRegular, text: group.name, ...(!disable && { to: `/groups/${group.id}`, ...back }) } : [],
      )}
    />
  );
}
