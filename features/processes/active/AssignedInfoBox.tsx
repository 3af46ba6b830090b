/*
 * Maps one assigned process to a fixed list of five rows, each with an icon and a translated
 * tooltip. Both dates use the time zone of `useTimezone`, and the status takes its icon and color
 * from a shared style table. The status of the request is a separate value, which is only handed
 * on to the box.
 */
import { CalendarCheckmarkRegular, CalendarLtrRegular, PersonRegular, TextNumberListLtrRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { RequestStatus } from "#core/requests/errors.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { fullDateTime, mediumDate } from "#kit/text/dates.ts";
import { assignStatusStyles } from "../icons.ts";
import type { ProcessAssignEntry } from "../store.ts";

const texts = "processes:components.assignedInfoBox";
/**
 * Adds the zone name to the completion time. The creation row shows a date without a time, so it
 * does without the zone.
 */
const withZone = { ...fullDateTime, timeZoneName: "short" } as const;

/** Shows the employee, the status and the dates of an assigned process. */
export function AssignedInfoBox({ item, status: requestStatus }: { item: ProcessAssignEntry; status?: RequestStatus }) {
  const { t } = useTranslation("processes");
  const { timezone } = useTimezone();
  const { user, status, strict, createdAt, completedAt } = item;
  // Builds the tooltip from the name of the row: "user" leads to the key
  // `processes:components.assignedInfoBox.iconTooltip.user`.
  const withTooltip = (name: string) => ({ tooltip: t(`${texts}.iconTooltip.${name}`) });
  // Without a status this is undefined. Spreading it into the icon then adds no props, and the
  // `status &&` below keeps its `color` from being read.
  const statusStyle = assignStatusStyles[status];
  return (
    <InfoBox
      title={t(`${texts}.sectionTitle`)}
      status={requestStatus}
      listClassName="items-start"
      list={[
        { ...withTooltip("user"), icon: PersonRegular, text: user?.name },
        {
          ...withTooltip("createdAt"),
          icon: CalendarLtrRegular,
          text: <DateText value={createdAt} format={mediumDate} timezone={timezone} />,
        },
        {
          ...withTooltip("status"),
          icon: <ActionIcon {...statusStyle} />,
          text: status && <span style={{ color: `var(--${statusStyle.color}-text)` }}>{t(`${texts}.text.status.${status}`)}</span>,
        },
        {
          ...withTooltip("strict"),
          icon: <ActionIcon icon={TextNumberListLtrRegular} color={strict ? "red" : "lime"} />,
          text: t(`${texts}.text.strict.${strict}`),
          disableTruncate: true,
        },
        {
          ...withTooltip("completedAt"),
          icon: CalendarCheckmarkRegular,
          text: completedAt && <DateTimeText value={completedAt} format={withZone} timezone={timezone} />,
        },
      ]}
    />
  );
}
