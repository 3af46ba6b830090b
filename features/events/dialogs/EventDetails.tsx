/*
 * Renders the body of the event dialog: a header with title, type and time, then rows for guests,
 * candidate, meeting link, description and author. A row is left out if its data is missing. The
 * event and its members come from the parent, which also decides whether the rows below the header
 * are shown. People link to their own pages, and those links carry the address of this event for
 * the way back.
 */
import { LinkRegular, PeopleRegular, PersonRegular, PersonStarRegular, TextDescriptionRegular } from "@fluentui/react-icons";
import Button from "@mui/material/Button";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Id } from "#common/api.ts";
import { parseLocalTime } from "#common/localTime.ts";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { formatNumber } from "#core/i18n/numbers.ts";
import { useUrlOfCandidate } from "#features/candidates/public.ts";
import { useUrlOfPerson } from "#features/users/public.ts";
import { ClampedTooltip } from "#kit/feedback/ClampedTooltip.tsx";
import { CopyLinkButton } from "#kit/feedback/CopyLinkButton.tsx";
import { ChipText } from "#kit/list/ChipText.tsx";
import { markerColor } from "#kit/list/colors.ts";
import { ShowMoreText } from "#kit/text/ShowMoreText.tsx";
import { TimeZoneName } from "#kit/text/TimeZoneName.tsx";
import { occurrenceUrl } from "../urls.ts";
import { toWebUrl } from "#common/webUrl.ts";
import type { OpenedEvent } from "../opened.ts";
import { EventsRecurrenceTooltip } from "./EventsRecurrenceTooltip.tsx";
import { EventsTimeRange } from "./EventsTimeRange.tsx";
import { PersonChip } from "./PersonChip.tsx";
import type { Member, useMembers } from "./useMembers.ts";

/** Returns functions for the link props of a person's page, if the user may open it. The page has a button back to the event. */
function usePersonLinks({ item, series, occurrenceTimes }: OpenedEvent) {
  // A changed occurrence is an item with its own id. With series 7 and item 9, the URL gets
  // `childId` 9; with item 7, the occurrence follows the series and needs none.
  const isChangedOccurrence = !!series && item.id !== series.id;
  // Relies on `occurrenceTimes` being set only together with `series`. Without times, the plain
  // URL of the item is enough.
  const eventUrl = occurrenceTimes
    ? occurrenceUrl({ eventId: series!.id, utc: occurrenceTimes, ...(isChangedOccurrence && { childId: item.id }) })
    : `/calendar/${item.id}`;
  // Travels as router state with the link. The title is a translation key, not finished text.
  const state = { returnTo: eventUrl, returnToTitle: "events:pages.info.goBackButtonTitle" };
  // The hooks run once here, and the functions they return can then be called for each guest in a
  // loop, where hooks are not allowed.
  const [urlOfEmployee, urlOfCandidate] = [useUrlOfPerson(), useUrlOfCandidate()];
  // Without a URL, the spread adds no props, so the chip gets no link target.
  const linkTo = (to?: string) => (to ? { to, state } : {});
  return {
    user: (member: Member) => linkTo(urlOfEmployee(member)),
    candidate: (candidate: { id: Id; createdAt?: string }) => linkTo(urlOfCandidate(candidate)),
  };
}

/**
 * The title is both tooltip and accessible name, because the icon has no text of its own.
 */
const Row = ({ icon, title, children }: { icon: ReactNode; title: string; children: ReactNode }) => (
  <div className="flex gap-3">
    <ClampedTooltip title={title}>
      <span role="img" aria-label={title} className="flex h-7 flex-none items-center text-muted">
        {icon}
      </span>
    </ClampedTooltip>
    <div className="flex min-h-7 min-w-0 flex-1 flex-wrap items-center gap-1">{children}</div>
  </div>
);

type DetailsProps = { of: OpenedEvent; members: ReturnType<typeof useMembers>; isShort: boolean };

/** Shows the details of an event; with `isShort` only its time. */
export function EventDetails({ of: opened, members, isShort }: DetailsProps) {
  // "core" is needed as well, for the tooltip of the button that loads more guests.
  const { t } = useTranslation(["events", "core"]);
  const { timezone } = useTimezone();
  const links = usePersonLinks(opened);
  // The header shows the item's own start and end, while the recurrence tooltip gets the start
  // from `planned` and the time zone of the series. These can differ for a changed occurrence, so
  // they should not be swapped.
  const { item, series, planned } = opened;
  const { type, description, googleCalendar, recurrence } = item;
  // Falls back to `interviewee` if `candidate` is null or undefined; both are shown in the same
  // row.
  const candidate = item.candidate ?? item.interviewee;
  // `remaining` is the number on the "+" button. That button is inside the guests' row, so it does
  // not appear while `guests` is empty.
  const { author, guests, remaining } = members;
  // The button, the copied link and the visible text all use this converted value, never the raw
  // `meetLink`. If it is empty, the row is omitted.
  const meeting = toWebUrl(item.meetLink);
  const tooltipText = (name: string) => t(`events:modals.eventInfo.tooltip.${name}`);

  return (
    <>
      <header className="flex gap-3">
        <ClampedTooltip title={type?.name}>
          <span className="mt-1.5 size-3.5 flex-none rounded-sm" style={{ background: markerColor(type?.color) }} />
        </ClampedTooltip>
        <div className="min-w-0 flex-1">
          <h3 className="flex items-center gap-2 text-[16px]/[24px] font-bold tracking-[-0.015em] text-ink">
            <span className="min-w-0 wrap-anywhere">{item.title}</span>
            <EventsRecurrenceTooltip
              recurrence={recurrence?.[0]}
              start={planned.start}
              timezone={(series ?? item).timezone}
              userTimezone={timezone}
            />
          </h3>
          {type && <p className="text-xs text-muted">{type.name}</p>}
          <div className="mt-1.5 text-text">
            <EventsTimeRange start={item.start} end={item.end} />
          </div>
          <div className="text-muted">
            <TimeZoneName value={timezone} date={new Date(parseLocalTime(item.start))} />
          </div>
        </div>
      </header>
      {!isShort && (
        <div className="flex flex-col gap-2.5 border-t border-line-soft pt-4">
          {googleCalendar && (
            <span>
              <ChipText bgColor="blue" label={t("events:modals.eventInfo.badge.google")} />
            </span>
          )}
          {guests.length > 0 && (
            <Row icon={<PeopleRegular fontSize={16} />} title={tooltipText("employees")}>
              {guests.map((guest) => (
                <PersonChip key={guest.id} {...guest} {...links.user(guest)} />
              ))}
              {remaining > 0 && (
                <ClampedTooltip title={t("core:modals.selectModal.buttonLabel.loadMore")}>
                  <Button size="small" loading={members.isLoading} onClick={members.loadMore}>
                    +{formatNumber(remaining)}
                  </Button>
                </ClampedTooltip>
              )}
            </Row>
          )}
          {candidate && (
            <Row icon={<PersonStarRegular fontSize={16} />} title={tooltipText("candidate")}>
              <PersonChip {...candidate} {...links.candidate(candidate)} />
            </Row>
          )}
          {meeting && (
            <Row icon={<LinkRegular fontSize={16} />} title={tooltipText("meetLink")}>
              <Button variant="contained" size="small" href={meeting} target="_blank" rel="noopener noreferrer">
                {t("events:modals.eventInfo.buttons.meeting")}
              </Button>
              <CopyLinkButton link={meeting} tooltip={tooltipText("copy")} />
              <span className="w-full text-xs wrap-anywhere text-muted">{meeting}</span>
            </Row>
          )}
          {description && (
            <Row icon={<TextDescriptionRegular fontSize={16} />} title={tooltipText("description")}>
              <div className="w-full py-1 wrap-anywhere whitespace-pre-wrap">
                <ShowMoreText>{description}</ShowMoreText>
              </div>
            </Row>
          )}
          {author && (
            <Row icon={<PersonRegular fontSize={16} />} title={tooltipText("author")}>
              <PersonChip {...author} {...links.user(author)} />
            </Row>
          )}
        </div>
      )}
    </>
  );
}
