/*
 * Renders one vacancy of the public list as an item that links to its own page. The formatters of
 * useVacancyDetails turn raw values into short texts, which become chips below the name, date and
 * teaser. Parts without a value are left out.
 */
import { useId } from "react";
import { useTimezone } from "#core/hooks/useTimezone.ts";
import { ChipText } from "#kit/list/ChipText.tsx";
import { Cover, coveredRow } from "#kit/list/Cover.tsx";
import { DateCell } from "#kit/list/DateCell.tsx";
import { MarkdownViewer } from "#kit/markdown/MarkdownViewer.tsx";
import { useVacancyDetails } from "../details/useVacancyDetails.tsx";
import { careerPath } from "./careerUrl.ts";
import type { CareerVacancy } from "./store.ts";

/**
 * Draws a strip at the left edge on hover. It is positioned absolutely, so the element that gets
 * these classes must be `relative`.
 */
const markerClassName =
  "before:absolute before:top-4.5 before:left-0 before:h-5 before:w-1 before:rounded-r-sm before:bg-accent-mark before:opacity-0 hover:before:opacity-100";

/** Shows a vacancy in the public list. */
export function CareerCard({ item }: { item: CareerVacancy }) {
  // The heading carries this id and Cover gets it as `labelledBy`; useId keeps it unique among the
  // cards.
  const id = useId();
  const { timezone } = useTimezone();
  const { salary, experience, officeAddress } = useVacancyDetails();
  const { name, updatedAt, publicShortDescription: teaser, employments, locations } = item;
  // Unset salary and experience are null and are dropped at the end, so a vacancy with only two
  // employments gets two chips. Offices without an address are skipped, even if they have a city.
  const details = [
    salary(item),
    experience(item),
    ...(employments ?? []).map((kind) => kind.name),
    ...(locations ?? []).filter(({ address }) => address).map(officeAddress),
  ].filter(Boolean);
  return (
    <li
      {...coveredRow}
      className={`relative overflow-hidden rounded-lg border border-line bg-surface px-4 pt-3 pb-4 hover:border-edge sm:px-5 sm:pt-3.5 ${markerClassName}`}
    >
      <Cover url={`${careerPath}/${item.id}`} labelledBy={id} />
      <div className="flex flex-wrap items-baseline gap-x-4">
        <h3 id={id} className="relative min-w-0 text-[16px]/6 font-bold tracking-[-0.015em] wrap-anywhere text-ink max-sm:w-full sm:flex-1">
          {name}
        </h3>
        {updatedAt && (
          <div className="text-xs">
            <DateCell value={updatedAt} timezone={timezone} />
          </div>
        )}
      </div>
      {teaser && <MarkdownViewer text={teaser} className="relative mt-1 text-base" />}
      {!!details.length && (
        <div className="relative mt-3 flex flex-wrap gap-1">
          {details.map((detail, index) => (
            <ChipText key={index} label={detail} />
          ))}
        </div>
      )}
    </li>
  );
}
