/*
 * Shows the main facts of a request as a list of icons with texts: policy type, status, amount,
 * dates and note. The texts come from the entry itself, while the amount and the look of the
 * status are derived by helpers shared with other parts of the leave feature.
 */
import { CalendarRegular, NoteRegular, TimerRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DurationText } from "#kit/text/DurationText.tsx";
import { ShowMoreText } from "#kit/text/ShowMoreText.tsx";
import { leaveIconOf } from "../icons.ts";
import { leaveAmountOf } from "../leaveAmount.ts";
import type { LeaveRequestEntry } from "../store.ts";
import { useLeaveRequestStyle } from "./RequestStatus.tsx";

const texts = "leave.requests:components";

/** Shows the details and the status of a request. */
export function LeaveRequestMainInfoBox({ item }: { item: LeaveRequestEntry }) {
  const { t } = useTranslation("leave");
  // Tooltips share one group of keys, whereas the title and the status texts lie beside it, which
  // is why `texts` ends one level higher.
  const tooltip = (name: string) => t(`${texts}.mainInfoBox.${name}`);
  // The hook returns a function, which is applied to the request at once. The resulting colour
  // styles the icon and also selects the CSS variable for the status text, so both match.
  const statusStyle = useLeaveRequestStyle()(item);
  const { policy, status, startDate, endDate, value, note } = item;
  // The end date is added only if it differs from the start date, so a request for one day shows a
  // single date. The note is trimmed just for the check: one that consists of spaces gives an
  // empty text instead of a viewer, and any other is passed on unchanged.
  return (
    <InfoBox
      title={t(`${texts}.form.sectionTitle.mainInfo`)}
      list={[
        { icon: leaveIconOf(policy?.type), tooltip: tooltip("policyType"), text: policy?.type?.name },
        {
          icon: <ActionIcon {...statusStyle} title={tooltip("status")} />,
          text: <span style={{ color: `var(--${statusStyle.color}-text)` }}>{t(`${texts}.status.${status}`)}</span>,
        },
        {
          icon: TimerRegular,
          tooltip: tooltip("amountDays"),
          // only a part of a day, which `value` contains, can be a fraction
          text: <DurationText {...leaveAmountOf(item)} disableFloor={!!value} />,
        },
        {
          icon: CalendarRegular,
          tooltip: tooltip("time"),
          text: (
            <>
              <DateText value={startDate} />
              {endDate !== startDate && (
                <>
                  {" - "}
                  <DateText value={endDate} />
                </>
              )}
            </>
          ),
        },
        {
          icon: NoteRegular,
          tooltip: tooltip("note"),
          disableTruncate: true,
          listItemClassName: "col-span-full",
          text: note?.trim() && (
            <ShowMoreText>
              <MarkdownViewer text={note} />
            </ShowMoreText>
          ),
        },
      ]}
    />
  );
}
