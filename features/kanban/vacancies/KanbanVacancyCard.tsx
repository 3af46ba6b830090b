/*
 * Renders one vacancy as a link card with a heading, two candidate counts and the times of
 * creation and last update. The record is split into two small maps whose keys serve both as React
 * keys and as the last part of a translation key, so one loop can render each list. The card keeps
 * no data of its own and shows what its caller passes.
 */
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { PageLink } from "#core/navigation/PageLink.tsx";
import { HotIcon, VacancyStatusIcon } from "#features/vacancies/public.ts";
import { OverflowText } from "#kit/text/OverflowText.tsx";
import { RelativeTimeText } from "#kit/text/RelativeTimeText.tsx";
import type { KanbanVacancy } from "./store.ts";

/**
 * Looked up by the vacancy's status, so a new status needs an entry here; without one, the class
 * name would contain the word "undefined".
 */
const backgrounds = { open: "bg-surface", archive: "bg-surface", close: "bg-orange-bg/40 dark:bg-press" };

/** Links to the board of a vacancy and shows its number of candidates. */
export function KanbanVacancyCard({ data: vacancy }: { data: KanbanVacancy }) {
  const { t } = useTranslation("kanban");
  const { timezone } = useTimezone();
  // Ties the link's accessible name to the vacancy's name alone; otherwise a screen reader would
  // build it from the whole card, counts included.
  const id = useId();
  const text = (name: string) => t(`kanban:components.vacancyCard.${name}`);
  const { isHot, status, candidatesCount, activeCandidatesCount, createdAt, updatedAt } = vacancy;
  // A missing count still gets its row and shows 0.
  const counts = { numberOfCandidates: candidatesCount, candidatesInProgress: activeCandidatesCount };
  // Unlike a count, a missing time drops its whole row.
  const times = { createAt: createdAt, updateAt: updatedAt };
  return (
    <PageLink
      to={`/kanban/${vacancy.id}`}
      aria-labelledby={id}
      className={`flex min-w-0 flex-col gap-3 rounded-lg border p-4 ${backgrounds[status]} ${isHot ? "border-orange-mark" : "border-line hover:border-control"}`}
    >
      <h2 className="flex h-5 items-center gap-2">
        <OverflowText component="span" id={id} className="text-base font-semibold text-ink">
          {vacancy.name}
        </OverflowText>
        <span className="ml-auto flex flex-none gap-1">
          {status === "close" && <VacancyStatusIcon status={status} />}
          {isHot && <HotIcon />}
        </span>
      </h2>
      <dl className="flex flex-col gap-1 text-text">
        {Object.entries(counts).map(([name, count]) => (
          <div key={name} className="flex justify-between gap-2">
            <dt className="truncate">{text(name)}</dt>
            <dd className="font-semibold text-ink">{count ?? 0}</dd>
          </div>
        ))}
      </dl>
      <dl className="mt-auto flex flex-col gap-0.5 border-t border-line pt-3 text-xs text-muted">
        {Object.entries(times).map(
          ([name, time]) =>
            time && (
              <div key={name} className="flex justify-between gap-2">
                <dt className="truncate">{text(name)}</dt>
                <dd className="truncate">
                  <RelativeTimeText value={time} timezone={timezone} />
                </dd>
              </div>
            ),
        )}
      </dl>
    </PageLink>
  );
}
