/*
 * Builds the sidebar card with an employee's role and status. The status text may be followed by
 * small icons whose tooltips hold a date: one for a coming dismissal, one for an open invitation.
 * Reading rights decide on the role and the dismissal date, while the status itself is shown
 * without such a check.
 */
import { Clock16Regular, PersonArrowRight16Regular, ShieldPersonRegular } from "@fluentui/react-icons";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { InfoBox } from "#kit/card/InfoBox.tsx";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import { DateText } from "#kit/text/DateText.tsx";
import { DateTimeText } from "#kit/text/DateTimeText.tsx";
import { userStatusStyles } from "../statusStyles.ts";
import { useCanRead } from "../useCanRead.ts";
import type { UserBoxProps } from "./types.ts";

const texts = "users:components.mainInfoBox";

/** Shows the role and the status of an employee. */
export function UsersStatusInfoBox({ item, status }: UserBoxProps) {
  const { t } = useTranslation("users");
  const { timezone } = useTimezone();
  const today = useCompanyToday();
  const canRead = useCanRead(item.id);
  const { role, dismissalDate, invitationDate } = item;
  // Needs an entry in `userStatusStyles` for every status a user can have: destructuring a missing
  // one would throw and break the card.
  const { icon, color } = userStatusStyles[item.status];
  const statusText = t(`${texts}.text.status.${item.status}`);
  // Today still counts as planned: on 2026-03-05 a dismissal dated 2026-03-05 qualifies, one dated
  // 2026-03-04 does not. Without a date the result is `false`.
  const isDismissalPlanned = !!dismissalDate && dismissalDate >= today;
  // The two icons are independent, so an invited person with a planned dismissal gets both.
  return (
    <InfoBox
      status={status}
      listClassName="grid-cols-1"
      list={[
        { icon: ShieldPersonRegular, tooltip: t(`${texts}.iconTooltip.role`), text: canRead("roleId") && role?.name },
        {
          icon: <ActionIcon icon={icon} color={color} />,
          tooltip: t(`${texts}.iconTooltip.status`),
          text: (
            <span className="flex items-center gap-2">
              {statusText}
              {isDismissalPlanned && canRead("dismissalDate") && (
                <ActionIcon icon={PersonArrowRight16Regular} color="orange" title={<DateText value={dismissalDate} />} />
              )}
              {item.status === "invited" && invitationDate && (
                <ActionIcon
                  icon={Clock16Regular}
                  title={
                    <>
                      {statusText}: <DateTimeText value={invitationDate} timezone={timezone} />
                    </>
                  }
                />
              )}
            </span>
          ),
        },
      ]}
    />
  );
}
