/*
 * Builds the cards that replace table rows on phones. `cardOf` takes the view and a permission
 * once and returns a function that is then called for each employee. Avatar, name and status line
 * are the same in all views, while `Content` picks the lines below them by view.
 */
import { HourglassFilled } from "@fluentui/react-icons";
import type { ReactNode } from "react";
import { isOnProbation } from "#common/probation.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import type { Employee } from "#core/records/employee.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { useCompanyToday } from "#features/settings/public.ts";
import { ActionIcon } from "#kit/feedback/ActionIcon.tsx";
import type { CardListEntry } from "#kit/list/CardList.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import { userStatusStyles } from "../statusStyles.ts";
import { useCanRead } from "../useCanRead.ts";
import type { UsersListView } from "../vocabulary.ts";
import { DayMonthText } from "./cells.tsx";

/**
 * The hourglass marks employees who are on probation today, counted by the company's date and not
 * by the device's.
 */
function Name({ item, showsProbation }: { item: Employee; showsProbation: boolean }) {
  const today = useCompanyToday();
  return (
    <span className="flex items-center gap-1 text-base">
      <OverflowText component="span" className="font-semibold text-ink">
        {item.name}
      </OverflowText>
      {showsProbation && isOnProbation(item, today) && <ActionIcon icon={HourglassFilled} color="orange" />}
    </span>
  );
}

/**
 * The left text shrinks and is cut off when space is short, while the right one keeps its full
 * width. `min-w-0` is needed for that, as a flex item otherwise does not become narrower than its
 * content.
 */
const Line = ({ start, end }: { start: ReactNode; end?: ReactNode }) => (
  <div className="flex justify-between gap-3 text-xs">
    <span className="min-w-0 truncate">{start}</span>
    <span className="flex-none text-muted">{end}</span>
  </div>
);

/**
 * Missing parts are filtered out before joining, so no stray separator remains: role "Manager" and
 * department "Sales" give "Manager / Sales", but without `canReadJob` just "Manager". A record
 * that was never updated shows its creation time.
 */
function Work({ item, canReadJob }: { item: Employee; canReadJob: boolean }) {
  const { timezone } = useTimezone();
  const { position, role, department, updatedAt, createdAt } = item;
  return (
    <>
      {position && <OverflowText className="text-xs text-muted">{position.name}</OverflowText>}
      <Line
        start={[role?.name, canReadJob && department?.name].filter(Boolean).join(" / ")}
        end={<RelativeTimeText value={updatedAt || createdAt} timezone={timezone} />}
      />
    </>
  );
}

/**
 * The permission to read the email decides about both lines, so the phone number disappears
 * together with it.
 */
function Contacts({ item: { id, phone, email } }: { item: Employee }) {
  const canRead = useCanRead(id);
  if (!canRead("email")) return null;
  return (
    <>
      <Line start={phone || "-"} />
      <Line start={email || "-"} />
    </>
  );
}

/** Returns a function that creates an employee's card for phones, depending on the view. */
export const cardOf =
  (view: UsersListView, canReadJob: boolean) =>
  (item: Employee): CardListEntry => {
    // Covers the two views with work details. It controls the probation mark as well as the menu.
    const showsWork = view === "main" || view === "payroll";
    return {
      icon: <InitialsAvatar text={item.name} fileId={item.avatar} className="size-10 text-sm" />,
      name: <Name item={item} showsProbation={showsWork} />,
      line: userStatusStyles[item.status],
      // removes the menu that the list adds to each card: only the views "main" and "payroll" show it
      ...(!showsWork && { statusElement: null }),
      content: <Content {...{ view, item, canReadJob }} />,
    };
  };

function Content({ view, item, canReadJob }: { view: UsersListView; item: Employee; canReadJob: boolean }) {
  const { role, position, birthDate, hireDate } = item;
  switch (view) {
    // Both views share one card, so the salary of the payroll view appears only in the table.
    case "main":
    case "payroll":
      return <Work item={item} canReadJob={canReadJob} />;
    case "contacts":
      return <Contacts item={item} />;
    default:
      // Serves "birthdays" and "hireDate". The position is shown only if there is no role name,
      // and the day on the right is the birth date in the first view and the hire date in the
      // second.
      return <Line start={role?.name ?? position?.name} end={<DayMonthText value={view === "birthdays" ? birthDate : hireDate} />} />;
  }
}
