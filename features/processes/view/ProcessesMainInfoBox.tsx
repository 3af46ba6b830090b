/*
 * Turns one template record into three icon rows for strictness, visibility and people. The
 * numbers in the people row come from the record's own counts when present and are otherwise
 * derived from its `assigned` list. The whole template is also handed on for the list of people
 * below that row.
 */
import { PeopleRegular, TextNumberListLtrRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { ProcessEntry } from "../store.ts";
import { visibilityIcon } from "../Visibility.tsx";
import { AssignedPeople } from "./AssignedPeople.tsx";

const texts = "processes:components.mainInfoBox";

/** Shows the settings of a template and the employees who currently have it. */
export function ProcessesMainInfoBox({ item }: { item: ProcessEntry }) {
  const { t } = useTranslation("processes");
  const { strict, isHidden, assigned } = item;
  const withTooltip = (name: string) => ({ tooltip: t(`${texts}.iconTooltip.${name}`) });
  // Only null or undefined falls through `??`, so a stored count of 0 is kept. Without a count, an
  // `assigned` list of 3 gives 3, and without either the result is 0, which leaves the people row
  // without its text.
  const assignedCount = item.assignedCount ?? assigned?.length ?? 0;
  const startedCount = item.startedCount ?? assigned?.filter(({ status }) => status === "started").length;
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      listClassName="items-start"
      list={[
        {
          ...withTooltip("strict"),
          icon: <ActionIcon icon={TextNumberListLtrRegular} color={strict ? "red" : "lime"} />,
          text: t(`${texts}.content.strict.${strict}`),
          disableTruncate: true,
        },
        {
          ...withTooltip("isHidden"),
          icon: <ActionIcon {...visibilityIcon(isHidden)} />,
          text: t(`${texts}.content.isHidden.${isHidden}`),
          disableTruncate: true,
        },
        {
          ...withTooltip("users"),
          icon: PeopleRegular,
          text: assignedCount > 0 && `${t(`${texts}.iconTooltip.users`)}: ${startedCount}`,
          sublist: <AssignedPeople template={item} />,
        },
      ]}
    />
  );
}
