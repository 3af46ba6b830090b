/*
 * Shows whose birthday or work anniversary comes next, as a list on the dashboard. The kind
 * selects texts, date property and list view from one table, and the mode decides where the people
 * come from: made-up samples for "mock", loaded lists otherwise. Both sources end in the same row
 * shape, so one function draws them all. Links and the button to the full list appear only in
 * "view" mode.
 */
import { ChevronRightRegular } from "@fluentui/react-icons";
import { useNavigate } from "react-router";
import type { Id } from "#common/api.ts";
import { nextAnniversary } from "#common/birthDays.ts";
import { addDays } from "#common/calendarDays.ts";
import { useMenuText } from "#core/i18n/useMenuText.ts";
import { useCan } from "#core/session/useAuth.ts";
import { WidgetList } from "#features/dashboard/public.ts";
import { InitialsAvatar } from "#features/files/public.ts";
import { TooltipIconButton } from "#kit/feedback/TooltipIconButton.tsx";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { useToday } from "#kit/text/useToday.ts";
import { DayMonthCell } from "../list/cells.tsx";
import { useUsersView } from "../list/view.ts";
import { useUrlOfPerson } from "../useUrlOfPerson.ts";
import { previewLists, useUpcomingDays, type UpcomingDay, type WidgetMode } from "./upcomingDays.ts";
import { takeFullDays } from "./takeFullDays.ts";

export type UsersWidgetProps = { id: Id; mode: WidgetMode; name?: string };
type Person = { id: Id; name: string; readonly?: boolean; avatar?: Id | null; position?: { name: string } | null; day?: string | null };

/**
 * The keys are also part of the list key for loading, and differ in case from the record's
 * property: `birthdate` against `birthDate`. `as const` keeps the exact strings, so
 * `item[property]` is checked by type.
 */
const kinds = {
  birthdate: { texts: "users:widgets.todayBirthDays", view: "birthdays", occasion: "birthday", property: "birthDate" },
  anniversary: { texts: "users:widgets.todayWorkAnniversaryDays", view: "hireDate", occasion: "anniversary", property: "hireDate" },
} as const;

/** Shows upcoming birthdays or work anniversaries. */
export function UpcomingDaysWidget({ of, id, mode, name }: UsersWidgetProps & { of: UpcomingDay }) {
  const translate = useMenuText();
  const { texts, view, occasion, property } = kinds[of];
  const { selectView } = useUsersView();
  const navigate = useNavigate();
  const today = useToday();
  const canOpenList = useCan()("users.module.read");
  const urlOf = useUrlOfPerson();
  // In "view" mode the key joins kind and widget id, such as `birthdate/7`; other modes share one
  // preview list for each kind. Samples need no data, so "mock" doesn't load by itself.
  const { list, status, load } = useUpcomingDays({
    list: mode === "view" ? `${of}/${id}` : previewLists[of],
    autoload: mode !== "mock",
    background: true,
  });
  // Offsets of 0, 1 and 7 days show today, tomorrow and a later date. On 2026-03-05 the samples
  // fall on 5, 6 and 12 March.
  const samples = [0, 1, 7].map((days, index): Person => {
    const number = index + 1;
    return { id: String(number), name: translate(`${texts}.mockUser`, { number }), day: addDays(today, days) };
  });
  // The property of the chosen kind is copied to `day`, so the code below needn't know which kind
  // it is. People without a date give an empty value instead of a next anniversary.
  const people =
    mode === "mock"
      ? samples
      : takeFullDays<Person>(
          list.map((item) => ({ ...item, day: item[property] })),
          ({ day }) => day && nextAnniversary(day, today),
        );

  // Selects the list view with the matching columns before opening the page.
  function openList() {
    selectView(view);
    void navigate("/users");
  }
  const row = ({ name: personName, avatar, position, day }: Person) => (
    <>
      <InitialsAvatar text={mode === "mock" ? undefined : personName} fileId={avatar} />
      <span className="min-w-0 flex-1">
        <OverflowText component="span" className="block font-semibold text-ink">
          {personName}
        </OverflowText>
        {position && (
          <OverflowText component="span" className="block text-xs text-muted">
            {position.name}
          </OverflowText>
        )}
      </span>
      <span className={`relative flex-none ${day && nextAnniversary(day, today) === today ? "font-semibold text-ink" : "text-muted"}`}>
        {/* `passed` adds the time since the full date to the tooltip, such as the age */}
        <DayMonthCell value={day} occasion={occasion} passed />
      </span>
    </>
  );
  // An empty `name` falls back to the translated title. Outside "view" mode `to` is false, so
  // sample ids never become links.
  return (
    <WidgetList
      title={name || translate(`${texts}.title`)}
      tools={
        mode === "view" &&
        canOpenList && (
          <TooltipIconButton title={translate(`${texts}.tooltip.fullList`)} onClick={openList}>
            <ChevronRightRegular fontSize={16} />
          </TooltipIconButton>
        )
      }
      list={people}
      keyOf={({ id }) => id}
      to={mode === "view" && urlOf}
      render={row}
      status={status}
      onReload={load}
      empty={translate(`${texts}.empty`)}
    />
  );
}
/**
 * `of` follows the spread, so props can't change the kind.
 */
export const UsersTodayBirthDaysWidget = (props: UsersWidgetProps) => <UpcomingDaysWidget {...props} of="birthdate" />;
export const UsersTodayWorkAnniversary = (props: UsersWidgetProps) => <UpcomingDaysWidget {...props} of="anniversary" />;
